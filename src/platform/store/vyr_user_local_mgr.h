// The record of how the game came onto this phone, kept in the settings component.
#pragma once

#include <optional>
#include <string>

#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrUserLocalData : VyrModelBase {
    bool mIsDeferred = false;
    std::string mNetwork;
};
BOOST_DESCRIBE_STRUCT(VyrUserLocalData, (), (mIsDeferred, mNetwork))

class VyrUserLocalMgr {
public:
    static VyrUserLocalMgr& Instance();

    /// The stored record, read on first use, or else a new one.
    Runtime::VyrUserLocalData& VyrUserLocalData();
    void SaveVyrUserLocalData();

private:
    std::optional<Runtime::VyrUserLocalData> m_VyrUserLocalData;
};

}  // namespace VyrFramework::Runtime
