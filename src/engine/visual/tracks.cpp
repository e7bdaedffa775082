/*
 * Turns tracks written in JSON into functions that each set one property or field for a given
 * time. `Tracks::readFrom` brings each track into the form of timed keys and notes the latest
 * time; `Tracks::bind` then follows each target from an object and lets a `Binder` choose the
 * function by what it finds there. Numbers, points and colours glide from key to key, while
 * everything else changes in steps. The functions own copies of their keys and do nothing once
 * their target is gone.
 */
#include "engine/visual/tracks.h"

#include "engine/core/type.h"

namespace engine {
namespace {

float timeOf(const Json& key) { return float(key.items()[0].number()); }
const Json& valueOf(const Json& key) { return key.items()[1]; }

/// [[time, value], ...], also for one plain value.
Json asKeys(const Json& track) {
    // Only a list whose first item is itself a list counts as keys. So the point [1, 2] is a plain
    // value and becomes [[0, [1, 2]]].
    if (!track.isList() || track.items().empty() || !track.items().front().isList()) {
        Json key, keys;
        key.push(0);
        key.push(track);
        keys.push(key);
        return keys;
    }
    // Starting from 0 refuses negative times. Equal times pass and make a jump: in [[0, 1], [1,
    // 5], [1, 9]] the value nears 5 and is 9 from time 1 on.
    float before = 0;
    for (const Json& key : track.items()) {
        if (key.items().size() != 2 || timeOf(key) < before) key.refuse("[time, value], with rising times");
        before = timeOf(key);
    }
    return track;
}

/// The last key that is not later than `time`; before all of them, the first.
std::size_t keyAt(const std::vector<float>& times, float time) {
    // With times 0, 1 and 3, a time of 2 gives index 1; a time of -1 would give index -1, which is
    // raised to 0.
    return std::size_t(std::max<std::ptrdiff_t>(std::ranges::upper_bound(times, time) - times.begin() - 1, 0));
}

/// Makes the drive of one track, once it is known what that track writes.
class Binder {
public:
    Binder(const Json& keys, bool smooth) : keys_(keys), smooth_(smooth) {
        for (const Json& key : keys.items()) times_.push_back(timeOf(key));
    }

    /// None where the object has no such property.
    Drive toPose(Object& object, std::string_view property) const {
        if (property == "angle") return gliding<float>(object, [&object](float angle) { object.setLocalAngle(angle); });
        if (property == "at") return gliding<Vec2>(object, [&object](Vec2 at) { object.setLocalPosition(at); });
        if (property == "scale") return gliding<Vec2>(object, [&object](Vec2 scale) { object.setScale(scale); });
        if (property == "tilt") return gliding<Vec2>(object, [&object](Vec2 tilt) { object.setTilt(tilt); });
        if (property == "x")
            return gliding<float>(object, [&object](float x) {
                // The other axis is read at the moment of writing, so tracks for `x` and `y` of
                // one object do not undo each other.
                object.setLocalPosition({x, object.localPosition().y});
            });
        if (property == "y")
            return gliding<float>(object, [&object](float y) {
                object.setLocalPosition({object.localPosition().x, y});
            });
        if (property == "active") return switching(object, [&object](bool active) { object.setActive(active); });
        return {};
    }

    /// `name` is "field" or "field.part". None where the component has no such field.
    Drive toField(Component& component, std::string_view name) const {
        if (name == "on") return switching(component, [&component](bool on) { component.setOn(on); });
        const std::size_t dot = name.find('.');
        const Field* const field = component.type().field(name.substr(0, dot));
        if (!field) return {};
        Vec2* const point = field->as<Vec2>(component);
        Colour* const colour = field->as<Colour>(component);
        if (dot != name.npos) {
            const std::string_view part = name.substr(dot + 1);
            // Only `x` and `y` of a point and `a` of a colour can be driven alone; any other part
            // gives an empty drive, which `bind` reports.
            if (point && (part == "x" || part == "y")) return writing(component, part == "x" ? point->x : point->y);
            return colour && part == "a" ? writing(component, colour->a) : Drive{};
        }
        if (point) return writing(component, *point);
        if (colour) return writing(component, *colour);
        if (float* const number = field->as<float>(component)) return writing(component, *number);

        // Tried on a component of no account, so that a wrong value is found now and not in the middle of the clip.
        const std::unique_ptr<Component> trial(component.type().make());
        const auto write = [field](Component& to, const Json& value) {
            Reader reader(true);
            field->kind->read(value, field->in(to), reader);
        };
        for (const Json& key : keys_.items()) write(*trial, valueOf(key));
        return stepping(component, [&component, write](const Json& value) {
            write(component, value);
            component.fieldsChanged();
        });
    }

private:
    template <class V, class Set>
    Drive gliding(Thing& target, Set set) const {
        std::vector<V> values;
        // Converted now, so that a value of the wrong form fails while binding and not while the
        // clip runs.
        for (const Json& key : keys_.items()) values.push_back(fromJson<V>(valueOf(key)));
        return [target = AnyRef(&target), set, values, times = times_, smooth = smooth_](float time) {
            if (!target.thing()) return;
            const std::size_t key = keyAt(times, time);
            // After the last key its value stays, and before the first key the first value holds.
            // Past this line the next key is later than `time`, so the division below is never by
            // zero.
            if (key + 1 == times.size() || time <= times[key]) return set(values[key]);
            // Between keys at 1 and 3, time 1.5 gives 0.25, which smoothing turns into 0.15625:
            // slow at both ends.
            const float share = (time - times[key]) / (times[key + 1] - times[key]);
            set(mix(values[key], values[key + 1], smooth ? share * share * (3 - 2 * share) : share));
        };
    }

    template <class V>
    Drive writing(Component& component, V& place) const {
        return gliding<V>(component, [&component, &place](V value) {
            place = value;
            component.fieldsChanged();
        });
    }

    /// Writes only when another key is reached, so that in between the game may have its own way.
    template <class Set>
    Drive stepping(Thing& target, Set set) const {
        // `SIZE_MAX` is no key, so the first call writes whatever key it finds. Going back to an
        // earlier key, as when time starts again, writes too.
        return [target = AnyRef(&target), set, keys = keys_, times = times_, written = SIZE_MAX](float time) mutable {
            const std::size_t key = keyAt(times, time);
            if (target.thing() && std::exchange(written, key) != key) set(valueOf(keys.items()[key]));
        };
    }

    template <class Set>
    Drive switching(Thing& target, Set set) const {
        for (const Json& key : keys_.items())
            if (!valueOf(key).isBool()) valueOf(key).refuse("true or false");
        return stepping(target, [set](const Json& value) { set(value.boolean()); });
    }

    const Json& keys_;
    bool smooth_;
    std::vector<float> times_;
};

// Without a colon the last dot parts path from property, as in "door.angle". In
// "door:Sprite.size.x" the type is tried as "Sprite", then as "Sprite.size", until a component
// fits; that one decides, even if it lacks the field.
Drive driveFor(Object& from, std::string_view target, const Binder& binder) {
    const std::size_t colon = target.find(':');
    const std::size_t pathEnd = colon != target.npos ? colon : target.rfind('.');
    Object* const object = pathEnd != target.npos ? from.find(target.substr(0, pathEnd)) : nullptr;
    if (!object) return {};
    const std::string_view rest = target.substr(pathEnd + 1);
    if (colon == target.npos) return binder.toPose(*object, rest);
    // The name of a type may hold dots itself.
    for (std::size_t dot = rest.find('.'); dot != rest.npos; dot = rest.find('.', dot + 1))
        for (Component* const component : object->components())
            if (component->type().isA(rest.substr(0, dot))) return binder.toField(*component, rest.substr(dot + 1));
    return {};
}

}  // namespace

void Tracks::readFrom(const Json& json, Reader&) {
    Json tracks = Json::object();
    length_ = 0;
    for (const auto& [target, track] : json.members()) {
        Json keys = asKeys(track);
        // The times within a track never fall, so its last key has the latest.
        length_ = std::max(length_, timeOf(keys.items().back()));
        tracks.set(target, std::move(keys));
    }
    tracks_ = std::make_shared<const Json>(std::move(tracks));
}

std::vector<Drive> Tracks::bind(Object& from, bool smooth, std::vector<std::string>& problems) const {
    std::vector<Drive> drives;
    if (!tracks_) return drives;
    for (const auto& [target, keys] : tracks_->members()) {
        // Caught for each track on its own: a bad one becomes a line in `problems`, and the others
        // still get their drives.
        try {
            if (Drive drive = driveFor(from, target, Binder(keys, smooth))) drives.push_back(std::move(drive));
            else problems.push_back("the track \"" + target + "\" leads to no property or field");
        } catch (const JsonError& error) {
            problems.push_back("the track \"" + target + "\", line " + std::to_string(error.line) + ": " +
                               error.what());
        }
    }
    return drives;
}

}  // namespace engine
