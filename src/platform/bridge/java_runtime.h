// What the bridge needs of the Java side: classes by name, and their static methods.
#pragma once

#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

namespace platform {

struct JavaStackFrame {
    std::string className;
    std::string method;
    std::string file;
    int line = 0;

    bool operator==(const JavaStackFrame&) const = default;
};

/// A java.lang.Exception with its stack trace set.
struct JavaThrowable {
    std::string message;
    std::vector<JavaStackFrame> stackTrace;

    bool operator==(const JavaThrowable&) const = default;
};

/// The first alternative is Java's null, and the result of a method that has none.
using JavaValue = std::variant<std::monostate, bool, int, float, std::string, JavaThrowable>;

struct JavaCall {
    std::string className;
    std::string method;
    std::vector<JavaValue> arguments;
};

class JavaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Both operations throw a JavaError when they fail. The answers that come later go to PlatformComponentBase::Receive.
class JavaRuntime {
public:
    virtual ~JavaRuntime() = default;

    virtual void construct(const std::string& className) = 0;
    virtual JavaValue callStatic(const JavaCall& call) = 0;
};

/// The Java side of this device. A port to a real phone answers with its own here.
JavaRuntime& javaRuntime();

}  // namespace platform
