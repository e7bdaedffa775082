// `the<net::Network>()` is the real one, unless a test provides another.
#include "engine/core/device.h"
#include "engine/network/line/udp_network.h"

static const engine::Provided<net::Network, net::UdpNetwork> provided;
