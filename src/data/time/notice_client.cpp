#include "data/time/notice_client.h"

#include "engine/core/device.h"
#include "engine/services/http.h"
#include "engine/storage/preferences.h"
#include "framework/global.h"
#include "framework/log/vyr_debug.h"
#include "framework/start/game_entry.h"

namespace {

void store(const engine::HttpResponse& response) {
    if (!response.ok()) Common::CorvelLogger::LogWarning("NoticeClient - " + response.error);
    engine::the<engine::Preferences>().setString(NoticeClient::textKey, response.ok() ? response.body : "");
}

}  // namespace

NoticeClient::NoticeClient() {
    if (const auto& config = VyrGameEntryBase::VyrConfig()) address = config->CustomStr("NoticeService");
}

void NoticeClient::fetch() const {
    if (address.empty()) return store({.error = "no service is set up"});

    const std::string form = engine::formEncoded({{"pkg_name", Global::PKG_NAME},
                                                  {"ver_code", std::to_string(Global::VER_CODE)},
                                                  {"ver_name", Global::VER_NAME},
                                                  {"os", "android"},
                                                  {"bucket", "notice"}});
    engine::the<engine::Http>().send({.url = address + "/api/v1/fetch", .body = form}, store);
}
