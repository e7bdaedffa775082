// The player's division: badge, name, stars, points and the way to the next star.
#pragma once

#include "data/configs/division_config.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

class VyrRankInfo : public engine::Behaviour {
public:
    enum class RankShowPage { MainScene = 0, WinPage = 1, FailPage = 2 };

    std::vector<engine::Ref<engine::Object>> stars;
    engine::Ref<engine::Image> rankIcon, rankBar;
    engine::Ref<engine::Label> rankName, rankCurr, rankNext, rankPass;
    RankShowPage _showPage = RankShowPage::MainScene;

    /// In the highest division, which has no next star.
    static bool isAtTop(int point);
    static int starsOf(int rank);
    static std::string badgeOf(const DivisionConfig::Division& division);

    void refresh(int rank, int rankPoint);

    void created() override;

private:
    void setStar(int starLevel);
    void setRankNext(int rank, int point);
    void setProcessBar(int rank, int point);
    void setPass(int point);
};
BOOST_DESCRIBE_ENUM(VyrRankInfo::RankShowPage, MainScene, WinPage, FailPage)
BOOST_DESCRIBE_STRUCT(VyrRankInfo, (), (stars, rankIcon, rankBar, rankName, rankCurr, rankNext, rankPass, _showPage))
