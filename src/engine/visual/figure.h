// A jointed figure that can be dressed. Its bones are the objects below it, which `Clips` move; its slots are the
// sprites below it, each called as its object is.
#pragma once

#include <map>
#include <string>

#include "engine/visual/visual.h"

namespace engine {

class Figure : public SortGroup {
public:
    /// The picture for each slot that it fills.
    using Skin = std::map<std::string, std::string>;

    /// "{}" in a skin's name stands for any text, and for the same text in its pictures: "Hero/Hero{}" is every suit.
    /// Pictures that are missing then leave their slots alone.
    std::map<std::string, Skin> skins;
    std::vector<std::string> worn;

    bool hasSkin(const std::string& name) const { return !skinNamed(name).empty(); }
    /// Takes everything off and puts these on, later ones in the place of earlier ones. Unknown names are skipped.
    void wear(std::vector<std::string> names);
    /// Colours each slot whose name contains `part`. For the whole figure there is `tint`.
    void colourSlots(std::string_view part, Colour);

    void enter() override { wear(worn); }
    void check(std::vector<std::string>& problems) const override;

private:
    Skin skinNamed(const std::string& name) const;
};
BOOST_DESCRIBE_STRUCT(Figure, (SortGroup), (skins, worn))

}  // namespace engine
