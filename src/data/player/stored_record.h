// Described records as the preference store holds them: JSON under one key.
#pragma once

#include "engine/core/device.h"
#include "engine/core/log.h"
#include "engine/core/record.h"
#include "engine/storage/preferences.h"

namespace StoredRecord {

/// What the stored text does not name stays as in `defaults`; so does everything if it is missing or unreadable.
template <class Record>
Record load(const std::string& key, const Record& defaults = {}) {
    const std::string text = engine::the<engine::Preferences>().getString(key);
    if (text.empty()) return defaults;
    try {
        Record record = defaults;
        engine::Reader reader;
        engine::read(engine::Json::parse(text), record, reader);
        return record;
    } catch (const engine::JsonError& error) {
        engine::logWarning(error.in(key));
        return defaults;
    }
}

template <class Record>
void save(const std::string& key, const Record& record) {
    engine::the<engine::Preferences>().setString(key, engine::toJson(record).dump());
}

}  // namespace StoredRecord
