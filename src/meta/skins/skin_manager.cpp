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
// The roles whose pools are loaded at the start. Fusion is not among them, and LoadPools removes
// its stored key.
constexpr RandomSkinType rolesWithPool[] = {PlayerOneSingle, PlayerOneDouble, PlayerTwoDouble, LevelModel,
                                            RankModel,       TeamPlayerOne,   TeamPlayerTwo,   TeamPlayerThree,
                                            TeamPlayerFour,  PlayerOneAI,     Network};

const std::vector<Avatar>& rows() { return tables().GetAvatarConfig().avatars; }

/// Row 0 for an id outside the table.
const Avatar& rowOf(int id) { return tables().GetAvatarConfig().getAvatar(id); }

bool isEnabled(int id) { return tables().GetAvatarConfig().isEnabled(id); }

// Id 0 is the random entry and no real suit, so it may not enter a pool. The network role also
// needs the row's isWifi.
bool allows(RandomSkinType role, int id) { return id != 0 && (role != Network || rowOf(id).isWifi); }

// The hero panel has no button for a season's suit, and for a code's only while there is a community to ask.
bool hasAWay(const Avatar& row) {
    if (row.source == UnlockItemSource::REDRRM_CODE) return !SkinManager::GetDiscordUrl().empty();
    return row.source != UnlockItemSource::HALLOWMAS;
}

Ids allowedOf(const Ids& skins, RandomSkinType role) {
    return filtered(skins, [&](int id) { return allows(role, id); });
}

}  // namespace

SkinManager::SkinManager() { Init(); }

SkinManager& SkinManager::getInstance() { return engine::the<SkinManager>(); }

// The order matters. The default suits must be owned before the pools, the video counts and the
// offers are worked out, because all three read the list of owned suits.
void SkinManager::Init() {
    for (const Avatar& row : rows())
        if (row.id != 0 && row.source == UnlockItemSource::DEFAULT) addOnce(user().UnlockSkins, row.id);
    LoadPools();
    _newHeroSkin = preferences().getInt(redDotKey) == 1;
    if (completeVideoCounts(user().skinVideoTimes, rows(), user().UnlockSkins)) user().SaveSkinVideoTimes();
    ListOffers();
}

void SkinManager::LoadPools() {
    for (const RandomSkinType role : rolesWithPool)
        _randomSkinDic.Load(role, allowedOf(user().UnlockSkins, role), isEnabled);
    preferences().remove(_randomSkinDic.Key(Fusion));
}

// Offers the locked heroes that can be had, or all enabled heroes when there are none, so that a
// draw still has a list. With heroes 1, 2 and 3, of which 1 is owned and 3 belongs to a season,
// only 2 is offered. Once 2 is owned the flag turns true, although 3 is still locked, and the list
// is 1, 2, 3.
void SkinManager::ListOffers() {
    const Ids heroes = idsWhere(rows(), [](const Avatar& row) { return row.pos == wholeBody && isEnabled(row.id); });
    const Ids locked = filtered(heroes, [&](int id) { return !checkSkinIsUnlock(id) && hasAWay(rowOf(id)); });
    isUnlockAllHeroSkin = locked.empty();
    _randomHeroList = isUnlockAllHeroSkin ? heroes : locked;
}

bool SkinManager::checkSkinIsUnlock(int id) const { return contains(user().UnlockSkins, id); }

// Leaves out owned suits that the table has disabled, while countOwned counts them too. The two
// numbers may differ.
Ids SkinManager::getUnlockSkinList() const { return inDisplayOrder(filtered(user().UnlockSkins, isEnabled), rowOf); }

Ids SkinManager::getLockSkinList() const {
    return inDisplayOrder(idsWhere(rows(), [&](const Avatar& row) { return !checkSkinIsUnlock(row.id); }), rowOf);
}

int SkinManager::countOwned() const { return int(user().UnlockSkins.size()); }

// An id outside the table falls back to row 0, so it gets the name of the random entry.
std::string SkinManager::getSkinName(int id) const {
    return localized(rowOf(id).id == 0 ? "UI/Random" : "Hero/Hero" + std::to_string(id));
}

std::string SkinManager::getSkinDesc(int id) const {
    return rowOf(id).id == 0 ? "" : localized("AVATAR/Desc/Head" + std::to_string(id));
}

// The comparison tells a real row from the fallback: an unknown id gets row 0, whose id differs,
// and so has no picture, while id 0 itself gets its icon.
std::string SkinManager::getSkinIconSprite(int id) const {
    return rowOf(id).id == id ? "HeadIcon/HeroIcon/" + rowOf(id).icon : "";
}

int SkinManager::getSkinQuality(int id) const { return rowOf(id).quality; }

// A holder has one claim at a time: its former one is removed before the new one is added,
// together with claims whose holders are gone. A colour that another holder has is not refused, so
// ask isSkinColorUsed first.
void SkinManager::useSkinColor(int colour, engine::Thing& holder) {
    std::erase_if(usedSkinColorList,
                  [&](const ColourClaim& claim) { return claim.holder.lost() || claim.holder.thing() == &holder; });
    usedSkinColorList.push_back({colour, engine::AnyRef(&holder)});
}

// A claim counts only while its holder exists, so a colour becomes free without being given back.
bool SkinManager::isSkinColorUsed(int colour) const {
    return std::ranges::any_of(
        usedSkinColorList, [=](const ColourClaim& claim) { return claim.colour == colour && claim.holder.thing(); });
}

engine::Colour SkinManager::getSkinQualityColor(int id) const {
    return QualityColorConfig::GetQualityColor(getSkinQuality(id));
}

UnlockItemSource SkinManager::getSkinSource(int id) const { return rowOf(id).source; }

int SkinManager::getSkinVideoTimes(int id) const { return videosLeft(user().skinVideoTimes, id); }

int SkinManager::getskinVideoTimesMax(int id) const { return rowOf(id).vTimes; }

int SkinManager::getSkinPrice(int id) const { return priceNow(rowOf(id), getSkinVideoTimes(id)); }

// A suit already owned stops here, without an event or a red dot. For a new one the save, the
// pools and the offers come before skinUnlockEvent, so that listeners see the finished state.
void SkinManager::unlockNewSkin(int id) {
    if (!addOnce(user().UnlockSkins, id)) return;
    user().SaveUnlockSkins();
    if (isEnabled(id)) _randomSkinDic.AddToAll(id, [&](RandomSkinType role) { return allows(role, id); });
    if (rowOf(id).pos == wholeBody) {
        SetNewHeroSkin(true);
        // The suit just gained has to leave the list of offers, which only whole-body suits can be
        // in.
        ListOffers();
    }
    requestRating();
    skinUnlockEvent(id);
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, true);
}

// Says whether the suit is now owned. If videos are still left after the count is lowered, the
// answer is false and the suit stays locked; at 0 it is unlocked. A suit whose source takes no
// videos is unlocked at once, whatever `times` says.
bool SkinManager::OnVedioUnlockSkin(int id, int times) {
    if (takesVideos(getSkinSource(id))) {
        minusSkinVideoTimes(id, times);
        skinVideoEvent(id);
        if (!CheckSkinVedioFinish(id)) return false;
    }
    unlockNewSkin(id);
    return true;
}

void SkinManager::minusSkinVideoTimes(int id, int times) {
    lowerVideos(user().skinVideoTimes, id, times);
    user().SaveSkinVideoTimes();
}

bool SkinManager::CheckSkinVedioFinish(int id) const { return getSkinVideoTimes(id) <= 0; }

bool SkinManager::SetRandomSkin(RandomSkinType type, int id, bool addRandom) {
    return _randomSkinDic.Set(type, id, addRandom);
}

bool SkinManager::CanRandomSkin(RandomSkinType type, int id) const { return _randomSkinDic.Holds(type, id); }

// An empty pool means every enabled suit the player owns, still filtered by role, so the network
// role does not get one without isWifi.
Ids SkinManager::GetRandomSkin(RandomSkinType type) const {
    const Ids pool = _randomSkinDic.Of(type);
    return pool.empty() ? allowedOf(getUnlockSkinList(), type) : pool;
}

int SkinManager::GetRandomUnlockHeroSkin() const { return drawFrom(_randomHeroList); }

void SkinManager::OnShowGetSkinDialog(engine::Object* parent, int avatarIndex, int skinNum,
                                      const std::function<void()>& onAccepted) const {
    Screens::Instance().ShowGetSkinDialog(parent, getSkinQuality(skinNum), avatarIndex, onAccepted);
}

std::string SkinManager::GetDiscordUrl() { return Common::RemoteConfigManager::GetInstance().GetDiscordUrl(); }

// unlockShowRedDot can only hold back the lighting; putting the mark out always works. An
// unchanged state is not written again.
void SkinManager::SetNewHeroSkin(bool lit) {
    if (lit == _newHeroSkin || (lit && !unlockShowRedDot)) return;
    _newHeroSkin = lit;
    preferences().setInt(redDotKey, lit ? 1 : 0);
}

}  // namespace Skin
