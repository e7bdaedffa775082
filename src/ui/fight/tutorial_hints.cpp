// What the tutorial says in each lesson, and the hand that points at the control in question.
#include <numbers>

#include "battle/modes/tutorial.h"
#include "engine/input/keys.h"
#include "framework/audio/audio_manager.h"
#include "ui/common.h"

using namespace engine;
using Guide::Lesson;

struct TutorialHint {
    std::string text, aside;  // by their keys; the aside is a second line
    std::string keys;         // stand in that line for a player at a keyboard
    Ref<Rect> control;        // none: the hand rests
    Vec2 stroke;              // how far the hand moves, there and back
};
BOOST_DESCRIBE_STRUCT(TutorialHint, (), (text, aside, keys, control, stroke))

class TutorialHints : public Behaviour {
public:
    std::vector<TutorialHint> hints;  // from `Lesson::Move` to `Lesson::Win`
    Ref<Object> bubble;
    Ref<Label> text, aside;
    Ref<Rect> hand;

    void start() override { Guide::GameBegin::GetInstance()->onLesson.add(this, &TutorialHints::show); }

    void frame() override {
        // A pause has the screen to itself, and so has whoever moves the buttons.
        const bool isOn = hint_ && device().timeScale > 0;
        const bool points = isOn && hint_->control;
        bubble->setActive(isOn && !isRead_);
        hand->object->setActive(points);
        if (!points) return;
        constexpr float strokesPerSecond = 0.9f;
        const float phase = float(device().time()) * strokesPerSecond * 2 * std::numbers::pi_v<float>;
        hand->setWorld(hint_->control->world() + hint_->stroke * (0.5f - std::cos(phase) / 2));
    }

private:
    void show(Lesson lesson) {
        const bool learnt = hint_ && hint_->control && lesson == Lesson::None;
        if (learnt) Audio::AudioManager::Instance().PlayAudioEffect("point");

        const bool teaches = lesson != Lesson::None && lesson != Lesson::Done;
        hint_ = teaches ? &hints.at(std::size_t(lesson) - std::size_t(Lesson::Move)) : nullptr;
        isRead_ = false;
        cancelCalls();
        if (!hint_) return;

        // The last hint must not hide the fight that it asks for.
        constexpr float readingSeconds = 4;
        if (!hint_->control) after(readingSeconds, [this] { isRead_ = true; });
        text->setKey(hint_->text);
        if (!hint_->aside.empty()) aside->setKey(hint_->aside, {hint_->keys});
        else if (the<Keys>().touchScreenUsed) aside->setText({});
        else aside->setKey("Label/Guide/Keys", {hint_->keys});
        constexpr float growingSeconds = 0.25f;
        bubble->setScale({});
        play(tween::scale(*bubble, {1, 1}, growingSeconds).eased(Ease::outBack).realTime());
    }

    const TutorialHint* hint_ = nullptr;
    bool isRead_ = false;
};
BOOST_DESCRIBE_STRUCT(TutorialHints, (), (hints, bubble, text, aside, hand))

static const Registered<TutorialHints> registered;
