// The workbench: for the people who build the game, and no part of it.
#include <cstdio>

#include "command.h"

using workbench::Command;

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    for (const Command* const command : Command::all()) {
        if (words.empty() || words.front() != command->name) continue;
        try {
            return command->run(workbench::Words(words).subspan(1));
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s: %s\n", command->name.c_str(), error.what());
            return 1;
        }
    }
    for (const Command* const command : Command::all())
        std::printf("workbench %s %s\n\n", command->name.c_str(), command->usage.c_str());
    return words.empty() ? 0 : 2;
}
