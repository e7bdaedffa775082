/*
 * Takes apart the texts of errors. GetMessageParts divides a message into name and reason;
 * ParseStackTraceString passes a stack line by line to readFrame and collects the frames, each a
 * map of texts. Base64Decode, apart from these, gives an empty text for input that cannot be
 * decoded.
 */
#include "framework/util/vyr_string.h"

#include <optional>

#include "engine/services/codecs.h"
#include "engine/services/parse.h"

namespace VyrString {
namespace {

using engine::trimmed;
constexpr std::size_t nowhere = std::string_view::npos;

// "Shop.Page.Open () (at Shop.cs:12)" gives class "Shop.Page", method "Open", file "Shop.cs" and
// line "12".
std::optional<StackFrame> readFrame(std::string_view line) {
    const std::string_view call = trimmed(line.substr(0, line.find('(')));
    const std::size_t dot = call.rfind('.');
    // A space left inside the part before the bracket means ordinary prose, not a call.
    if (line.find('(') == nowhere || dot == nowhere || call.find(' ') != nowhere) return std::nullopt;
    StackFrame frame{{"class", std::string(call.substr(0, dot))},
                     {"method", std::string(call.substr(dot + 1))},
                     {"file", ""},
                     {"line", "0"}};

    constexpr std::string_view opening = "(at ";
    const std::size_t at = line.rfind(opening);
    if (at == nowhere || !line.ends_with(')')) return frame;
    const std::string_view place = line.substr(0, line.size() - 1).substr(at + opening.size());
    // The last colon, so that one earlier in the path stays part of the file name.
    const std::size_t colon = place.rfind(':');
    frame["file"] = place.substr(0, colon);
    if (colon != nowhere && engine::parseInt(place.substr(colon + 1))) frame["line"] = place.substr(colon + 1);
    return frame;
}

}  // namespace

MessageParts GetMessageParts(std::string_view message) {
    // Only the first ": " divides: "Error: a: b" gives "Error" and "a: b".
    const std::size_t colon = message.find(": ");
    if (colon == nowhere) return {"Exception", std::string(trimmed(message))};
    return {std::string(trimmed(message.substr(0, colon))), std::string(trimmed(message.substr(colon + 1)))};
}

std::vector<StackFrame> ParseStackTraceString(std::string_view stack) {
    std::vector<StackFrame> frames;
    for (const std::string& line : engine::split(trimmed(stack), '\n')) {
        if (auto frame = readFrame(trimmed(line))) frames.push_back(std::move(*frame));
        // Gives up if the very first line is no frame; once one has been read, unreadable lines
        // are merely skipped.
        if (frames.empty()) break;
    }
    return frames;
}

std::string Base64Decode(std::string_view text) { return engine::base64Decode(text).value_or(""); }

}  // namespace VyrString
