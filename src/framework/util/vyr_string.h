// Taking error messages and stacks apart for the exception report. (Formatting and numbers: engine/services.)
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace VyrString {

struct MessageParts {
    std::string name;
    std::string reason;
};

/// "Name: reason". A message without a colon is the reason of an "Exception".
MessageParts GetMessageParts(std::string_view message);

/// Has "class", "method", "file" and "line".
using StackFrame = std::map<std::string, std::string>;

/// One frame a line, "Class.method (arguments) (at file:12)", with or without the place. Other lines are left out;
/// if the first is such a one, the text is no stack and gives no frames.
std::vector<StackFrame> ParseStackTraceString(std::string_view stack);

/// Empty if the text is no Base64.
std::string Base64Decode(std::string_view text);

}  // namespace VyrString
