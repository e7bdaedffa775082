// How the controls suit what the player holds: a keyboard or a touch screen.
#include "engine/input/keys.h"
#include "ui/common.h"

using namespace engine;

/// The name of a key on its control. Whoever has touched the screen needs none.
class KeyHint : public Behaviour {
public:
    void frame() override {
        if (the<Keys>().touchScreenUsed) object->setActive(false);
    }
};
BOOST_DESCRIBE_STRUCT(KeyHint, (), ())

/// Controls as large as thumbs need them would only hide the fight from a player at the keys: they draw back into
/// their corner.
class KeyboardSize : public Behaviour {
public:
    float share = 0.66f;

    void created() override {
        home_ = object->need<Rect>().at;
        resize(wanted());
    }

    void frame() override {
        constexpr float sharePerSecond = 1.5f;
        const float now = object->scale().x, most = sharePerSecond * device().frameSeconds(Clock::real);
        if (now != wanted()) resize(std::clamp(wanted(), now - most, now + most));
    }

private:
    float wanted() const { return the<Keys>().keyboardUsed && !the<Keys>().touchScreenUsed ? share : 1; }

    void resize(float size) {
        object->setScale({size, size});
        object->need<Rect>().at = home_ * size;
    }

    Vec2 home_;
};
BOOST_DESCRIBE_STRUCT(KeyboardSize, (), (share))

static const Registered<KeyHint> keyHint;
static const Registered<KeyboardSize> keyboardSize;
