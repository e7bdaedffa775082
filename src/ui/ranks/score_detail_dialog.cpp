/*
 * Turns a match's point entries into lines of text with signed sums. Equal entries are first
 * gathered into one with a count, then each gets its wording and its product of count and points.
 * The score drawing is shared with the result page, which passes other colours.
 */
#include "ui/ranks/score_detail_dialog.h"

#include "engine/services/language.h"
#include "ui/common.h"

using Rank::RankPointInfo;
using Rank::RankPointType;

void ui::renderScoreText(engine::Label& scoreText, int score, const ScoreColours& colours) {
    // A negative number brings its own sign: -12 stays "-12", while 0 becomes "+0" in the colour
    // of a gain.
    scoreText.setText(engine::format(score < 0 ? "{0}" : "+{0}", score));
    scoreText.colour = score < 0 ? colours.loss : colours.gain;
}

namespace TolvanerUI {
namespace {

const engine::Registered<VyrScoreDetailDialogCtrl> registered;

constexpr ui::ScoreColours onPaper{.gain = engine::Colour::hex(0x308D13), .loss = engine::Colour::hex(0xD25959)};

}  // namespace

std::string VyrScoreDetailDialogCtrl::ScoreDetail::text() const {
    const auto& texts = engine::the<engine::Language>();
    // Protection shows no count, as its entries have already been added up into one.
    if (rpt == RankPointType::Protect) return texts.text("Division/Protect");
    // The type's number is part of the text key, so renumbering the enum would pick other texts.
    // Type 2 with -5 points, met three times, gives the text of "Division/defeat2" followed by
    // "*3".
    const std::string key = engine::format(rankPoint > 0 ? "Division/win{0}" : "Division/defeat{0}", int(rpt));
    return engine::format("{0}*{1}", texts.text(key), count);
}

auto VyrScoreDetailDialogCtrl::getScoreDetail(const std::vector<RankPointInfo>& pointList) -> std::vector<ScoreDetail> {
    std::vector<ScoreDetail> details;
    int givenBack = 0;
    for (const RankPointInfo& line : pointList) {
        // Only the RankPointInfo part is compared, so the count reached so far does not matter.
        // Two equal entries of 10 become one with count 2, drawn as +20.
        const auto same = std::ranges::find_if(details, [&](const RankPointInfo& other) { return other == line; });
        if (line.rpt == RankPointType::Protect) givenBack += line.rankPoint;
        else if (same != details.end()) ++same->count;
        else details.push_back({line});
    }
    // Inserted after the loop, when the sum is known; a sum of 0 adds no line.
    if (givenBack > 0) details.insert(details.begin(), ScoreDetail{{RankPointType::Protect, givenBack}});
    return details;
}

void VyrScoreDetailDialogCtrl::initScoreDetail(const std::vector<RankPointInfo>& pointList) {
    for (const ScoreDetail& detail : getScoreDetail(pointList)) {
        const auto line = ui::openUnder(_transContent, "UI/Rank/ScoreLineItem");
        line->find("Desc")->need<engine::Label>().setText(detail.text());
        ui::renderScoreText(line->find("Score")->need<engine::Label>(), detail.count * detail.rankPoint, onPaper);
    }
}

}  // namespace TolvanerUI
