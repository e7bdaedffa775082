/*
 * Plays an object's effects through the shared Sound and keeps the voice ids that come back, one
 * for the main sound and a list for the extra ones, so that stop() can end them all.
 */
#include "engine/sound/sound_source.h"

#include "engine/core.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound.h"
#include "engine/visual/camera.h"

namespace engine {

static const Registered<SoundSource> registered("SoundSource");

float sideOnScreen(Vec2 place) {
    const Area view = Camera::view();
    // In a view 20 wide around x = 5, a place at x = 10 gives 2 * 5 / 20 = 0.5; from x = 15 on it
    // stays at 1.
    return std::clamp(2 * (place.x - view.middle().x) / view.size().x, -1.f, 1.f);
}

Manner SoundSource::manner(bool looping) const {
    return {.volume = volume, .pitch = pitch, .side = sideOnScreen(object->position()), .loop = looping};
}

void SoundSource::play() {
    stop();
    if (live()) main_ = the<Sound>().play(sound, manner(loop));
}

void SoundSource::playOnce(const std::string& effect) {
    if (!live()) return;
    if (others_.size() == Mixer::mostVoices) others_.erase(others_.begin());  // that one is over by now
    others_.push_back(the<Sound>().play(effect, manner(false)));
}

void SoundSource::stop() {
    if (main_) the<Sound>().stop(std::exchange(main_, 0));
    for (const VoiceId voice : std::exchange(others_, {})) the<Sound>().stop(voice);
}

void SoundSource::enabled() {
    if (playOnShow) play();
}

void SoundSource::frame() {
    if (main_ && loop) the<Sound>().adjust(main_, manner(true));
}

}  // namespace engine
