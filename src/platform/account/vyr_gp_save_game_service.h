// Receives the cloud-save snapshots that the phone's side sends, and keeps the last of each kind.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrSnapshotData : VyrModelBase {};
BOOST_DESCRIBE_STRUCT(VyrSnapshotData, (), ())

struct VyrSnapshotDataList : VyrModelBase {};
BOOST_DESCRIBE_STRUCT(VyrSnapshotDataList, (), ())

struct VyrGPSaveGameService {
    static VyrGPSaveGameService& Instance();

    std::function<void(const Runtime::VyrSnapshotData&)> OnGetSnapshotCallBack;
    std::function<void(const Runtime::VyrSnapshotDataList&)> OnGetMultipleSnapshotsCallBack;
    std::optional<Runtime::VyrSnapshotData> VyrSnapshotData;
    std::optional<Runtime::VyrSnapshotDataList> VyrSnapshotDataList;

    void OnGetSnapshot(const std::string& jsonData);
    void OnGetMultipleSnapshots(const std::string& jsonData);
};

}  // namespace VyrFramework::Runtime
