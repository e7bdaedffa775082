// Which sound effects there are in assets/Audio/Effect, and what assets/Audio/Mixing.json says of each.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Effect {
    std::string name;
    std::filesystem::path file;
    std::string hitKind = {};
    bool kept = false;
    bool hasNotes = false;  // then its pitch is never shifted by chance
};

class EffectCatalogue {
public:
    explicit EffectCatalogue(const std::filesystem::path& audioFolder);

    /// The effect of that very name; else those of the set ("jump": jump1, jump2, jump3); else none.
    const std::vector<Effect>& find(std::string_view name) const;
    std::vector<Effect> all() const;

private:
    std::map<std::string, std::vector<Effect>, std::less<>> byName_;
    std::vector<Effect> none_;
};

}  // namespace engine
