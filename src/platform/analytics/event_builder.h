// The vocabulary in which the typed events are written: each word adds one parameter, or a usual run of them.
#pragma once

#include <string>
#include <string_view>

#include "platform/analytics/analysis_params.h"
#include "platform/game/duel_type.h"

namespace platform {

class EventBuilder {
public:
    EventBuilder& add(std::string_view key, std::string_view prefix, std::string_view text);
    EventBuilder& add(std::string_view key, std::string_view prefix, int number);
    /// Leaves the parameter out when the text is empty.
    EventBuilder& addIfAny(std::string_view key, std::string_view prefix, std::string_view text);

    template <class Value>
    EventBuilder& enter(const Value& value) {
        return add("enter_type", "e_", value);
    }
    template <class Value>
    EventBuilder& param1(const Value& value) {
        return add("param1", "p_", value);
    }

    EventBuilder& grade(std::string_view prefix = "l_");
    EventBuilder& gold(std::string_view prefix = "g_");
    EventBuilder& gradeAndGold();
    EventBuilder& gradeExperienceAndGold();
    EventBuilder& ownedWeapons(std::string_view prefix = "W_");
    EventBuilder& ownedWeaponsAndSkins();
    EventBuilder& version();
    EventBuilder& level(Duel::DuelType type);
    EventBuilder& levelAndMode(Duel::DuelType type);
    /// Only the five modes that are played on one device add anything.
    EventBuilder& localMode(Duel::DuelType type);

    void send(const std::string& eventName);

private:
    Common::AnalysisParams _params = Common::AnalysisParamPool::Get();
};

Duel::DuelType currentDuelType();
// The number under which most events know a mode, as text; empty for an online duel.
std::string modeNumber(Duel::DuelType type, bool isLanHost);
// The current mode among one player (1), two players (2) and team battle (3), as text; empty in any other.
std::string casualModeNumber();

}  // namespace platform
