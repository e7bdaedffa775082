// Machines in one process that listen and dial as on the real network, joined by lines in memory.
#pragma once

#include <deque>
#include <list>
#include <map>

#include "engine/network/line/memory_line.h"
#include "engine/network/line/network.h"

namespace net {

/// A port's number alone says who is meant; hosts are not looked at. It must outlive its ports.
class MemoryNetwork {
public:
    /// Its conditions and mishaps are those of the lines that it dials.
    class Machine final : public Network {
    public:
        Machine(MemoryNetwork& network, Conditions conditions, std::uint32_t address)
            : network_(network), conditions_(conditions), address_(address) {}

        std::shared_ptr<Stream> dial(const Endpoint&) override;
        std::unique_ptr<Port> listen(const Endpoint&, int places) override;

        void setConditions(Conditions);
        void stall(float seconds);
        void cut(float noticedAfter = 0);
        std::size_t bytesSent() const;
        int openLines() const;

    private:
        friend MemoryNetwork;
        void advance(float seconds);

        MemoryNetwork& network_;
        Conditions conditions_;
        std::uint32_t address_;
        std::vector<MemoryLine> lines_;
        std::size_t sentOnEndedLines_ = 0;
    };

    MemoryNetwork() = default;
    MemoryNetwork(const MemoryNetwork&) = delete;

    Machine& addMachine(Conditions = {});
    void advance(float seconds);

private:
    class Listener;

    std::list<Machine> machines_;
    std::map<std::uint16_t, Listener*> listeners_;
};

}  // namespace net
