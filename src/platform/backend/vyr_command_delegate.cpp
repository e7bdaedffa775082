/*
 * Reads an answer into the record type that belongs to its command, and keeps the two replaceable
 * delegates. Each accessor returns a reference to the owning pointer, so assigning to it installs
 * a delegate and destroys the one before.
 */
#include "platform/backend/vyr_command_delegate.h"

#include "engine/core/device.h"
#include "platform/records/vyr_value.h"
#include "platform/store/vyr_dictionary_data.h"

namespace VyrFramework::Runtime {

std::unique_ptr<VyrCommandDelegate>& VyrCommandDelegate::Delegate() {
    return engine::the<std::unique_ptr<VyrCommandDelegate>>();
}

void VyrCommandDelegate::ExecuteCommand(VyrNetData& nd, const std::string& data) {
    // Pairs each command with the type its answer is parsed into. A command that is not in the
    // table is passed over in silence, so a new one needs a row here before its answer is read.
    static constexpr std::pair<std::string_view, void (VyrNetData::*)(std::string_view)> readers[] = {
        {"findCondition", &VyrNetData::DeSerialize<VyrArray<VyrCondition>>},
        {"findDictionaryApi", &VyrNetData::DeSerialize<VyrArray<VyrDictionary>>},
        {"time", &VyrNetData::DeSerialize<VyrStringValue>},
        {"findNotice", &VyrNetData::DeSerialize<VyrArray<VyrNoticeData>>},
        {"findMail", &VyrNetData::DeSerialize<VyrArray<VyrMail>>},
        {"checkMail", &VyrNetData::DeSerialize<VyrIntValue>},
    };
    for (const auto& [command, reader] : readers)
        if (command == nd.Command) (nd.*reader)(data);
}

std::unique_ptr<VyrSocketInterface>& VyrSocketInterface::Delegate() {
    return engine::the<std::unique_ptr<VyrSocketInterface>>();
}

}  // namespace VyrFramework::Runtime
