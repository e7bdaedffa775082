#include "ring.h"

#include "battle/fighter/player_root.h"
#include "battle/map/map_reset.h"
#include "battle/modes/fixed_mode.h"
#include "battle/round/duel_manager.h"
#include "battle/round/fight_screens.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/settings/game_setting_helper.h"
#include "battle/weapon/new_weapon_manager.h"
#include "data/duel/game_manager.h"
#include "engine/core/scenes.h"
#include "engine/interface/sheet.h"
#include "engine/network/link.h"
#include "engine/services/random.h"

namespace workbench {

using namespace engine;
using Duel::DuelType;

Ring::Ring() {
    for (const int seat : {0, 1}) device(seat).provide<FightScreens>();  // no page waits for a player here
}

void Ring::resize(int width, int height) {
    for (const int seat : {0, 1}) device(seat).the<Sheet>().resize(width, height);
}

void Ring::open(DuelType type, const Lineup& lineup) {
    // In the game such an id gets the bat.
    for (const Entrant& entrant : lineup.entrants)
        if (!Game::NewWeaponManager::exists(entrant.weapon))
            throw std::runtime_error("there is no weapon " + std::to_string(entrant.weapon));

    for (int seat = 0; seat < seats(); ++seat) {
        const Device::Use use(device(seat));
        the<Scenes>().loadNow("");
        the<Link>().close();
    }
    line_.reset();
    if (type == DuelType::NetworkTwo || type == DuelType::Fusion) {
        conditions.seed = unsigned(the<Random>().range(0, 1 << 30));
        device(1).the<Random>().reseed(conditions.seed);
        line_ = type == DuelType::Fusion ? Wiring::throughHub(conditions) : Wiring::direct(conditions);
    }
    for (int seat = 0; seat < seats(); ++seat) openStage(seat, type, lineup);

    const auto stands = [&](int seat) {
        const GameBegin* const begin = device(seat).the<Ref<GameBegin>>();
        return begin && begin->_gamingPlayerManager->objMap;
    };
    device(0).frame(0);
    for (int steps = 0; !stands(0) || !stands(seats() - 1); ++steps) {
        if (steps > 500) throw std::runtime_error("the fight could not be set up");
        step();
    }
}

void Ring::openStage(int seat, DuelType type, const Lineup& lineup) {
    const Device::Use use(device(seat));
    const auto rule = type == DuelType::Fusion ? Link::Rule::ownersDecide : Link::Rule::hostDecides;
    if (line_) the<Link>().open(line_->end(seat), rule, seat);
    GameManager::Instance().duelType = type;
    for (const GameSettingType gravity : {GameSettingType::Gravity, GameSettingType::NetworkGravity})
        GameSettingHelper::Instance().TryGetGameSetting(gravity)->SetTempFlag(weightless ? GameSetting::open
                                                                                         : GameSetting::closed);
    GameManager::Instance().startDuel();
    Duel::DuelManager::Instance().startDuel(std::make_unique<FixedMode>(lineup));
    if (withPages) the<Scenes>().loadNow("duel");
    else engine::device().copy("Duel/Stage");
}

void Ring::step() {
    if (line_) line_->advance(stepSeconds);
    for (int seat = 0; seat < seats(); ++seat) device(seat).frame(stepSeconds);
}

GameBegin& Ring::begin(int seat) { return *device(seat).the<Ref<GameBegin>>(); }

PlayerRoot& Ring::fighter(int seat, int index) {
    return *begin(seat)._gamingPlayerManager->playerRoots.at(std::size_t(index));
}

int Ring::deciderOf(int index) { return device(0).the<Link>().decides({Address::fighter, index}) ? 0 : 1; }

Snapshot Ring::picture() {
    std::vector<Snapshot> screens;
    for (int seat = 0; seat < seats(); ++seat) {
        const Device::Use use(device(seat));
        screens.push_back(Snapshot::take());
    }
    return sheetOf(screens, seats());
}

Snapshot sheetOf(const std::vector<Snapshot>& pictures, int inRow) {
    constexpr int gap = 4;
    const int width = pictures.front().width, height = pictures.front().height, count = int(pictures.size());
    Snapshot sheet{inRow * (width + gap) - gap, (count + inRow - 1) / inRow * (height + gap) - gap, {}};
    sheet.pixels.assign(std::size_t(sheet.width * sheet.height), 0xff000000);
    for (int i = 0; i < count; ++i)
        for (int y = 0; y < height; ++y)
            std::copy_n(&pictures[i].pixels[y * width], width,
                        &sheet.pixels[(i / inRow * (height + gap) + y) * sheet.width + i % inRow * (width + gap)]);
    return sheet;
}

}  // namespace workbench
