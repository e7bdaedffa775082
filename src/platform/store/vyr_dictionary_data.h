// A store of texts by key, kept in the settings component.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "platform/records/vyr_model_base.h"

namespace VyrFramework::Runtime {

struct VyrDictionary {
    std::string mKey;
    std::string mValue;
};
BOOST_DESCRIBE_STRUCT(VyrDictionary, (), (mKey, mValue))

struct VyrDictionaryData {
    /// Loaded on first use; none without a settings component, or if that holds no store.
    static std::optional<VyrDictionaryData>& Instance();

    std::vector<VyrDictionary> mList;

    void IntDictionaryData();
    void AddData(VyrDictionary data, bool isSave);
    void SaveData() const;
    /// None for a missing key. Valid until the next entry is added.
    VyrDictionary* GetDictionary(const std::string& key);

    // A missing key is stored with `value`, which is also the answer for a stored text that is no number.
    std::string GetValue(const std::string& key, const std::string& value);
    std::int64_t GetLong(const std::string& key, std::int64_t value);

    void SetValue(const std::string& key, const std::string& value);
    void SetValue(const std::string& key, std::int64_t value);

private:
    std::map<std::string, std::size_t> mDictionary;  // places in mList
};
BOOST_DESCRIBE_STRUCT(VyrDictionaryData, (), (mList))

}  // namespace VyrFramework::Runtime
