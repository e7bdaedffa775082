// A small web server on this machine, for tests of what the game asks of real ones.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <functional>
#include <mutex>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

#include "engine/services/format.h"
#include "engine/services/http.h"
#include "engine/services/parse.h"

// Accepts connections on a thread of its own and serves them one after another: each request is
// read whole, logged, passed to the handler, and answered or left hanging. A test points the game
// at url(), lets finishRequests pump the client, and then looks at requests(). The log is shared
// between both threads and guarded by the mutex; the handler runs on the server's thread, so what
// it shares with the test needs its own protection.
class HttpServer {
public:
    struct Request {
        std::string method, path, body;
        std::string head;  // all that came before the body

        std::string header(const std::string& name) const {
            for (const std::string& line : engine::split(head, '\n')) {
                // The name must match in case. Splitting at the line feed leaves a carriage return
                // at the end, which the trimming takes off: "Content-Length: 12" gives "12".
                if (line.starts_with(name + ":")) return std::string(engine::trimmed(line.substr(name.size() + 1)));
            }
            return {};
        }
    };
    struct Reply {
        int status = 200;
        std::string body = {};
        bool never = false;  // the connection stays open and silent
    };
    /// Runs on the server's thread.
    using Handler = std::function<Reply(const Request&)>;

    explicit HttpServer(Handler handler) : handler_(std::move(handler)), listener_(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        auto* plain = reinterpret_cast<sockaddr*>(&address);
        // The port is still zero here, so the system picks a free one and getsockname writes it
        // back into the address. Each call returns 0 on success, so the first failure ends the
        // chain.
        if (bind(listener_, plain, size) || listen(listener_, SOMAXCONN) || getsockname(listener_, plain, &size)) {
            throw std::runtime_error("The test server cannot listen");
        }
        port_ = ntohs(address.sin_port);
        thread_ = std::thread([this] { serve(); });
    }

    ~HttpServer() {
        // Wakes the thread out of its blocking accept, which then fails and ends the loop; without
        // this the join would wait forever. The listener is closed only after the join, while
        // nobody uses its number any more.
        shutdown(listener_, SHUT_RDWR);
        thread_.join();
        close(listener_);
        for (const int connection : silent_) close(connection);
    }

    std::string url(const std::string& path = "") const {
        return engine::format("http://127.0.0.1:{0}{1}", port_, path);
    }

    std::vector<Request> requests() const {
        const std::lock_guard lock(mutex_);
        return requests_;
    }

private:
    void serve() {
        for (int connection; (connection = accept(listener_, nullptr, nullptr)) >= 0;) {
            const Request request = read(connection);
            {
                // Held only for the logging, so a handler may itself call requests() without a
                // deadlock.
                const std::lock_guard lock(mutex_);
                requests_.push_back(request);
            }
            const Reply reply = handler_(request);
            if (reply.never) {
                // Kept so that the destructor can close it; until then the client waits for an
                // answer.
                silent_.push_back(connection);
                continue;
            }
            const std::string text =
                engine::format("HTTP/1.1 {0} -\r\nContent-Length: {1}\r\nConnection: close\r\n\r\n{2}", reply.status,
                               reply.body.size(), reply.body);
            // Without MSG_NOSIGNAL, a client that has already hung up could end the whole test
            // program with SIGPIPE.
            send(connection, text.data(), text.size(), MSG_NOSIGNAL);
            close(connection);
        }
    }

    static Request read(int connection) {
        std::string head;
        // Reads byte by byte so as to stop right at the blank line and leave the body in the
        // socket.
        for (char sign = 0; !head.ends_with("\r\n\r\n") && recv(connection, &sign, 1, 0) == 1;) head += sign;
        std::vector<std::string> words = engine::split(head, ' ');
        // Makes both words exist even if the client closed without sending anything.
        words.resize(2);
        Request request{words[0], words[1], "", head};
        // Without a usable length the body stays empty, and nothing more is read.
        request.body.resize(engine::parseInt(request.header("Content-Length")).value_or(0));
        if (!request.body.empty()) recv(connection, request.body.data(), request.body.size(), MSG_WAITALL);
        return request;
    }

    Handler handler_;
    int listener_;
    int port_ = 0;
    std::vector<int> silent_;
    mutable std::mutex mutex_;
    std::vector<Request> requests_;
    std::thread thread_;
};

/// Hands out the current device's answers as they come, without letting game time pass. False if some are still
/// missing after ten seconds.
inline bool finishRequests() {
    using namespace std::chrono_literals;
    engine::Http& http = engine::the<engine::Http>();
    // Real time, because the answers travel over real sockets while the game's clock stands still.
    const auto deadline = std::chrono::steady_clock::now() + 10s;
    while (http.busy() && std::chrono::steady_clock::now() < deadline) {
        http.poll();
        std::this_thread::sleep_for(1ms);
    }
    return !http.busy();
}
