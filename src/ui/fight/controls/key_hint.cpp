// The name of a key on its control. Whoever has touched the screen needs none.
#include "engine/input/keys.h"
#include "ui/common.h"

class KeyHint : public engine::Behaviour {
public:
    void frame() override {
        if (engine::the<engine::Keys>().touchScreenUsed) object->setActive(false);
    }
};
BOOST_DESCRIBE_STRUCT(KeyHint, (), ())

static const engine::Registered<KeyHint> registered;
