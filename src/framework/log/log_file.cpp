#include "framework/log/log_file.h"

#include <fstream>

#include "engine/core.h"

void framework::startLogFile() {
    const std::string& folder = engine::device().options().dataFolder;
    if (folder.empty()) return;
    engine::the<engine::Log>().onLine.add(nullptr, [path = folder + "/log.txt"](const engine::LogLine& line) {
        // A line's stack follows its message after a line feed already. Closed each time, so that a crash loses
        // nothing.
        std::ofstream(path, std::ios::app) << line.text << '\n';
    });
}
