/*
 * Writes a running report of scene, fight and screen to a text file, from a handler on the
 * device's onSend event. Each report goes to a draft that then takes the real file's name. A
 * failure is logged, and the next report tries again.
 */
#include "ui/rehearsal/commentary.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <fstream>

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/round/game_begin.h"
#include "engine/core.h"
#include "engine/input/hand.h"
#include "engine/interface.h"

namespace ui {
namespace {

void commentOnFight(std::ostream& out) {
    // Outside a round these lines are simply absent, which is how a reader knows that no fight is
    // on.
    if (!Fighters::roundRuns() || !GameBegin::GetInstance()) return;
    out << "round\t" << GameBegin::lineup().seed << '\n';
    for (const auto& fighter : Fighters::Instance().all()) {
        // Fractions are cut off, not rounded: an x of 1.237 is written as 123.
        out << "fighter\t" << fighter->playerIndex << '\t' << int(fighter->position().x * 100) << '\t'
            << int(fighter->barre->Hp * 100) << '\n';
    }
}

void commentOnScreens(std::ostream& out) {
    if (const auto* const field = engine::TextField::edited())
        out << "writing\t" << field->object->path() << '\t' << field->text << '\n';
    for (const engine::Rect* const rect : engine::the<engine::Scenes>().findAll<engine::Rect>()) {
        const engine::Object& object = *rect->object;
        // A control that hand::obstacle finds covered is left out. Labels have no such test and
        // are listed regardless.
        if (object.get<engine::Control>() && engine::hand::obstacle(object).empty()) {
            const auto pixel = rect->middleOnScreen();
            out << "control\t" << object.path() << '\t' << int(pixel.x) << '\t' << int(pixel.y) << '\n';
        }
        if (const auto* const label = object.get<engine::Label>()) {
            std::string text = label->shown();
            // Each entry is one line, so a line break inside a label would look like the start of
            // a new entry.
            std::ranges::replace(text, '\n', ' ');
            out << "label\t" << object.path() << '\t' << text << '\n';
        }
    }
}

}  // namespace

void startCommentary(const std::string& file) {
    using Time = std::chrono::steady_clock;
    // The handler outlives this call, so it holds its own copy of the path, along with the due
    // time and the counter that it changes.
    engine::device().onSend.add(nullptr, [file, next = Time::now(), reports = 0]() mutable {
        if (engine::device().inStep() || Time::now() < next) return;
        // Counted from now, not from the last due time, so a delay of 350 milliseconds is followed
        // by one report and not by several in a row.
        next = Time::now() + std::chrono::milliseconds(100);

        const std::string draft = file + ".new";  // a reader never gets half of it
        std::ofstream out(draft);
        out << "report\t" << ++reports << '\n';
        out << "scene\t" << engine::the<engine::Scenes>().name() << '\n';
        commentOnFight(out);
        commentOnScreens(out);
        // Closing writes out what is still buffered and can fail itself, so the stream is tested
        // only afterwards, and a failed draft never replaces the file.
        out.close();
        if (!out || std::rename(draft.c_str(), file.c_str()) != 0) engine::logError("cannot write " + file);
    });
}

}  // namespace ui
