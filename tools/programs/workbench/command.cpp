/*
 * Keeps the list of commands and turns the words after a command's name into options with checked
 * values. Commands enter themselves as they are constructed; optionsOf then pairs up the words,
 * and the command asks each Option for numbers in the form it needs. Wrong input is reported by
 * throwing.
 */
#include "command.h"

#include "engine/services/format.h"
#include "engine/services/parse.h"

namespace workbench {

Command::Command(std::string name, std::string usage, std::function<int(Words)> run)
    : name(std::move(name)), usage(std::move(usage)), run(std::move(run)) {
    // The list keeps the address, so a Command must stay where it was made, as a constant at
    // namespace scope does.
    all().push_back(this);
}

std::vector<const Command*>& Command::all() {
    static std::vector<const Command*> commands;
    return commands;
}

std::vector<float> Option::numbers(char separator, std::size_t count) const {
    const std::vector<std::string> pieces = engine::split(value, separator);
    std::vector<float> found;
    for (const std::string& piece : pieces)
        if (const auto number = engine::parseDouble(piece)) found.push_back(float(*number));
    // Pieces that are no numbers were skipped above, so both sizes are compared: "1,2,x" yields
    // two numbers but has three pieces, and is refused where two are wanted.
    if (found.size() != count || pieces.size() != count)
        throw std::runtime_error(engine::format("{0} takes {1} number(s), not \"{2}\"", name, count, value));
    return found;
}

std::vector<int> Option::wholeNumbers() const {
    std::vector<int> found;
    for (const std::string& piece : engine::split(value, ',')) {
        const auto number = engine::parseInt(piece);
        if (!number) throw std::runtime_error(engine::format("{0} takes whole numbers, not \"{1}\"", name, value));
        found.push_back(*number);
    }
    return found;
}

std::vector<Option> optionsOf(Words words) {
    std::vector<Option> options;
    for (std::size_t i = 0; i < words.size(); i += 2) {
        if (!words[i].starts_with("--")) throw std::runtime_error("expected an option, found \"" + words[i] + "\"");
        if (i + 1 == words.size()) throw std::runtime_error(words[i] + " needs a value");
        options.push_back({words[i], words[i + 1]});
    }
    return options;
}

}  // namespace workbench
