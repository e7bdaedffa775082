#include "ui/profile/icon_item.h"

#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "meta/skins/skin_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

static const engine::Registered<IconItem> registered;

// As drawn, the sign for "none" is too pale for the blue behind it.
static constexpr engine::Colour noneTint = engine::Colour::hex(0x8890C8);

void IconItem::Init(const std::string& sprite, int index, IconType type, SelectAction action) {
    _index = index;
    _type = type;
    _selectaction = std::move(action);

    const auto& skins = Skin::SkinManager::getInstance();
    ConfigsManager& tables = ConfigsManager::getInstance();
    switch (type) {
        case IconType::icon: _isUnlock = skins.checkSkinIsUnlock(index); break;
        case IconType::frame:
            _isUnlock = skins.checkFrameIsUnlock(index);
            _unlockItemSource = tables.GetFrameConfig().Getposition(index);
            break;
        case IconType::pendant:
            _isUnlock = skins.checkPendantIsUnlock(index);
            _unlockItemSource = tables.GetPendantConfig().Getposition(index);
            break;
    }

    object->setActive(!sprite.empty());
    _iconImg->picture = sprite;
    _iconImg->grey = !_isUnlock;
    if (index == 0) _iconImg->colour = noneTint;
    _unlockImg->setActive(_isUnlock);
    _lockImg->setActive(!_isUnlock);
    _imgdiscord->setActive(_unlockItemSource == UnlockItemSource::REDRRM_CODE);
}

void IconItem::OnToggleSelect() {
    if (!_isUnlock) return UIHandler::ShowNotices(LockNotice());
    ui::run(_selectaction, _index, _type);
    StatUtilEvent::OnLeaderboardEvent("Profile_click", std::to_string(int(_type)), std::to_string(_index));
}

std::string IconItem::LockNotice() const {
    if (_type == IconType::icon) return "DATA/PROFILEPICTURE/TIP";
    if (_unlockItemSource == UnlockItemSource::REDRRM_CODE) return "DATA/PROFILEPICTURE/FRAMETIP2";
    const bool isFromWheel = _unlockItemSource == UnlockItemSource::TURNTABLE_TWO;
    if (_type == IconType::frame)
        return isFromWheel ? "DATA/PROFILEPICTURE/FRAMETIP3" : "DATA/PROFILEPICTURE/FRAMETIP1";
    return isFromWheel ? "DATA/PROFILEPICTURE/PENDANTTIP3" : "DATA/PROFILEPICTURE/PENDANTTIP1";
}
