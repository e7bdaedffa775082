/*
 * Turns the JSON of a snapshot message into a record, keeps it as the last of its kind, then hands
 * it to that kind's callback if one is set.
 */
#include "platform/account/vyr_gp_save_game_service.h"

#include "engine/core/device.h"

namespace VyrFramework::Runtime {
namespace {

template <class Record>
void receive(const std::string& json, std::optional<Record>& kept, std::function<void(const Record&)> callBack) {
    const std::optional<Record> record = VyrModelBase::Create<Record>(json);
    // Text that yields no record leaves the kept one as it was and calls nobody.
    if (!record) return;
    // Kept before the call, so a callback that reads the service finds the new record.
    kept = record;
    if (callBack) callBack(*record);
}

}  // namespace

VyrGPSaveGameService& VyrGPSaveGameService::Instance() { return engine::the<VyrGPSaveGameService>(); }

void VyrGPSaveGameService::OnGetSnapshot(const std::string& jsonData) {
    receive(jsonData, VyrSnapshotData, OnGetSnapshotCallBack);
}

void VyrGPSaveGameService::OnGetMultipleSnapshots(const std::string& jsonData) {
    receive(jsonData, VyrSnapshotDataList, OnGetMultipleSnapshotsCallBack);
}

}  // namespace VyrFramework::Runtime
