// This device's tie to the other one: says who decides what, and carries the calls of all groups over one line.
// A message is the round's number and any count of calls: address, member, call's number, length, arguments.
// A step's poses are one more such entry.
#pragma once

#include "engine/network/group.h"
#include "engine/network/line/allowance.h"
#include "engine/network/wire.h"

namespace engine {

class PoseSync;

/// `the<Link>()`
class Link : public Thing {
public:
    enum class Rule {
        hostDecides,   // the LAN: seat 0 decides everything
        ownersDecide,  // online: each player his fighter and weapon, seat 0 the rest
    };

    Link();
    ~Link() override;

    /// From here on the line is turned, read and flushed with the device, and no screen stops time.
    void open(std::shared_ptr<net::Stream>, Rule, int seat);
    /// Sends what is waiting and lets go of the line; whoever made that closes it.
    void close();
    /// From `open` to `close`. A lost line does not end it, or the guest would begin to decide the host's fight.
    bool isOpen() const { return line_ != nullptr; }
    /// Once, when the line has ended and all that had arrived is dealt with.
    Event<> onLost;

    Rule rule() const { return rule_; }
    /// 0 alone.
    int seat() const { return seat_; }
    /// There and back, in seconds.
    float roundTrip() const { return line_ ? line_->roundTrip() : 0; }
    bool decides(Address address) const { return !isOpen() || deciderOf(address) == seat_; }

    /// For seat 0, before it shows a round's beginning. What the other sent in the last round is dropped from now on.
    void nextRound() { enterRound(round_ + 1); }

    const std::array<Ref<Group>, Address::count>& groups() const { return groups_; }
    Group* groupAt(std::uint8_t address) const { return address < groups_.size() ? groups_[address].get() : nullptr; }
    /// Adds an entry to this step's message on that lane.
    void post(net::Lane, std::span<const std::uint8_t> entry);

private:
    friend class Group;

    int deciderOf(Address address) const { return rule_ == Rule::hostDecides ? 0 : address.index; }
    void enterRound(std::uint8_t);
    void receive();
    void takeEntry(wire::Reader&);
    void send(net::Lane);
    void flush();

    std::shared_ptr<net::Stream> line_;
    std::unique_ptr<PoseSync> poses_;
    Rule rule_ = Rule::hostDecides;
    int seat_ = 0;
    std::uint8_t round_ = 0;
    bool lost_ = false;
    std::array<Ref<Group>, Address::count> groups_;
    std::array<net::Bytes, 2> outgoing_;  // by lane

    // Bytes on the sure lane that the other's calls may make this device say. A hub cuts whoever says too much, and a
    // changed game would have that done to an honest one.
    net::Allowance answers_{/*a second*/ 1'000, /*at once*/ 10'000};
    std::size_t said_ = 0;

    // The message that is being read. A call in it may have the rest wait for a scene.
    net::Bytes arrived_;
    wire::Reader unread_{{}};
    net::Lane arrivedLane_{};
    std::uint8_t arrivedRound_ = 0;
};

}  // namespace engine
