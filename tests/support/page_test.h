// A canvas to build small pages on, and an ear for what they tell.
#pragma once

#include "support/screen_test.h"

// Builds interface objects from JSON and notes in told, in order of firing, what the events they
// were hooked to say. A test adds pieces, listens to them, acts, and compares takeTold(), which
// also empties the list for the next step.
class PageTest : public ScreenTest {
protected:
    PageTest() { device.build(R"({"name": "Canvas", "rect": {"safe": true}, "components": [{"type": "Canvas"}]})"); }

    engine::Object& add(std::string json) {
        return *device.build(std::move(json), engine::the<engine::Interface>().root());
    }
    engine::Object& addPiece(const std::string& piece, const std::string& rect = "{}") {
        // The rect is spliced in as raw JSON, so it must be a whole object, such as {"safe":
        // true}.
        return add(R"({"template": "UI/Piece/)" + piece + R"(", "rect": )" + rect + "}");
    }
    engine::Object& addGallery() { return add(R"({"template": "Workbench/Gallery"})"); }

    void listen(engine::Event<>& event, std::string word) {
        event.add(nullptr, [this, word] { told.push_back(word); });
    }
    void listen(engine::Toggle& toggle) {
        toggle.onChange.add(
            nullptr, [this, name = toggle.object->name](bool on) { told.push_back(name + (on ? " on" : " off")); });
    }
    std::vector<std::string> takeTold() { return std::exchange(told, {}); }

    std::vector<std::string> told;
};
