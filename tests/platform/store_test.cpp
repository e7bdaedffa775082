/*
 * Checks how the stores read, change and write their data, and what they answer for damaged or
 * missing entries. The tests put a setting component that lives in memory in place, filled with
 * JSON, then use the store and look at the text it wrote back. Messages from the phone are
 * imitated by passing a method name and JSON to Receive. Compression is tested on its own, without
 * a device.
 */
#include "engine/services/codecs.h"
#include "platform/backend/vyr_string_utils.h"
#include "platform/config/configuration.h"
#include "platform/platform_test.h"
#include "platform/store/setting_component.h"
#include "platform/store/vyr_dictionary_data.h"

using engine::Json;

namespace {

struct Settings : SettingComponent {
    std::map<std::string, std::string> values;
    // Counts the calls of Save, so a test can tell a stored value from a saved one.
    int saves = 0;

    std::optional<std::string> GetString(Text key) const override {
        return values.contains(key) ? std::optional(values.at(key)) : std::nullopt;
    }
    void SetString(Text key, Text value) override { values[key] = value; }
    void Save() override { ++saves; }
};

class Stores : public PlatformTest {
protected:
    // Replaces the shared setting component, so a reference from an earlier call is no longer
    // valid afterwards. The cast holds because the object was created as Settings two lines
    // before. Call it before the store under test reads its data.
    static Settings& settingsWith(Text key, Text json) {
        SettingComponent::Setting() = std::make_unique<Settings>();
        SettingComponent::Setting()->SetString(key, json);
        return static_cast<Settings&>(*SettingComponent::Setting());
    }
};

}  // namespace

TEST_F(Stores, TheDictionaryStoreAddsEachKeyOnceAndSavesAtOnce) {
    Settings& settings =
        settingsWith("VyrDictionaryData", R"({"mList":[{"mKey":"a","mValue":"1"},{"mKey":"a","mValue":"x"}]})");
    VyrDictionaryData& store = VyrDictionaryData::Instance().value();
    // Of two entries with the same key the later one counts.
    EXPECT_EQ(store.GetValue("a", ""), "x");
    // "x" is not a number, so the default comes back and the entry stays as it is.
    EXPECT_EQ(store.GetLong("a", 5), 5);
    // A missing key also gives the default but is added with it: the text below contains b with
    // "7".
    EXPECT_EQ(store.GetLong("b", 7), 7);
    store.SetValue("c", "new");
    // The second value replaces the first in the same entry, and the number is kept as the text
    // "3".
    store.SetValue("c", 3);
    EXPECT_THAT(settings.values["VyrDictionaryData"],
                EndsWith(R"("x"},{"mKey":"b","mValue":"7"},{"mKey":"c","mValue":"3"}]})"));
}

TEST_F(Stores, TheOlderAdCallKeepsAMinuteBetweenInterstitials) {
    settingsWith("VyrDictionaryData", "{}");
    std::vector<CallBackStatus> results;
    // The calls come at about 0, 59 and 61 seconds. The third succeeds because the minute runs
    // from the last ad that was shown; a refusal does not start it again.
    for (const float secondsLater : {0, 59, 2}) {
        wait(secondsLater);
        component().ShowAd(AdsType::AT_Interstitial, "p", [&](const VyrAdData& ad) { results.push_back(ad.mStatus); });
        device.run(0.1f);
    }
    using enum CallBackStatus;
    EXPECT_THAT(results, ElementsAre(CALL_SUCCESS, CALL_FALIED, CALL_SUCCESS));
}

TEST_F(Stores, RemoteEntriesAnswerEachTypeForItself) {
    // The null and the entry without a key are passed over, and the repeated "n" ends up as 12.
    component().Receive("FireBaseRemoteConfigData", R"({"mValue":[{"mKey":"n","mValue":"3"},null,{"mValue":"keyless"},
        {"mKey":"n","mValue":"12"},{"mKey":"big","mValue":"5000000000"},{"mKey":"on","mValue":"True"},{"mKey":"none"}]})");
    EXPECT_EQ(component().GetConfigInt("n"), 12);
    EXPECT_EQ(component().GetConfigDouble("n"), 12.0);
    EXPECT_EQ(component().GetConfigLong("n"), 12);
    EXPECT_FALSE(component().GetConfigBool("n"));
    // 5000000000 is above 2147483647, the largest 32-bit int, so this getter answers 0 while
    // GetConfigLong gives the full number.
    EXPECT_EQ(component().GetConfigOldLong("big"), 0);
    EXPECT_EQ(component().GetConfigLong("big"), 5'000'000'000);
    EXPECT_TRUE(component().GetConfigBool("on"));
    // An entry without a value and a key that does not exist both give an empty text.
    EXPECT_EQ(component().GetConfigStr("none") + component().GetConfigJson("missing"), "");

    // Changing the entry that was handed out does not change what the typed getter answers.
    component().GetVyrFBCData("n")->mValue = "13";
    EXPECT_EQ(component().GetConfigInt("n"), 12);
}

TEST(UserAttributes, FollowFromAttributionDeepLinkAndRemoteValues) {
    using enum UsereAttributes;
    // The filter is a JSON list inside a JSON string. A network named in it gives UDefault; a list
    // that is cut off is ignored, so "Paid" gives USpecial1 as it does without a filter. With an
    // empty configuration the answer stays UNone.
    const struct {
        std::string config, method, text;
        UsereAttributes expected;
    } cases[] = {
        {"{}", "OnAttributionData", R"({"mNetwork":"Organic"})", UNone},
        {R"({"review":true})", "OnAttributionData", R"({"mNetwork":"Organic"})", UDefault},
        {R"({"review":true})", "OnAttributionData", R"({"mNetwork":"Paid"})", USpecial1},
        {R"({"filter_attributes":"[\"Paid\"]"})", "OnAttributionData", R"({"mNetwork":"Paid"})", UDefault},
        {R"({"filter_attributes":"[\"Paid"})", "OnAttributionData", R"({"mNetwork":"Paid"})", USpecial1},
        {"{}", "OnDeepLinkData", R"({"mIsDeferred":false})", UNone},
        {R"({"review":true})", "OnDeepLinkData", R"({"mIsDeferred":true})", USpecial1},
    };
    for (const auto& one : cases) {
        // A new device for each case, so that no attribution or configuration carries over from
        // the one before.
        TestDevice device;
        auto& component = PlatformComponentBase::Instance();
        component.ParseConfig(Json::parse(one.config));
        // Asked once before the message arrives, so an answer given this early must not stand in
        // the way of the later one.
        component.CheckUsereAttributes();
        component.Receive(one.method, one.text);
        EXPECT_EQ(component.CheckUsereAttributes(), one.expected) << one.config << one.text;
    }
}

TEST_F(Stores, TheUserRecordIsReadAndWrittenWhereThereAreSettings) {
    Settings& settings = settingsWith("VyrUserLocalData", R"({"mIsDeferred":true})");
    component().Receive("OnAttributionData", R"({"mNetwork":"Paid"})");
    // The new field joins the one that was read from the settings, so the record is completed and
    // not replaced.
    EXPECT_EQ(settings.values["VyrUserLocalData"], R"({"mIsDeferred":true,"mNetwork":"Paid"})");
    EXPECT_EQ(settings.saves, 1);
}

TEST(Compression, GivesTextsBackUpToALimit) {
    using namespace VyrStringUtils;
    // The empty text, characters of several bytes, and a text of exactly the largest permitted
    // size.
    for (const std::string& text : {std::string(), std::string("斧と剣"), std::string(largestUnpackedSize, 'a')}) {
        // Compared inside EXPECT_TRUE, so a failure does not print the huge text.
        EXPECT_TRUE(DecompressString(CompressString(text)) == text);
    }
    EXPECT_EQ(engine::base64Decode(CompressString("a"))->substr(4, 4), "\x19\x86\x02\x20");
    // One byte above the limit, unpacking gives no result at all.
    EXPECT_FALSE(DecompressString(CompressString(std::string(largestUnpackedSize + 1, 'a'))));
    EXPECT_FALSE(DecompressString("<html>"));
}
