// The skin manager's frames and pendants, which adorn the player's picture.
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "data/red_dot_manager.h"
#include "meta/common/rating_request.h"
#include "meta/common/shorthands.h"
#include "meta/skins/skin_manager.h"

using namespace meta;

namespace Skin {
namespace {

using Ornaments = std::vector<OrnamentInfo>;

const Ornaments& frames() { return tables().GetFrameConfig().frameInfos; }

const Ornaments& pendants() { return tables().GetPendantConfig().pendantInfo; }

// Only rows whose ip is 0 are listed, so the others never show up as locked even when the player
// lacks them. The ids come out in ascending order, whatever the table's order.
Ids locked(const Ornaments& rows, const Ids& owned) {
    Ids ids = idsWhere(rows, [&](const OrnamentInfo& row) { return row.ip == 0 && !contains(owned, row.id); });
    std::ranges::sort(ids);
    return ids;
}

// Id 0 stands for the random choice. Any other id is joined to the group without a look at the
// table, so 7 in "Frame/" asks for the text "Frame/7".
std::string nameOf(const std::string& group, int id) {
    return localized(id == 0 ? "UI/Random" : group + std::to_string(id));
}

/// An id without a row shows as "none".
std::string pictureOf(const std::string& prefix, const Ornaments& rows, int id) {
    const bool known = std::ranges::find(rows, id, &OrnamentInfo::id) != rows.end();
    // With a row for 4 the result ends in 4, as in "frame/frame4"; an id of 99 without a row gives
    // "frame/frame0".
    return prefix + std::to_string(known ? id : 0);
}

}  // namespace

bool SkinManager::checkFrameIsUnlock(int id) const { return contains(user().Unlockframe, id); }

bool SkinManager::checkPendantIsUnlock(int id) const { return contains(user().Unlockpendant, id); }

Ids SkinManager::getLockframeList() const { return locked(frames(), user().Unlockframe); }

Ids SkinManager::getLockPendantList() const { return locked(pendants(), user().Unlockpendant); }

std::string SkinManager::GetFrameName(int id) const { return nameOf("Frame/", id); }

std::string SkinManager::GetPendaneName(int id) const { return nameOf("Pendant/", id); }

std::string SkinManager::getSkinFrameSprite(int id) const { return pictureOf("frame/frame", frames(), id); }

std::string SkinManager::getSkinPendantSprite(int id) const { return pictureOf("pendant/pendant", pendants(), id); }

// An owned frame stops at the first line, so a duplicate reward neither saves, lights the red dot
// nor asks for a rating.
void SkinManager::UnlockFrame(int id) {
    if (!addOnce(user().Unlockframe, id)) return;
    user().SaveUnlockframe();
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
    requestRating();
}

// Works like UnlockFrame, but without the request for a rating.
void SkinManager::UnlockPendant(int id) {
    if (!addOnce(user().Unlockpendant, id)) return;
    user().SaveUnlockpendant();
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

}  // namespace Skin
