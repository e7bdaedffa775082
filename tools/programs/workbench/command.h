// The workbench's commands. Each lives in a file of its own and enters itself:
//     const Command command("screen", "NAME [--shot FILE]", run);
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

namespace workbench {

using Words = std::span<const std::string>;

struct Command {
    /// `run` gets the words after the name and answers with the exit code. What it throws is printed.
    Command(std::string name, std::string usage, std::function<int(Words)> run);
    static std::vector<const Command*>& all();

    std::string name, usage;
    std::function<int(Words)> run;
};

struct Option {
    std::string name, value;  // "--size", "1280x720"

    /// These throw if the value is anything else.
    float number() const { return numbers(',', 1)[0]; }
    std::vector<float> numbers(char separator, std::size_t count) const;
    std::vector<int> wholeNumbers() const;  // any count, with commas between them
};

/// In the order given. Throws unless the words are pairs of "--name" and value.
std::vector<Option> optionsOf(Words);

}  // namespace workbench
