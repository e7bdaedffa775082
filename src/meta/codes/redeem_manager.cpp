/*
 * Resolves a typed text to a row of the code table, checks how often it was used and pays the
 * row's reward. RedeemCDK makes its checks first and writes only after the last has passed. Two
 * kinds of preference hold the state: a use count under countKey, and a mark under the typed text
 * itself. The count keys also go to PlayerDataBase, whose list decides in RefeshRedeemKey which
 * counts survive.
 */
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

void report(const std::string& enterType) { StatUtilEvent::OnRedeemReturnEvent("redeem_return", enterType); }

void refuse(const Refusal& refusal) {
    Screens::Instance().ShowNotice(refusal.notice);
    report(refusal.enterType);
}

std::string countKey(const std::string& countId) { return "RedeemCountKey" + countId; }

/// What a typed text stands for, and the name under which its uses are counted.
struct Resolved {
    const Row* row = nullptr;
    std::string countId;
};

// A listed code whose row is not isWithPlayer stands for itself; all other text must decrypt to
// something, or there is no row. For player 42 the decrypted text "42,GIFT,7" gives the row of
// GIFT and counts under GIFT. For another player the whole text is looked up as one code.
Resolved resolve(const std::string& typed) {
    const RedeemConfig& table = tables().GetRedeemConfig();
    const Row* listed = table.GetRedeemInfo(typed);
    if (listed && !listed->isWithPlayer) return {listed, typed};

    const std::string text = AESManager::GetInstance().AESDecrypt(typed).value_or("");
    if (text.empty()) return {};
    if (listed) return {listed, text};

    // A code made for one player reads "player id,code,anything".
    const std::vector<std::string> parts = engine::split(text, ',');
    const bool madeForThisPlayer = parts.size() >= 3 && parts[0] == PlayerDataManager::GetInstance().PlayerDataID;
    const std::string code = madeForThisPlayer ? parts[1] : text;
    return {table.GetRedeemInfo(code), code};
}

}  // namespace

RedeemManager& RedeemManager::GetInstance() { return engine::the<RedeemManager>(); }

void RedeemManager::RedeemCDK(const std::string& redeemCode) {
    if (redeemCode.empty()) return refuse(nothingTyped);
    // A success marks the typed text, so the same text is refused from then on, whatever maxTimes
    // allows. Different texts that resolve to one code share its count, which is checked below.
    if (preferences().has(redeemCode)) return refuse(usedUp);
    const auto [row, countId] = resolve(redeemCode);
    if (!row) return refuse(unknownCode);
    const std::string key = countKey(countId);
    const int uses = preferences().getInt(key);
    // With maxTimes 2, the stored counts 0 and 1 pass and 2 is refused.
    if (uses >= row->maxTimes) return refuse(usedUp);

    GetReward({row->type}, {row->count});
    preferences().setInt(key, uses + 1);
    preferences().setInt(redeemCode, 1);
    PlayerDataBase::Instance().AddRedeemKey(key);
    Screens::Instance().ShowCommonReward({row->type}, {row->count});
    report(countId);
}

void RedeemManager::GetReward(const Ids& types, const Ids& ids) { forEachReward(types, ids, grantReward); }

// Two uses of A and one of B give "A_2,B_1,", with the comma left at the end.
std::string RedeemManager::GetEventStr() const {
    std::string summary;
    for (const Row& row : tables().GetRedeemConfig().redeemInfos) {
        const int uses = preferences().getInt(countKey(row.code));
        if (uses >= 1) summary += row.code + "_" + std::to_string(uses) + ",";
    }
    return summary.empty() ? "0" : summary;
}

void RedeemManager::RefeshRedeemKey() {
    const std::vector<std::string>* usedKeys = PlayerDataBase::Instance().GetRedeemKeys();
    // Without a record the local counts stay as they are.
    if (!usedKeys) return;
    for (const Row& row : tables().GetRedeemConfig().redeemInfos) {
        const std::string key = countKey(row.code);
        if (std::ranges::find(*usedKeys, key) == usedKeys->end()) preferences().setInt(key, 0);
    }
}
