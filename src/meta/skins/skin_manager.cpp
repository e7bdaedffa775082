// The suits. Frames and pendants are in ornaments.cpp.
#include "meta/skins/skin_manager.h"

#include "data/configs/avatar_config.h"
#include "data/configs/quality_color_config.h"
#include "data/red_dot_manager.h"
#include "meta/common/rating_request.h"
#include "meta/common/shorthands.h"
#include "meta/common/video_counts.h"
#include "meta/screens.h"
#include "platform/config/remote_config_manager.h"

using namespace meta;

namespace Skin {
namespace {

using Avatar = AvatarConfig::Avatar;
using enum RandomSkinType;

constexpr const char* redDotKey = "NewSkinKey";
constexpr int wholeBody = 3;  // the `pos` of a hero suit
constexpr RandomSkinType rolesWithPool[] = {PlayerOneSingle, PlayerOneDouble, PlayerTwoDouble, LevelModel,
                                            RankModel,       TeamPlayerOne,   TeamPlayerTwo,   TeamPlayerThree,
                                            TeamPlayerFour,  PlayerOneAI,     Network};

const std::vector<Avatar>& Rows() { return Tables().GetAvatarConfig().avatars; }

// Row 0 for an id outside the table.
const Avatar& Row(int id) { return Tables().GetAvatarConfig().getAvatar(id); }

bool IsEnabled(int id) { return Tables().GetAvatarConfig().isEnabled(id); }

bool Allows(RandomSkinType role, int id) { return id != 0 && (role != Network || Row(id).isWifi); }

// The hero panel has no button for a season's suit, and for a code's only while there is a community to ask.
bool HasAWay(const Avatar& row) {
    if (row.source == UnlockItemSource::REDRRM_CODE) return !SkinManager::GetDiscordUrl().empty();
    return row.source != UnlockItemSource::HALLOWMAS;
}

Ids AllowedOf(const Ids& skins, RandomSkinType role) {
    return Filtered(skins, [&](int id) { return Allows(role, id); });
}

}  // namespace

SkinManager::SkinManager() { Init(); }

SkinManager& SkinManager::getInstance() { return engine::the<SkinManager>(); }

void SkinManager::Init() {
    for (const Avatar& row : Rows()) {
        if (row.id != 0 && row.source == UnlockItemSource::DEFAULT) AddOnce(User().UnlockSkins, row.id);
    }
    LoadPools();
    _newHeroSkin = Prefs().getInt(redDotKey) == 1;
    if (CompleteVideoCounts(User().skinVideoTimes, Rows(), User().UnlockSkins)) User().SaveSkinVideoTimes();
    ListOffers();
}

void SkinManager::LoadPools() {
    for (const RandomSkinType role : rolesWithPool) {
        _randomSkinDic.Load(role, AllowedOf(User().UnlockSkins, role), IsEnabled);
    }
    Prefs().remove(_randomSkinDic.Key(Fusion));
}

void SkinManager::ListOffers() {
    const Ids heroes = IdsWhere(Rows(), [](const Avatar& row) { return row.pos == wholeBody && IsEnabled(row.id); });
    const Ids locked = Filtered(heroes, [&](int id) { return !checkSkinIsUnlock(id) && HasAWay(Row(id)); });
    isUnlockAllHeroSkin = locked.empty();
    _randomHeroList = isUnlockAllHeroSkin ? heroes : locked;
}

bool SkinManager::checkSkinIsUnlock(int id) const { return Contains(User().UnlockSkins, id); }

Ids SkinManager::getUnlockSkinList() const { return InDisplayOrder(Filtered(User().UnlockSkins, IsEnabled), Row); }

Ids SkinManager::getLockSkinList() const {
    return InDisplayOrder(IdsWhere(Rows(), [&](const Avatar& row) { return !checkSkinIsUnlock(row.id); }), Row);
}

int SkinManager::countOwned() const { return static_cast<int>(User().UnlockSkins.size()); }

std::string SkinManager::getSkinName(int id) const {
    return Localized(Row(id).id == 0 ? "UI/Random" : "Hero/Hero" + std::to_string(id));
}

std::string SkinManager::getSkinDesc(int id) const {
    return Row(id).id == 0 ? "" : Localized("AVATAR/Desc/Head" + std::to_string(id));
}

std::string SkinManager::getSkinIconSprite(int id) const {
    return Row(id).id == id ? "HeadIcon/HeroIcon/" + Row(id).icon : "";
}

int SkinManager::getSkinQuality(int id) const { return Row(id).quality; }

void SkinManager::useSkinColor(int colour, engine::Thing& holder) {
    std::erase_if(usedSkinColorList,
                  [&](const ColourClaim& claim) { return claim.holder.lost() || claim.holder.thing() == &holder; });
    usedSkinColorList.push_back({colour, engine::AnyRef(&holder)});
}

bool SkinManager::isSkinColorUsed(int colour) const {
    return std::ranges::any_of(
        usedSkinColorList, [=](const ColourClaim& claim) { return claim.colour == colour && claim.holder.thing(); });
}

engine::Colour SkinManager::getSkinQualityColor(int id) const {
    return QualityColorConfig::GetQualityColor(getSkinQuality(id));
}

UnlockItemSource SkinManager::getSkinSource(int id) const { return Row(id).source; }

int SkinManager::getSkinVideoTimes(int id) const { return VideosLeft(User().skinVideoTimes, id); }

int SkinManager::getskinVideoTimesMax(int id) const { return Row(id).vTimes; }

int SkinManager::getSkinPrice(int id) const { return PriceNow(Row(id), getSkinVideoTimes(id)); }

void SkinManager::unlockNewSkin(int id) {
    if (!AddOnce(User().UnlockSkins, id)) return;
    User().SaveUnlockSkins();
    if (IsEnabled(id)) _randomSkinDic.AddToAll(id, [&](RandomSkinType role) { return Allows(role, id); });
    if (Row(id).pos == wholeBody) {
        SetNewHeroSkin(true);
        ListOffers();
    }
    RequestRating();
    skinUnlockEvent(id);
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

bool SkinManager::OnVedioUnlockSkin(int id, int times) {
    if (TakesVideos(getSkinSource(id))) {
        minusSkinVideoTimes(id, times);
        skinVideoEvent(id);
        if (!CheckSkinVedioFinish(id)) return false;
    }
    unlockNewSkin(id);
    return true;
}

void SkinManager::minusSkinVideoTimes(int id, int times) {
    LowerVideos(User().skinVideoTimes, id, times);
    User().SaveSkinVideoTimes();
}

bool SkinManager::CheckSkinVedioFinish(int id) const { return getSkinVideoTimes(id) <= 0; }

bool SkinManager::SetRandomSkin(RandomSkinType type, int id, bool addRandom) {
    return _randomSkinDic.Set(type, id, addRandom);
}

bool SkinManager::CanRandomSkin(RandomSkinType type, int id) const { return _randomSkinDic.Holds(type, id); }

Ids SkinManager::GetRandomSkin(RandomSkinType type) const {
    const Ids pool = _randomSkinDic.Of(type);
    return pool.empty() ? AllowedOf(getUnlockSkinList(), type) : pool;
}

int SkinManager::GetRandomUnlockHeroSkin() const { return DrawFrom(_randomHeroList); }

void SkinManager::OnShowGetSkinDialog(engine::Object* parent, int avatarIndex, int skinNum,
                                      const std::function<void()>& onAccepted) const {
    Screens::Instance().ShowGetSkinDialog(parent, getSkinQuality(skinNum), avatarIndex, onAccepted);
}

std::string SkinManager::GetDiscordUrl() { return Common::RemoteConfigManager::GetInstance().GetDiscordUrl(); }

void SkinManager::SetNewHeroSkin(bool lit) {
    if (lit == _newHeroSkin || (lit && !unlockShowRedDot)) return;
    _newHeroSkin = lit;
    Prefs().setInt(redDotKey, lit ? 1 : 0);
}

}  // namespace Skin
