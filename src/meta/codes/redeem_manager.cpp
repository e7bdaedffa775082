#include "meta/codes/redeem_manager.h"

#include "data/configs/redeem_config.h"
#include "data/player/aes_manager.h"
#include "data/player/player_data_base.h"
#include "data/player/player_data_manager.h"
#include "engine/services/parse.h"
#include "meta/common/shorthands.h"
#include "meta/rewards/grant.h"
#include "meta/screens.h"
#include "platform/analytics/stat_util_event.h"

using namespace meta;

namespace {

using Row = RedeemConfig::RedeemInfo;

struct Refusal {
    const char* notice;
    const char* enterType;  // for analytics
};
constexpr Refusal nothingTyped{"DC/CodeEmpty", "1"};
constexpr Refusal unknownCode{"DC/CodeErrer", "2"};
constexpr Refusal usedUp{"DC/CodeMax", "3"};

void Report(const std::string& enterType) { StatUtilEvent::OnRedeemReturnEvent("redeem_return", enterType); }

void Refuse(const Refusal& refusal) {
    Screens::Instance().ShowNotice(refusal.notice);
    Report(refusal.enterType);
}

std::string CountKey(const std::string& countId) { return "RedeemCountKey" + countId; }

// What a typed text stands for, and the name under which its uses are counted.
struct Resolved {
    const Row* row = nullptr;
    std::string countId;
};

Resolved Resolve(const std::string& typed) {
    const RedeemConfig& table = Tables().GetRedeemConfig();
    const Row* listed = table.GetRedeemInfo(typed);
    if (listed != nullptr && !listed->isWithPlayer) return {listed, typed};

    const std::string text = AESManager::GetInstance().AESDecrypt(typed).value_or("");
    if (text.empty()) return {};
    if (listed != nullptr) return {listed, text};

    // A code made for one player reads "player id,code,anything".
    const std::vector<std::string> parts = engine::split(text, ',');
    const bool madeForThisPlayer = parts.size() >= 3 && parts[0] == PlayerDataManager::GetInstance().PlayerDataID;
    const std::string code = madeForThisPlayer ? parts[1] : text;
    return {table.GetRedeemInfo(code), code};
}

}  // namespace

RedeemManager& RedeemManager::GetInstance() { return engine::the<RedeemManager>(); }

void RedeemManager::RedeemCDK(const std::string& redeemCode) {
    if (redeemCode.empty()) return Refuse(nothingTyped);
    if (Prefs().has(redeemCode)) return Refuse(usedUp);
    const auto [row, countId] = Resolve(redeemCode);
    if (row == nullptr) return Refuse(unknownCode);
    const std::string key = CountKey(countId);
    const int uses = Prefs().getInt(key);
    if (uses >= row->maxTimes) return Refuse(usedUp);

    GetReward({row->type}, {row->count});
    Prefs().setInt(key, uses + 1);
    Prefs().setInt(redeemCode, 1);
    PlayerDataBase::Instance().AddRedeemKey(key);
    Screens::Instance().ShowCommonReward({row->type}, {row->count});
    Report(countId);
}

void RedeemManager::GetReward(const Ids& types, const Ids& ids) { ForEachReward(types, ids, GrantReward); }

std::string RedeemManager::GetEventStr() const {
    std::string summary;
    for (const Row& row : Tables().GetRedeemConfig().redeemInfos) {
        const int uses = Prefs().getInt(CountKey(row.code));
        if (uses >= 1) summary += row.code + "_" + std::to_string(uses) + ",";
    }
    return summary.empty() ? "0" : summary;
}

void RedeemManager::RefeshRedeemKey() {
    const std::vector<std::string>* usedKeys = PlayerDataBase::Instance().GetRedeemKeys();
    if (usedKeys == nullptr) return;
    for (const Row& row : Tables().GetRedeemConfig().redeemInfos) {
        const std::string key = CountKey(row.code);
        if (std::ranges::find(*usedKeys, key) == usedKeys->end()) Prefs().setInt(key, 0);
    }
}
