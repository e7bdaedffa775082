/*
 * Applies the developer switches when the component starts. With isTest on, the grade, the three
 * fight settings and the ad ban are written whatever their values, so a false switch also
 * overrides the player's state; the others act only when set.
 */
#include "platform/developer/gm_manager.h"

#include "engine/core.h"
#include "engine/services/language.h"
#include "framework/components/fps_display.h"
#include "platform/game/fight.h"
#include "platform/game/progress.h"
#include "platform/game/saved_state.h"

using engine::the;

namespace {

const engine::Registered<GMManager> registered;

const char* languageName(int langue) {
    switch (langue) {
        case 2: return "Chinese";
        case 3: return "Traditional";
        case 4: return "Japanese";
        case 5: return "Portuguese";
        default: return "English";
    }
}

}  // namespace

void GMManager::start() {
    if (!isTest) return;
    auto& progress = the<platform::Progress>();
    auto& fight = the<platform::Fight>();

    // The default level is 1, so turning on isTest alone already sets the grade to 1.
    progress.setGrade(level);
    if (allSkin) progress.unlockAllSkins();
    fight.setSettingOpen(GameSettingType::Gravity, isGravity);
    fight.setSettingOpen(GameSettingType::Map, isMap);
    fight.setSettingOpen(GameSettingType::Hurt, isNotHurt);
    if (allMap) progress.unlockAllMaps();
    if (allWeapon) progress.unlockAllWeapons();
    if (langue > 0) the<engine::Language>().set(languageName(langue));
    if (money > 0) progress.addGold(money);
    // A passLevel of 3 leaves just chapters 1 to 3 unlocked; 0 is skipped, as it would leave none.
    if (passLevel > 0) progress.setUnlockedChapters(passLevel);
    if (FPS) engine::device().make("FPS", &the<engine::Scenes>().kept()).add<FPSDisplay>();
    if (AllFrameAndPendant) progress.unlockAllFramesAndPendants();
    the<platform::SavedState>().setBanAds(banADS);
}
