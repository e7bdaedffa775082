// Holds every template under assets/Prefabs/UI to the rules of the look. A new screen needs no entry here.
#include "support/look_checks.h"
#include "support/menu_test.h"

using namespace engine;
using testing::IsEmpty;

namespace {

// The casts also accept derived classes, so a new component under one of these four bases needs no
// entry. Whatever lies outside them is taken off the copy before it is checked.
bool belongsToTheToolkit(const Component& component) {
    return dynamic_cast<const Rect*>(&component) || dynamic_cast<const Graphic*>(&component) ||
           dynamic_cast<const Layout*>(&component) || dynamic_cast<const ToggleGroup*>(&component);
}

struct Look : MenuTest {
    /// As its template has it, without the game's code, which would need its opener's arguments.
    Ref<Object> openBare(const Template& which) {
        // The callback strips the copy before it is activated below. Among::all makes it reach
        // inactive parts as well, whose components would otherwise stay. The result can be empty,
        // and callers must skip it then.
        const Ref<Object> screen = device.copy(which, ui::pageLayer(), [](Object& copy) {
            for (Component* const component : copy.allBelow<Component>(Among::all))
                if (!belongsToTheToolkit(*component)) component->destroy();
        });
        if (screen) screen->setActive(true);
        return screen;
    }

    /// Each template by itself, in each shape of the window.
    look::Problems problemsOfAll(void (*check)(const Object&, look::Problems&)) {
        // Filled by the check across all templates and shapes, so one run reports everything that
        // is wrong instead of stopping at the first template.
        look::Problems problems;
        for (const Template& which : the<Templates>().list("UI/")) {
            const Ref<Object> screen = openBare(which);
            if (!screen) continue;
            // Puts the template's name into the object paths that the checks report, since the
            // root's own name need not tell which template it came from.
            screen->name = "(" + which.name + ")";
            look::inEveryShape([&] { check(*screen, problems); });
            // Gone before the next template opens, so that no two of them are on the page layer
            // together.
            screen->destroy();
        }
        return problems;
    }
};

struct LookInLanguage : Look, testing::WithParamInterface<std::string_view> {};

}  // namespace

TEST_F(Look, EveryTemplateNamesOnlyPicturesAndTextsThatExist) {
    const std::vector<Template> all = the<Templates>().list("UI/");
    // Without this, an empty list would let the loop pass with nothing checked.
    ASSERT_THAT(all, testing::Contains(Template("UI/AlertDialog")));
    for (const Template& which : all) EXPECT_THAT(the<Templates>().problems(which), IsEmpty());
}

TEST_F(Look, EveryTargetIsLargeEnoughAndNoneOverlap) {
    for (const std::string& problem : problemsOfAll(look::checkTargets)) ADD_FAILURE() << problem;
}

TEST_F(Look, NoKeyPressesWhatShowsAPriceOrAVideo) {
    const auto check = [](const Object& screen, look::Problems& problems) {
        for (const Image* const image : screen.allBelow<Image>(Among::all)) {
            const Button* const button = image->object->above<Button>();
            // A cost is recognised by its picture's name: _gold and _video count only at the end,
            // each_tubiao anywhere. Images outside a button are ignored, and a button passes only
            // with the role none.
            const bool costs = testing::Value(image->picture, testing::ContainsRegex("_gold$|_video$|each_tubiao"));
            if (costs && button && button->role != Button::Role::none) problems.insert(button->object->path());
        }
    };
    EXPECT_THAT(problemsOfAll(check), IsEmpty()) << R"(give it "role": "none")";
}

TEST_P(LookInLanguage, NoTextIsCut) {
    the<Language>().set(std::string(GetParam()));
    for (const std::string& problem : problemsOfAll(look::checkTexts)) ADD_FAILURE() << problem;
}

// The language becomes part of the test's name. GoogleTest allows only letters, digits and
// underscores there, so a language name with other characters would need converting first.
INSTANTIATE_TEST_SUITE_P(, LookInLanguage, testing::ValuesIn(Language::names),
                         [](const auto& info) { return std::string(info.param); });

TEST_F(Look, TheChecksSeeWhatIsWrong) {
    // A screen with deliberate mistakes: a button that is too narrow, two that run into each other
    // and a label too long for its single line. It shows that the checks above can fail at all.
    const Ref<Object> screen = device.build(R"({"name": "Bad", "rect": {"left": 0, "right": 0, "top": 0, "bottom": 0},
      "children": [
        {"name": "Small", "rect": {"left": 0, "top": 0, "width": 90, "height": 104}, "components": [{"type": "Button"}]},
        {"template": "UI/Piece/MainButton", "name": "Left", "rect": {"left": 300}},
        {"template": "UI/Piece/MainButton", "name": "Right", "rect": {"right": 300},
         "change": {"Label:Label": {"text": "An endless story that no button could ever hold", "lines": 1}}}]})",
                                            ui::pageLayer());
    using testing::ContainsRegex;
    // Exactly four problems may be found. The overlap counts twice because its message names the
    // window's size, whereas the small button and the cut label are each listed once.
    EXPECT_THAT(look::problems(*screen),
                testing::UnorderedElementsAre(ContainsRegex("Small is touched 90 x 104"), ContainsRegex("Label is cut"),
                                              ContainsRegex("Left and .*Right overlap at 1280 x 720"),
                                              ContainsRegex("Left and .*Right overlap at 1024 x 768")));
}
