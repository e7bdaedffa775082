// The two boosts on the rank page: each offers its video, or tells how long it still runs.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/label.h"
#include "meta/rank/rank_buff.h"

class RankBuffTile : public engine::Behaviour {
public:
    engine::Ref<engine::Object> running, idle;
    engine::Ref<engine::Label> caption, amount;  // of what is left

    void Show(const Rank::RankBuff& buff);
};
BOOST_DESCRIBE_STRUCT(RankBuffTile, (), (running, idle, caption, amount))

class VyrRankPage : public engine::Behaviour {
public:
    engine::Ref<RankBuffTile> honer, shelter;  // glory and aegis
    engine::Template rankBuffBuyLayer;

    void btnActiveHoner() { Offer(Rank::RankBuffType::KratosGlory); }
    void btnActiveShelter() { Offer(Rank::RankBuffType::KratosAegis); }

    void created() override;

private:
    void Offer(Rank::RankBuffType type);
    void refreshBySec();
};
BOOST_DESCRIBE_STRUCT(VyrRankPage, (), (honer, shelter, rankBuffBuyLayer, btnActiveHoner, btnActiveShelter))
