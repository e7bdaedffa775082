// The daily task: small on the one-player page, and whole in the dialog that a tap on it opens.
#pragma once

#include "data/configs/task_config.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"
#include "engine/services/date_time.h"

/// It keeps itself up to date: there may be two on screen, and midnight may pass while they are.
class VyrDailyTaskItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _imgWeapon, _imgProgress;
    engine::Ref<engine::Graphic> _imgBG;  // tinted by the difficulty
    engine::Ref<engine::Object> _objFinish;
    std::vector<engine::Ref<engine::Image>> _grayImages;  // once the task is done

    // The small cell has none of these.
    engine::Ref<engine::Label> _txtName, _txtTask1, _txtTask2, _txtGold, _txtTime, _txtRefresh;
    engine::Ref<engine::Object> _objRefresh;

    void SetTaskData();
    void OnOpenClick();
    void OnRefreshButtonClick();
    /// "5:03:09".
    static std::string GetTimeString(engine::TimeSpan timeSpan);

    void start() override;
    void frame() override;

private:
    void Tick();
    void ShowDetails(const TaskConfig::Task& task);

    float _tempTime = 0;
};
BOOST_DESCRIBE_STRUCT(VyrDailyTaskItem, (),
                      (_imgWeapon, _imgProgress, _imgBG, _objFinish, _grayImages, _txtName, _txtTask1, _txtTask2,
                       _txtGold, _txtTime, _txtRefresh, _objRefresh, OnOpenClick, OnRefreshButtonClick))
