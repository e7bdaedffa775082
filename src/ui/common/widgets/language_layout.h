// A place or a size for each language, applied once, when the object starts. No template uses it at present.
#pragma once

#include "engine/core/object.h"

class VectorByLanguage : public engine::Behaviour {
public:
    engine::Vec2 chinese, english, traditional, japanese;

protected:
    /// Every other language takes `chinese`.
    engine::Vec2 Current() const;
};
BOOST_DESCRIBE_STRUCT(VectorByLanguage, (), (chinese, english, traditional, japanese))

class VyrLeanLocalizationPosition : public VectorByLanguage {
public:
    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrLeanLocalizationPosition, (VectorByLanguage), ())

class VyrLeanLocalizationSize : public VectorByLanguage {
public:
    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrLeanLocalizationSize, (VectorByLanguage), ())
