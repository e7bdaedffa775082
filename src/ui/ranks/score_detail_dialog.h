// A rank match's points line by line, with equal lines drawn together.
#pragma once

#include "engine/interface/label.h"
#include "meta/rank/rank_manager.h"

namespace ui {

struct ScoreColours {
    engine::Colour gain, loss;
};

/// With its sign, also for 0.
void renderScoreText(engine::Label& scoreText, int score, const ScoreColours& colours);

}  // namespace ui

namespace TolvanerUI {

class VyrScoreDetailDialogCtrl : public engine::Behaviour {
public:
    struct ScoreDetail : Rank::RankPointInfo {
        int count = 1;

        std::string text() const;
    };

    engine::Ref<engine::Object> _transContent;

    /// All that protection gave back comes first, as one line.
    static std::vector<ScoreDetail> getScoreDetail(const std::vector<Rank::RankPointInfo>& pointList);
    void initScoreDetail(const std::vector<Rank::RankPointInfo>& pointList);
    void hide() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(VyrScoreDetailDialogCtrl, (), (_transContent, hide))

}  // namespace TolvanerUI
