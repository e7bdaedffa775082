// The profile's statistics: grade, collections, rank, chapters, trophies and beaten computer players.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

/// How much of a collection the player owns.
class CollectionBar : public engine::Behaviour {
public:
    engine::Ref<engine::Label> count, percent;
    engine::Ref<engine::Image> bar;

    void Show(int owned, int total);
};
BOOST_DESCRIBE_STRUCT(CollectionBar, (), (count, percent, bar))

class DataBase : public engine::Behaviour {
public:
    engine::Ref<engine::Label> firstGrade, secondGrade;  // at the start of the bar, and in its middle
    engine::Ref<engine::Image> gradeBar;
    engine::Ref<CollectionBar> weapons, skins;
    engine::Ref<engine::Image> rankIcon;
    engine::Ref<engine::Label> rankName;
    engine::Ref<engine::Object> rankStars;
    engine::Ref<engine::Label> rankPoints;  // in place of the stars, in the highest division
    engine::Ref<engine::Label> chapters, trophies;
    std::vector<engine::Ref<engine::Label>> kills;  // easy, normal, hard

    void Init();

private:
    void SetGradeProgress();
    void SetCollections();
    void SetRankProgress();
};
BOOST_DESCRIBE_STRUCT(DataBase, (),
                      (firstGrade, secondGrade, gradeBar, weapons, skins, rankIcon, rankName, rankStars, rankPoints,
                       chapters, trophies, kills))
