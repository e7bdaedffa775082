// A player's place in the room: picture, name and medals over the figure that wears his choices.
#pragma once

#include "engine/interface.h"
#include "online/session/player_object.h"

class PlayerSpine;
class Portrait;

class OnlinePlayerShowUI : public engine::Behaviour {
public:
    engine::Ref<Portrait> portrait;
    engine::Ref<engine::Label> txtName, _txtScore;
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Ref<engine::Object> _editorImg, readyMark;

    /// Only one's own figure takes taps.
    void Show(const online::Card&, bool isOwn);

private:
    std::optional<online::Card> shown_;
};
BOOST_DESCRIBE_STRUCT(OnlinePlayerShowUI, (), (portrait, txtName, _txtScore, _playerSpine, _editorImg, readyMark))
