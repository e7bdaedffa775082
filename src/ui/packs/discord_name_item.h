// The names of those who thought up a weapon, running across its card.
#pragma once

#include "engine/interface/label.h"

class DiscordNameItem : public engine::Behaviour {
public:
    engine::Ref<engine::Label> label;

    /// The names are parted by "|".
    void OnShow(const std::string& discordName);
    void OnHide();
};
BOOST_DESCRIBE_STRUCT(DiscordNameItem, (), (label))
