// The figure of a fighter in the menus: what it wears, what it holds, and its colour.
#pragma once

#include "engine/core/colour.h"
#include "engine/core/object.h"

struct Suit;

namespace engine {
struct Button;
class Figure;
struct Image;
}  // namespace engine

class PlayerSpine : public engine::Behaviour {
public:
    static constexpr const char* defaultAnimationName = "idle";
    static constexpr const char* defalutClothName = "Hero/Tolvaner-skin";
    static constexpr const char* defalutHeadName = "Head/Tolvaner-head";
    static constexpr int keepColor = -1;
    static constexpr int noWeapon = -1;

    engine::Ref<engine::Figure> _skeletonGraphic;
    engine::Ref<engine::Button> tapTarget;
    engine::Ref<engine::Image> colourHint;   // tells that a tap changes the colour; may be missing
    engine::Ref<engine::Object> randomMark;  // seen with the random suit; may be missing
    int colorIndex = 0;
    bool isAllSpineColor = false;             // the colour tints suit and weapon too
    std::function<void(int)> onColorChanged;  // only by the player's tap

    /// The whole look at once. Unlike `SetColor`, it also shows colour 0.
    void Dress(const Suit& suit, int weaponID = noWeapon);
    /// The same without the colour.
    void Wear(const Suit& suit, int weaponID);
    /// The player's picks: the rest of the look stays, and the figure answers with a hop.
    void TakeWeapon(int weaponID);
    void TakeSuit(int avatarID);
    /// Also writes the pick into the suit, which the caller saves.
    void ChooseSuit(Suit& suit, int avatarID);

    // An id below 0 takes the thing off. Nothing shows before `UpdatePlayerSkin`.
    void SetHeadSkinData(int headID);
    void SetClothSkinData(int clothID);
    void SetWeaponSkinData(int weaponID);
    void UpdatePlayerSkin();
    void SetSkinData(int clothID, int weaponID, int colorID);

    /// Below 1 it keeps the colour.
    void SetColor(int colorID);
    void UpdateDefaultColor(engine::Colour color);
    /// Goes on to the next colour that no other figure holds.
    void changeColor();

    void PlayAnimation(const std::string& animationName, bool isLoop);
    /// Cheers or droops.
    void ShowOutcome(bool won);
    void Hop();
    void SetSpineRaycast(bool raycast);

private:
    bool ShowsBody() const { return _isDefaultSkin || _isUseBasics; }
    void TakeColor(int colorID);

    std::string _headName, _clothName, _weaponName;
    std::string _cheer = "cheer";  // the winner's pose with this weapon
    engine::Colour _defaultColor;
    bool _isDefaultSkin = true;
    bool _isUseBasics = false;  // a full costume that leaves some of the body bare
    bool _needDefaultHead = false;
};
BOOST_DESCRIBE_STRUCT(PlayerSpine, (),
                      (_skeletonGraphic, tapTarget, colourHint, randomMark, isAllSpineColor, changeColor, SetSkinData))
