// The base of the records that travel as JSON. Their keys are the names of their described fields, in that order.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/record.h"
#include "platform/records/texts.h"

namespace VyrFramework::Runtime {

struct VyrModelBase {
    int ErrorCode = 0;

    /// None, with a warning, for a text that is not such a record. Members that the text lacks keep their defaults.
    template <class T>
    static std::optional<T> Create(std::string_view dataStr) {
        std::optional<T> record = engine::parseRecord<T>(dataStr);
        if (!record) platform::warnOfMalformedText();
        return record;
    }

    template <class T>
    static std::string Serialization(const T& record) {
        return engine::toJson(record).dump();
    }
};

}  // namespace VyrFramework::Runtime
