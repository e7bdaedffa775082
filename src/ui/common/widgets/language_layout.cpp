/*
 * Picks one of four vectors by the language's name, and overwrites the rectangle's place or size
 * from the template with it. A language changed after the start does not move or resize the
 * object.
 */
#include "ui/common/widgets/language_layout.h"

#include "engine/core.h"
#include "engine/interface/rect.h"
#include "engine/services/language.h"

using namespace engine;

static const Registered<VyrLeanLocalizationPosition> position;
static const Registered<VyrLeanLocalizationSize> size;

Vec2 VectorByLanguage::Current() const {
    const std::string& language = the<Language>().name();
    if (language == "English") return english;
    if (language == "Traditional") return traditional;
    // The names must match exactly, including case.
    return language == "Japanese" ? japanese : chinese;
}

void VyrLeanLocalizationPosition::start() { object->need<Rect>().at = Current(); }

void VyrLeanLocalizationSize::start() { object->need<Rect>().setSize(Current()); }
