// Where online tickets won as a reward go. The online room fills this to let its screens know.
#pragma once

namespace meta {

struct Tickets {
    virtual ~Tickets() = default;
    /// The default adds them to the saved count, so that none is lost.
    virtual void AddTicket(int count);
};

}  // namespace meta
