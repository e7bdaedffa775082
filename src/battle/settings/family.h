// The three ways in which a fight is played. Fighters and weapons have a variant of their template for each.
#pragma once

#include <boost/describe/enum.hpp>

enum class Family { Local, Lan, Online };
BOOST_DESCRIBE_ENUM(Family, Local, Lan, Online)

/// By this device's link.
Family currentFamily();
