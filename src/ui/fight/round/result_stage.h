// The two figures of the result page, and the board on which weapon and suit are chosen for the next round.
#pragma once

#include "engine/core/object.h"

class PlayerSpine;
struct Entrant;
struct Lineup;
namespace Pack {
class WeaponAndSkinPack;
}

class ResultStage : public engine::Behaviour {
public:
    std::vector<engine::Ref<PlayerSpine>> figures;  // left, right
    std::vector<engine::Ref<engine::Object>> rays;  // behind each
    engine::Ref<Pack::WeaponAndSkinPack> board;

    void Show(const Lineup&, int winningTeam);

    void created() override;
    /// An open board closes with the page.
    void disabled() override;

private:
    void showFigure(std::size_t side, const Entrant*, int winningTeam);
    void onWeaponChosen(bool isLeft, int weaponId);
    void onSkinChosen(bool isLeft, int avatarId);
};
BOOST_DESCRIBE_STRUCT(ResultStage, (), (figures, rays, board))
