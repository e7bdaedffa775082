// Makes a component's class known to templates, clips and calls by name. In its header:
//     BOOST_DESCRIBE_STRUCT(Bullet, (), (speed, sword, Hide))    // described bases; fields and methods
// and in its .cpp, which gives it the name "Game.Bullet":
//     static const engine::Registered<Game::Bullet> registered;
// That .cpp must include the header of every class that a described Ref points at.
#pragma once

#include "engine/core/inner/describe.h"

namespace engine {

/// Under its dotted name unless another one is given. A shorthand is a key by which an object may name it: "rect".
template <class T>
struct Registered {
    explicit Registered(const char* name = nullptr, const char* shorthand = "") {
        Type::enrol(typeOf<T>(), name, shorthand);
    }
};

}  // namespace engine
