// The settings record. It is stored as JSON whose keys are the fields' names.
#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

#include "data/controller_type.h"
#include "data/duel/pattern_duel_data.h"

namespace Common {

struct SettingSaveData {
    static constexpr float maxVolume = 10;
    static constexpr int defaultIcon = 46;

    Duel::FunPatternDuelData funDuelData;
    Duel::FunPatternDuelData twoPlayerFunDuelData;
    Duel::LevelPatternDuelData levelDuelData;
    Duel::RankPatternDuelData rankDuelData;

    bool audioOn = true;
    bool bgmOn = true;
    float audioVolume = maxVolume;
    float bgmVolume = maxVolume;
    bool adsOn = true;
    std::string language;  // empty until one was chosen
    bool isLeftCtrl = true;
    ControllerType controllerType = ControllerType::TwoHand;
    bool hasCommented = false;

    std::string name;
    std::string playerName2;
    int iconid = defaultIcon;
    int _pendantid = 0;  // 0 is none
    int _frameid = 0;

    // The online tickets; times are clock ticks.
    int ticketNum = 3;
    std::int64_t ticketcountDownStartTime = 0;
    bool isTicketTime = false;
    std::int64_t useTicketStartTime = 0;
};
BOOST_DESCRIBE_STRUCT(SettingSaveData, (),
                      (funDuelData, twoPlayerFunDuelData, levelDuelData, rankDuelData, audioOn, bgmOn, audioVolume,
                       bgmVolume, adsOn, language, isLeftCtrl, controllerType, hasCommented, name, playerName2, iconid,
                       _pendantid, _frameid, ticketNum, ticketcountDownStartTime, isTicketTime, useTicketStartTime))

}  // namespace Common
