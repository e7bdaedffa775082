/*
 * Reads a configuration text as a number or a bool on demand, with one cache for each type.
 */
#include "platform/records/vyr_fbc_data.h"

#include "engine/services/parse.h"
#include "platform/records/texts.h"

namespace VyrFramework::Runtime {
namespace {

template <class T>
T parsedOnce(std::optional<T>& kept, const std::optional<std::string>& text,
             std::optional<T> (*parse)(std::string_view)) {
    // A missing text is not cached, so a value set later is still parsed. A text once parsed
    // stays: after "5" was read by Int(), a new mValue goes unseen there.
    if (!kept && text) kept = parse(*text).value_or(T{});
    return kept.value_or(T{});
}

}  // namespace

int VyrFBCData::Int() { return parsedOnce(mInt, mValue, engine::parseInt); }

std::int64_t VyrFBCData::Long() { return parsedOnce(mLong, mValue, engine::parseLong); }

bool VyrFBCData::Bool() { return parsedOnce(mBool, mValue, platform::parseBool); }

double VyrFBCData::Double() { return parsedOnce(mDouble, mValue, engine::parseDouble); }

}  // namespace VyrFramework::Runtime
