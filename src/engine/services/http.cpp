#include "engine/services/http.h"

#include <curl/curl.h>

#include <algorithm>

#include "engine/services/format.h"

namespace engine {

struct Http::Transfer {
    HttpRequest request;
    Done done;
    HttpResponse response;
    bool finished = false;
    CURLM* network = nullptr;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;

    // The order matters: the handle leaves the multi handle before it is cleaned up, and the
    // header list is freed only when no handle uses it. The Network must therefore outlive its
    // transfers, which the order of the members in Http ensures. Transfers answered without the
    // network have null handles, which the cleanup calls accept.
    ~Transfer() {
        if (handle) curl_multi_remove_handle(network, handle);
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    /// Taking less than was given makes curl give up.
    static std::size_t receive(char* bytes, std::size_t, std::size_t count, void* self) {
        Transfer& transfer = *static_cast<Transfer*>(self);
        // Checked before appending, so the body never grows beyond the limit; a body of exactly
        // that size still passes.
        if (transfer.response.body.size() + count > transfer.request.sizeLimit) return 0;
        transfer.response.body.append(bytes, count);
        return count;
    }

    void addHeader(const std::string& name, const std::string& value) {
        headers = curl_slist_append(headers, (name + ": " + value).c_str());
    }

    void begin(CURLM* on) {
        constexpr long mostRedirects = 5;
        network = on;
        handle = curl_easy_init();
        curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(handle, CURLOPT_MAXREDIRS, mostRedirects);
        // Curl must not use signals for its time-outs, as they do not mix with several threads.
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        // Else a time-out waits for the name lookup that caused it, and the game stands still meanwhile.
        curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
        // Curl reads 0 as no time-out at all, so tiny values are raised to one millisecond.
        curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, std::max(1L, long(request.timeoutSeconds * 1000)));
        curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Transfer::receive);
        curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
        // Lets Network::poll find the Transfer again from a finished handle.
        curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
        if (request.body) {
            addHeader("Content-Type", request.contentType);
            // With the size given, the body may contain zero bytes. Curl does not copy the body,
            // which is why it stays in the request.
            curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE, long(request.body->size()));
            curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body->data());
        }
        for (const auto& [name, value] : request.headers) addHeader(name, value);
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers);
        curl_multi_add_handle(network, handle);
    }

    void end(CURLcode result) {
        finished = true;
        if (result != CURLE_OK) {
            // Replaces the whole response, so a body that arrived in part is dropped and the
            // status is 0. A write error is what curl reports when receive takes too little.
            response = {.error = result == CURLE_WRITE_ERROR ? "The answer is too large" : curl_easy_strerror(result)};
            return;
        }
        // Curl writes a long through this pointer, so response.status cannot be passed directly.
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        response.status = int(status);
        if (!response.ok()) response.error = format("HTTP {0}", status);
    }
};

struct Http::Network {
    Network() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        handle = curl_multi_init();
    }
    ~Network() {
        curl_multi_cleanup(handle);
        curl_global_cleanup();
    }

    void poll() {
        int count = 0;
        // Moves all transfers on as far as they can go without waiting.
        curl_multi_perform(handle, &count);
        while (const CURLMsg* message = curl_multi_info_read(handle, &count)) {
            void* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            // Only marks the transfer. Its handle is removed later, by the destructor, so the
            // message stays valid while it is read.
            static_cast<Transfer*>(transfer)->end(message->data.result);
        }
    }

    CURLM* handle;
};

std::string formEncoded(const HttpFields& fields) {
    const auto escaped = [](const std::string& text) {
        const std::unique_ptr<char, decltype(&curl_free)> signs(
            curl_easy_escape(nullptr, text.data(), int(text.size())), curl_free);
        return std::string(signs ? signs.get() : "");
    };
    std::string form;
    for (const auto& [name, value] : fields) form += (form.empty() ? "" : "&") + escaped(name) + "=" + escaped(value);
    return form;
}

Http::Http() { device().onReceive.add(this, &Http::poll); }

Http::~Http() = default;

void Http::send(HttpRequest request, Done done) {
    auto transfer = std::make_unique<Transfer>();
    transfer->request = std::move(request);
    transfer->done = std::move(done);
    if (answerer_) {
        // The answerer runs at once, but the callback still waits for the next poll, just as with
        // the network.
        transfer->response = answerer_(transfer->request);
        transfer->finished = true;
    } else {
        if (!network_) network_ = std::make_unique<Network>();
        transfer->begin(network_->handle);
    }
    transfers_.push_back(std::move(transfer));
}

std::shared_ptr<const std::optional<HttpResponse>> Http::send(HttpRequest request) {
    auto reply = std::make_shared<std::optional<HttpResponse>>();
    // The callback holds its own share of the reply, so the caller may drop the returned pointer
    // before the answer comes.
    send(std::move(request), [reply](const HttpResponse& response) { *reply = response; });
    return reply;
}

void Http::poll() {
    if (!busy()) return;
    if (network_) network_->poll();
    // Taken out first, since whoever is answered may ask again.
    std::vector<std::unique_ptr<Transfer>> finished;
    // Moving leaves null pointers in the list, which the erase below removes.
    for (auto& transfer : transfers_)
        if (transfer->finished) finished.push_back(std::move(transfer));
    std::erase(transfers_, nullptr);
    for (const auto& transfer : finished)
        if (transfer->done) guarded(this, "(answer)", [&] { transfer->done(transfer->response); });
}

}  // namespace engine
