// How a figure looks: suit, colour, which way it faces. It sits on the root of "Fighter/Look", a figure without
// physics, which a page can show as it is and which the fighter's skeleton is built on.
#pragma once

#include <string>
#include <vector>

#include "battle/fighter/loan.h"
#include "engine/core/colour.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Sprite;
}
struct Suit;

/// The numbers in the names of the suits' pictures.
enum class PartType { None, Foot, Leg, Belly, Body, Arm, Thigh, Cloak, Head, Hand };

class FighterLook : public engine::Behaviour {
public:
    /// 0, 1 feet; 2, 3 legs; 4, 5 thighs; 6 belly; 7 body; 8, 9 arms; 10 head; 11 cloak; 12, 13 hands.
    std::vector<engine::Ref<engine::Sprite>> parts;
    std::vector<engine::Ref<engine::Sprite>> changeColorSprite;  // what takes the player's colour

    /// Dress and head 0 are the bare figure.
    void SetSuit(int dressIndex, int avatarIndex, int skinIndex);
    void SetSuit(const Suit& suit);
    void RefreshSuit(int dressIndex, int avatarIndex);
    void setColour(engine::Colour colour);
    engine::Colour colour() const { return colour_; }

    /// Empty for a piece that the suit does not have.
    static std::string getPartSprite(int dressIndex, PartType type);
    static std::string getAvatarSprite(int avatarIndex);

    /// Another head for a while; an empty name brings the suit's own back.
    void SetTempHeadSprite(const std::string& picture);
    /// Head and cloak only. To turn a whole figure on a page, tilt its object by {0, 180}.
    void SetHeadRotate(bool right);
    bool facesRight() const { return _right; }
    /// White for a moment.
    void flash();
    void lendInvisibility(Loan& loan) const;
    void lendHead(Loan& loan, const std::string& picture) const;

    void enabled() override;
    void disabled() override;
    void frame() override;

private:
    void ShowSuitEffect(int dressIndex);
    void swingCloak(float seconds);

    int _dressIndex = -1;
    int _avatarIndex = 0;
    bool _right = true;
    engine::Colour colour_;
    std::vector<engine::Ref<engine::Object>> _allSuitEffects;
    Loan flash_;
    float flashLeft_ = 0;
    float cloakAngle_ = 0;
    engine::Vec2 lastPlace_;
};
BOOST_DESCRIBE_STRUCT(FighterLook, (), (parts, changeColorSprite))
