// Draws a screen, a template or a scene into pictures, with taps and time in between.
#include <cstdio>
#include <map>

#include "command.h"
#include "engine/core.h"
#include "engine/input/hand.h"
#include "engine/input/keys.h"
#include "engine/interface.h"
#include "engine/services/language.h"
#include "engine/services/parse.h"
#include "engine/storage/preferences.h"
#include "engine/window/snapshot.h"
#include "sound_meter.h"
#include "ui/chapters/openers.h"
#include "ui/common/opening/screens.h"
#include "ui/ranks/openers.h"
#include "ui/rehearsal/rehearsal.h"
#include "ui/stage/openers.h"
#include "workshop.h"

namespace workbench {
namespace {

using namespace engine;

constexpr const char* usage = R"(NAME [OPTION VALUE]...
    Shows a scene (Main), a screen (HomePage, without "UI/") or any template (Effect/Hit) after the game's start-up.
    A mode's page (FunPatternPage) gets its saved set-up as in the game, unless a --call is to do that.
    --pref KEY=VALUE     prepares the save: a whole number, a number with a point, or a text ('KEY="12"')
    --size 1280x720      --language English
    Then, in the order given; places are units from the upper left corner, objects the ends of their paths:
    --tap X,Y|OBJECT     --drag X,Y,X,Y     --type TEXT     --key NAME     --hold NAME     --release NAME
    --call METHOD[=JSON] a described method of what was opened, such as its Init
    --show PATH          --hide PATH        below what was opened
    --list OBJECT        prints what is on screen at and below it, with places
    --wait SECONDS       --shot FILE.png
    --hear SECONDS       prints how loud they are, and what is heard)";

// Splits at the first sign, so a value may hold further ones: "A=b=c" gives "A" and "b=c". Without
// a sign find() gives npos, which is brought down to the length, so both cuts stay in range and
// the value comes out empty.
std::pair<std::string, std::string> atEqualsSign(const std::string& text) {
    const std::size_t sign = std::min(text.find('='), text.size());
    return {text.substr(0, sign), text.substr(std::min(sign + 1, text.size()))};
}

// Guesses the type from how the text reads as JSON: 12 becomes an int, 1.5 a float, true a bool
// and "12" in quotes the text 12. Whatever is none of these is handed on as it was typed, so plain
// words need no quotes.
Argument argumentOf(const std::string& text) {
    const Json json = Json::tryParse(text).value_or(Json());
    if (json.isBool()) return json.boolean();
    // A whole number that parseInt refuses matches none of the number cases and ends as text,
    // instead of being cut to fit an int.
    if (json.isWhole() && parseInt(text)) return int(json.whole());
    if (json.isNumber() && !json.isWhole()) return float(json.number());
    return json.isText() ? json.text() : text;
}

// Setter and type have to agree, so the type found by argumentOf picks the setter. A bool has no
// setter of its own here: true lands in the last branch and is stored as the text "true".
void storePreference(const std::string& assignment) {
    const auto [key, text] = atEqualsSign(assignment);
    const Argument value = argumentOf(text);
    if (const auto* const whole = std::get_if<int>(&value)) the<Preferences>().setInt(key, *whole);
    else if (const auto* const number = std::get_if<float>(&value)) the<Preferences>().setFloat(key, *number);
    else if (const auto* const quoted = std::get_if<std::string>(&value)) the<Preferences>().setString(key, *quoted);
    else the<Preferences>().setString(key, text);
}

/// True if the option is one of those that need nothing on screen.
bool setUp(const Option& option) {
    if (option.name == "--size") {
        const std::vector<float> size = option.numbers('x', 2);
        the<Sheet>().resize(int(size[0]), int(size[1]));
    } else if (option.name == "--language") {
        the<Language>().set(option.value);
        // The name is read back after setting it, so a language that was not taken ends the
        // command instead of giving pictures in the wrong one.
        if (the<Language>().name() != option.value) throw std::runtime_error("there is no language " + option.value);
    } else {
        // Nothing is left to do for a preference, as run() has stored them all before the
        // start-up. Answering true only keeps it away from perform(), which would refuse it as
        // unknown.
        return option.name == "--pref";
    }
    return true;
}

/// These are nothing without the set-up that their openers hand them.
Ref<Object> openModePage(const std::string& name) {
    const std::map<std::string, void (*)()> openers{{"FunPatternPage", UIHandler::ShowFunPatternPage},
                                                    {"TeamBattlePage", UIHandler::ShowTeamBattlePage},
                                                    {"RankPatternPage", UIHandler::ShowRankPatternPage},
                                                    {"LevelPatternPage", UIHandler::ShowLevelPatternPage}};
    // Null sends run() on to open(), which shows the bare template. The same happens below if the
    // opener has left no page of that name.
    if (!openers.contains(name)) return nullptr;
    ui::loadEmptyMenus();
    openers.at(name)();
    return ui::pageLayer()->find(name);
}

// The first of the three places that has the name wins: for Main these are "Scenes/Main",
// "UI/Main" and then "Main" itself. A scene therefore hides a screen of the same name, and a full
// template path is reached only after the other two have failed.
Ref<Object> open(const std::string& name) {
    Templates& templates = the<Templates>();
    for (const Template& which : {Template("Scenes/" + name), Template("UI/" + name), Template(name)}) {
        if (!templates.exists(which)) continue;
        const Object* const original = templates.load(which);
        if (!original) throw std::runtime_error(which.name + " is refused");
        // What makes a screen is a Rect on the template's top object, not the folder it was found
        // in. A template given by its full path is thus put on the page layer too if it has one.
        const bool isScene = which.name == "Scenes/" + name, isScreen = original->get<Rect>();
        // The surroundings are loaded before the copy is made: a screen needs the menus, since the
        // page layer is its parent, and other templates are copied without a parent.
        if (isScene || !isScreen) the<Scenes>().loadNow(isScene ? name : "");
        else ui::loadEmptyMenus();
        if (isScene) return &the<Scenes>().root();

        const Ref<Object> opened = device().copy(which, isScreen ? ui::pageLayer() : nullptr);
        // A template may be stored inactive, and would then not be seen.
        if (opened) opened->setActive(true);
        return opened;
    }
    throw std::runtime_error("there is no scene, screen or template " + name);
}

// Turns a null from a search into an error that names what was looked for, so a mistyped path ends
// the command with a message.
Object& found(Object* object, const std::string& path) {
    if (!object) throw std::runtime_error("there is no " + path);
    return *object;
}

// Only the first component that has the method is called, even if others below share its name.
// "Init" passes an empty argument, "Init=3" the whole number 3.
void call(Object& opened, const std::string& text) {
    const auto [method, value] = atEqualsSign(text);
    for (Component* const component : opened.allBelow<Component>(Among::all)) {
        if (!component->type().method(method)) continue;
        component->call(method, value.empty() ? Argument() : argumentOf(value));
        return;
    }
    throw std::runtime_error("nothing in " + opened.name + " has the described method " + method);
}

// Only objects with a Rect give a line. The place is the middle, written X,Y as --tap reads it,
// and the text at the end stays empty where there is no Label.
void list(const Object& top) {
    for (const Rect* const rect : top.allBelow<Rect>()) {
        const Vec2 middle = hand::middleOf(*rect->object), size = rect->size();
        const Label* const label = rect->object->get<Label>();
        std::printf("%s  %.0f,%.0f  %.0fx%.0f  %s\n", rect->object->path().c_str(), middle.x, middle.y, size.x, size.y,
                    label ? label->shown().c_str() : "");
    }
}

void tap(const Option& option) {
    // A comma alone tells a place from an object, so an object with a comma in its path can't be
    // tapped by name.
    if (option.value.find(',') == std::string::npos) return hand::tap(found(hand::find(option.value), option.value));
    const std::vector<float> place = option.numbers(',', 2);
    hand::tap(Vec2{place[0], place[1]});
}

void drag(const Option& option) {
    const std::vector<float> way = option.numbers(',', 4);
    hand::drag({way[0], way[1]}, {way[2], way[3]});
}

void hear(float seconds) {
    SoundMeter meter;
    // Time goes on by single steps, with the meter listening after each, since it asks for the
    // sound of just that step. A remainder shorter than a step is dropped.
    for (int step = 0; step < int(seconds / stepSeconds); ++step) {
        device().frame(stepSeconds);
        meter.listen(stepSeconds);
    }
    std::puts(toJson(meter.hearing()).dump().c_str());
}

// The screen comes as a Ref because an earlier tap or wait may have closed it, which --call
// reports. Options are carried out one by one, so an unknown name is noticed only when its turn
// comes, after those before it have had their effect.
void perform(const Option& option, const Ref<Object>& opened) {
    const auto& [name, value] = option;
    if (name == "--tap") tap(option);
    else if (name == "--drag") drag(option);
    else if (name == "--type") hand::type(value);
    else if (name == "--key") hand::key(value);
    else if (name == "--hold") the<Keys>().press(value);
    else if (name == "--release") the<Keys>().release(value);
    else if (name == "--call") call(found(opened, "screen any more"), value);
    else if (name == "--show" || name == "--hide") found(opened->find(value), value).setActive(name == "--show");
    else if (name == "--list") list(found(hand::find(value), value));
    else if (name == "--wait") device().run(option.number());
    else if (name == "--shot") Snapshot::take().savePng(value);
    else if (name == "--hear") hear(option.number());
    else throw std::runtime_error("there is no option " + name);
}

/// These stand for what a screen's opener does, which is done before any time passes.
bool isPreparation(const Option& option) {
    return option.name == "--call" || option.name == "--show" || option.name == "--hide";
}

int run(Words words) {
    if (words.empty()) throw std::runtime_error(std::string("usage: screen ") + usage);
    const std::vector<Option> options = optionsOf(words.subspan(1));
    Workshop workshop;
    // Preferences go in before the start-up, wherever they stand in the line, so that whatever
    // reads the save on the way up already finds them.
    for (const Option& option : options)
        if (option.name == "--pref") storePreference(option.value);
    if (words.front() != "Start") ui::runStartUp();
    the<Log>().printFrom = LogLevel::warning;

    // The search does work as it goes: setUp() carries out each leading --size and --language, and
    // stops at the first option of another kind. With "--language English --tap 10,20" the
    // language is set before the screen opens, and the iterator then points at --tap.
    auto option = std::ranges::find_if_not(options, setUp);
    // Only a --call that comes first after the set-up options replaces the mode page's opener.
    // With a --show ahead of it the opener still runs.
    const bool isCalled = option != options.end() && option->name == "--call";
    Ref<Object> opened = isCalled ? nullptr : openModePage(words.front());
    if (!opened) opened = open(words.front());
    // No frame may run between the opening and these, or the screen would live for a moment
    // without its preparation. The loop ends at the first other option; a later --call is carried
    // out in its turn, with time having passed.
    for (; option != options.end() && isPreparation(*option); ++option) perform(*option, opened);
    // A first --wait says exactly when to look; else whatever grows in gets its time.
    if (option == options.end() || option->name != "--wait") device().run(hand::secondsAfterTap);
    // Set-up options are accepted here as well, so one command can take a shot, change the size or
    // the language and take another.
    for (; option != options.end(); ++option) {
        if (!setUp(*option)) perform(*option, opened);
        device().frame(0);  // layouts follow
    }
    return workshop.exitCode();
}

const Command command("screen", usage, run);

}  // namespace
}  // namespace workbench
