// The boosts of the rank mode. One runs for some minutes of the wall clock, or for some battles.
#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/services/date_time.h"

namespace Rank {

/// Glory raises the points won; the aegis cancels the points lost.
enum class RankBuffType { KratosGlory, KratosAegis };
enum class RankBuffCountType { Time, Count };

// The fields' names are the keys in saved games.
struct RankBuffSaveData {
    /// When a time buff was started; the minimum date when `time` cannot be read.
    engine::DateTime countTime() const;

    RankBuffType buffType = RankBuffType::KratosGlory;
    RankBuffCountType countType = RankBuffCountType::Time;
    int count = 0;
    std::string time;
};
BOOST_DESCRIBE_STRUCT(RankBuffSaveData, (), (buffType, countType, count, time))

class RankBuff {
public:
    virtual ~RankBuff() = default;

    RankBuffType GetBuffType() const { return buffType; }
    RankBuffCountType GetBuffCountType() const { return countType; }

    virtual void Start() = 0;
    /// One battle has passed.
    virtual void End() = 0;
    /// Not running.
    virtual bool Over() const = 0;
    /// Its RankBuffSaveData as JSON.
    virtual std::string SaveData() const = 0;

protected:
    RankBuff(RankBuffType type, RankBuffCountType kind) : buffType(type), countType(kind) {}

private:
    RankBuffType buffType;
    RankBuffCountType countType;
};

class RankBuffTime : public RankBuff {
public:
    RankBuffTime(RankBuffType type, int minutes, engine::DateTime started = {})
        : RankBuff(type, RankBuffCountType::Time), startTime(started), maxMin(minutes) {}

    void Start() override;
    void End() override {}
    bool Over() const override;
    std::string SaveData() const override;

    engine::DateTime startTime;  // local; the minimum date when it was never started
    int maxMin;
};

class RankBuffCount : public RankBuff {
public:
    RankBuffCount(RankBuffType type, int battles) : RankBuff(type, RankBuffCountType::Count), count(battles) {}

    void Start() override;
    void End() override;
    bool Over() const override { return count < 1; }
    std::string SaveData() const override;

    int count;  // battles left
};

}  // namespace Rank

namespace Global::RankConfig {
/// The kind of a new buff. A stored one keeps its own.
inline constexpr Rank::RankBuffCountType RANK_BUFF_COUNT_TYPE = Rank::RankBuffCountType::Time;
}  // namespace Global::RankConfig
