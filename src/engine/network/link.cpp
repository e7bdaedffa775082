/*
 * Gathers outgoing calls into messages by lane, and takes apart and runs what the other device
 * sent. While a line is open, the device's receive event drives `receive` and its send event
 * drives `flush`. A call run by `takeEntry` may itself post, switch scenes or close the link, so
 * `receive` checks its state again before each entry. The round's number at the head of a message
 * tells current calls from late ones.
 */
#include "engine/network/link.h"

#include <cassert>

#include "engine/core/device.h"
#include "engine/core/scenes.h"
#include "engine/network/networked.h"
#include "engine/network/pose_sync.h"

namespace engine {

Link::Link() = default;
Link::~Link() = default;

void Link::open(std::shared_ptr<net::Stream> line, Rule rule, int seat) {
    assert(line && (seat == 0 || seat == 1));
    close();
    line_ = std::move(line);
    rule_ = rule;
    seat_ = seat;
    device().sharedTimeScale = 1;
    poses_ = std::make_unique<PoseSync>(*this);  // before this listens, so that they leave in their own step
    device().onReceive.add(this, &Link::receive);
    device().onSend.add(this, &Link::flush);
}

// Flushing comes first, as it needs the line that is let go next. Without a line there is nothing
// to undo, so `open` can call this every time.
void Link::close() {
    if (!line_) return;
    flush();
    line_.reset();
    poses_.reset();
    seat_ = round_ = 0;
    lost_ = false;
    unread_ = wire::Reader({});
    device().sharedTimeScale.reset();
    device().onReceive.remove(this);
    device().onSend.remove(this);
}

void Link::enterRound(std::uint8_t round) {
    if (!line_ || round == round_) return;
    // A message bears one round number, so what waits must leave under the old one before `round_`
    // changes.
    for (const net::Lane lane : {net::Lane::sure, net::Lane::quick}) send(lane);
    round_ = round;
    poses_->forget();
}

void Link::post(net::Lane lane, std::span<const std::uint8_t> entry) {
    // One byte goes to the round's number: an entry of `longestMessage` - 1 bytes just fits an
    // otherwise empty message.
    if (entry.size() >= net::longestMessage) throw std::logic_error("a call is too long for the line");
    net::Bytes& message = outgoing_[std::size_t(lane)];
    if (message.size() + entry.size() > net::longestMessage) send(lane);
    assert(isOpen() && "it would be sent on the next line");
    if (message.empty()) message.push_back(round_);
    message.insert(message.end(), entry.begin(), entry.end());
    if (lane == net::Lane::sure) said_ += entry.size();
}

void Link::send(net::Lane lane) {
    net::Bytes& message = outgoing_[std::size_t(lane)];
    if (!message.empty()) line_->send(lane, message);
    message.clear();
}

void Link::flush() {
    for (const net::Lane lane : {net::Lane::sure, net::Lane::quick}) send(lane);
    line_->flush();
}

void Link::receive() {
    // Any call, and the line's own listeners, may close the link or open it anew.
    const std::shared_ptr<net::Stream> line = line_;
    line->turn();
    // A coming scene switch stops this between two entries; what is left stays in `unread_` and is
    // taken first in a later step.
    while (line_ == line && !the<Scenes>().aboutToSwitch()) {
        try {
            if (!unread_.atEnd()) {
                takeEntry(unread_);
                continue;
            }
            std::optional<net::Message> message = line->receive();
            if (!message) break;
            arrived_ = std::move(message->bytes);
            unread_ = wire::Reader(arrived_);
            unread_.read(arrivedRound_);
            arrivedLane_ = message->lane;
            // Only the sure lane moves the guest to another round, so a late message on the quick
            // lane cannot turn it back.
            if (seat_ != 0 && arrivedLane_ == net::Lane::sure) enterRound(arrivedRound_);
        } catch (const wire::Damaged& damage) {
            logWarning(std::string("The rest of a message was dropped: ") + damage.what());
            unread_ = wire::Reader({});
        }
    }
    if (line_ == line && !line->isOpen() && !the<Scenes>().aboutToSwitch() && !std::exchange(lost_, true)) onLost();
}

void Link::takeEntry(wire::Reader& message) {
    const auto address = message.next<std::uint8_t>();
    if (address == PoseSync::entryMark) {
        const auto poses = message.take(message.next<unsigned>());
        if (arrivedRound_ == round_) poses_->take(poses);
        return;
    }
    const Group* const group = groupAt(address);
    const auto memberNumber = message.next<unsigned>(), callNumber = message.next<unsigned>();
    // The entry is read whole before it may be dropped, so that the reader stands at the next one.
    wire::Reader arguments(message.take(message.next<unsigned>()));

    // No fault of the sender's: it is late, or this device has left the fight.
    if (!group || (arrivedRound_ != round_ && !group->address().outlastsRounds())) return;
    if (memberNumber >= group->members().size()) throw wire::Damaged("no such member");
    Networked* const member = group->members()[memberNumber];
    if (!member) return;

    const auto& calls = wire::Call::allOf(*member);
    if (callNumber >= calls.size()) throw wire::Damaged("no such call");
    const wire::Call& call = *calls[callNumber];
    // An asked call must reach the device that decides, a shown one the device that does not.
    if ((call.kind == wire::Call::asked) != group->decides()) throw wire::Damaged("not the sender's to call");
    if (call.lane != arrivedLane_) throw wire::Damaged("a call on the wrong lane");

    const double now = device().time(Clock::real);
    if (!answers_.has(now)) throw wire::Damaged("more calls than a fight needs");
    // What a call costs is known only once it has run: if `said_` goes from 400 to 700, 300 is
    // charged below.
    const std::size_t saidBefore = said_;
    guarded(member, "(a call from the other device)", [&] {
        try {
            call.run(*member, arguments, {.seat = 1 - seat_, .here = false});
        } catch (const wire::Damaged& damage) {
            logWarning("A call to " + member->object->name + " was dropped: " + damage.what());
        }
    });
    answers_.charge(now, double(said_ - saidBefore));
}

}  // namespace engine
