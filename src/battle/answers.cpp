// What analytics and the developer switches are told of a fight's set-up.
#include "battle/modes/team_battle_manager.h"
#include "battle/settings/game_setting_helper.h"
#include "engine/core/device.h"
#include "platform/game/fight.h"

namespace {

// Holds nothing of its own: each call asks the managers again, so an answer is as fresh as they
// are.
class FightFacts final : public platform::Fight {
public:
    platform::TeamBattleSetUp teamBattle() const override {
        const TeamBattleManager& teams = TeamBattleManager::GetInstance();
        platform::TeamBattleSetUp setUp{.weaponsUsed = teams.teamBattleWeaponArray,
                                        .chosenMap = teams.teamBattleDuelData.map};
        // Places follow the order of uiTeamPlayerDatas, so place 0 is the first player there; with
        // no players the list stays empty.
        for (const TeamPlayerData& player : teams.uiTeamPlayerDatas)
            setUp.places.push_back({player.playerType, player.teamID, player.weaponID, player.aiLevel});
        return setUp;
    }

    std::optional<bool> isSettingOpen(GameSettingType type) const override {
        const GameSetting* const setting = GameSettingHelper::Instance().TryGetGameSetting(type);
        // Nullopt means that there is no such setting, which differs from false, a setting that is
        // closed.
        return setting ? std::optional(setting->IsOpen()) : std::nullopt;
    }

    void setSettingOpen(GameSettingType type, bool open) override {
        // A type without a setting is passed over in silence.
        if (GameSetting* const setting = GameSettingHelper::Instance().TryGetGameSetting(type))
            setting->SetToggle(open);
    }
};
const engine::Provided<platform::Fight, FightFacts> provided;

}  // namespace
