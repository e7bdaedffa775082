// Fetches the daily notice, which the notice board reads from the preference store.
#pragma once

#include <string>

class NoticeClient {
public:
    static constexpr const char* textKey = "notice.text";

    NoticeClient();

    /// Stores the notice when it arrives, and the empty text when the fetch fails.
    void fetch() const;

    /// From the start scene's custom entry "NoticeService". Without one, every fetch fails without asking anybody.
    std::string address;
};
