/*
 * Keeps texts in a list, which is what gets saved, and finds them through a map from key to place
 * in that list. Loading restores only the list, so IntDictionaryData() must rebuild the map before
 * any lookup. Reads and writes by key share GetDictionary(), and a new key goes through AddData().
 */
#include "platform/store/vyr_dictionary_data.h"

#include "engine/services/parse.h"
#include "platform/store/setting_component.h"

namespace VyrFramework::Runtime {
namespace {

constexpr const char* dictionaryKey = "VyrDictionaryData";

struct LoadedStore {
    LoadedStore() {
        if (const auto& setting = SettingComponent::Setting())
            store = setting->GetObject<VyrDictionaryData>(dictionaryKey);
        if (store) store->IntDictionaryData();
    }

    std::optional<VyrDictionaryData> store;
};

}  // namespace

std::optional<VyrDictionaryData>& VyrDictionaryData::Instance() { return engine::the<LoadedStore>().store; }

void VyrDictionaryData::IntDictionaryData() {
    // If a key occurs twice in the list, the later entry wins.
    for (std::size_t i = 0; i < mList.size(); ++i) mDictionary[mList[i].mKey] = i;
}

void VyrDictionaryData::AddData(VyrDictionary data, bool isSave) {
    // Must come before the push: the size, say 3, is then the place of the new entry, and the key
    // has not been moved away yet.
    mDictionary[data.mKey] = mList.size();
    mList.push_back(std::move(data));
    if (isSave) SaveData();
}

void VyrDictionaryData::SaveData() const {
    if (const auto& setting = SettingComponent::Setting()) setting->SetObject(dictionaryKey, *this);
}

VyrDictionary* VyrDictionaryData::GetDictionary(const std::string& key) {
    const auto found = mDictionary.find(key);
    return found == mDictionary.end() ? nullptr : &mList.at(found->second);
}

std::string VyrDictionaryData::GetValue(const std::string& key, const std::string& value) {
    if (const VyrDictionary* entry = GetDictionary(key)) return entry->mValue;
    // Asking for a missing key thus also changes and saves the store.
    AddData({key, value}, true);
    return value;
}

std::int64_t VyrDictionaryData::GetLong(const std::string& key, std::int64_t value) {
    // The default makes the trip as text: 7 is stored as "7" and parsed back.
    return engine::parseLong(GetValue(key, std::to_string(value))).value_or(value);
}

void VyrDictionaryData::SetValue(const std::string& key, const std::string& value) {
    if (VyrDictionary* entry = GetDictionary(key)) {
        entry->mValue = value;
        SaveData();
    } else {
        AddData({key, value}, true);
    }
}

void VyrDictionaryData::SetValue(const std::string& key, std::int64_t value) { SetValue(key, std::to_string(value)); }

}  // namespace VyrFramework::Runtime
