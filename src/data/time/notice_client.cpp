/*
 * Sends the app's form to the notice service and puts the answer into the preference store. The
 * answer goes to `store`, a free function that uses nothing of the client, so the reader of the
 * notice needs only `textKey`.
 */
#include "data/time/notice_client.h"

#include "engine/core/device.h"
#include "engine/services/http.h"
#include "engine/storage/preferences.h"
#include "framework/log/vyr_debug.h"
#include "platform/config/app_form.h"
#include "platform/config/configuration.h"

namespace {

void store(const engine::HttpResponse& response) {
    if (!response.ok()) Common::CorvelLogger::LogWarning("NoticeClient - " + response.error);
    // A failure overwrites the old text, so an outdated notice does not stay on the board.
    engine::the<engine::Preferences>().setString(NoticeClient::textKey, response.ok() ? response.body : "");
}

}  // namespace

NoticeClient::NoticeClient() : address(platform::configuration().CustomStr("NoticeService")) {}

void NoticeClient::fetch() const {
    if (address.empty()) return engine::the<engine::Preferences>().setString(textKey, "");

    engine::HttpFields form = platform::appForm();
    form.emplace_back("bucket", "notice");
    engine::the<engine::Http>().send({.url = address + "/api/v1/fetch", .body = engine::formEncoded(form)}, store);
}
