// The names of the players who thought of a weapon, running through a small window under its card.
#pragma once

#include "engine/interface/label.h"

class DiscordNameItem : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtName;  // has its pivot on its left edge

    /// After the label has been hung on the card. The names are parted by "|".
    void OnShow(std::string discordName);
    void OnHide();
};
BOOST_DESCRIBE_STRUCT(DiscordNameItem, (), (_txtName, OnShow, OnHide))
