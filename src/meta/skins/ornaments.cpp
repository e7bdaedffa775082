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

const Ornaments& Frames() { return Tables().GetFrameConfig().frameInfos; }

const Ornaments& Pendants() { return Tables().GetPendantConfig().pendantInfo; }

Ids Locked(const Ornaments& rows, const Ids& owned) {
    Ids ids = IdsWhere(rows, [&](const OrnamentInfo& row) { return row.ip == 0 && !Contains(owned, row.id); });
    std::ranges::sort(ids);
    return ids;
}

std::string Name(const std::string& group, int id) {
    return Localized(id == 0 ? "UI/Random" : group + std::to_string(id));
}

// An id without a row shows as "none".
std::string Picture(const std::string& prefix, const Ornaments& rows, int id) {
    const bool known = std::ranges::find(rows, id, &OrnamentInfo::id) != rows.end();
    return prefix + std::to_string(known ? id : 0);
}

}  // namespace

bool SkinManager::checkFrameIsUnlock(int id) const { return Contains(User().Unlockframe, id); }

bool SkinManager::checkPendantIsUnlock(int id) const { return Contains(User().Unlockpendant, id); }

Ids SkinManager::getLockframeList() const { return Locked(Frames(), User().Unlockframe); }

Ids SkinManager::getLockPendantList() const { return Locked(Pendants(), User().Unlockpendant); }

std::string SkinManager::GetFrameName(int id) const { return Name("Frame/", id); }

std::string SkinManager::GetPendaneName(int id) const { return Name("Pendant/", id); }

std::string SkinManager::getSkinFrameSprite(int id) const { return Picture("frame/frame", Frames(), id); }

std::string SkinManager::getSkinPendantSprite(int id) const { return Picture("pendant/pendant", Pendants(), id); }

void SkinManager::UnlockFrame(int id) {
    if (!AddOnce(User().Unlockframe, id)) return;
    User().SaveUnlockframe();
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
    RequestRating();
}

void SkinManager::UnlockPendant(int id) {
    if (!AddOnce(User().Unlockpendant, id)) return;
    User().SaveUnlockpendant();
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

}  // namespace Skin
