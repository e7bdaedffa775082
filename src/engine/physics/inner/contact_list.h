// The engine's own list of touching colliders: filled while a step is solved, compared and told afterwards.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <map>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/physics/inner/meeting.h"

class b2Contact;

namespace engine::physics {

class Shape;

class ContactList {
public:
    // While a step is solved. Nothing is told from here.
    void solverBegan(b2Contact& contact);
    void solverEnded(b2Contact& contact);
    /// A touch that the solver does not see; `lasts` if it is still there at the end of the step.
    void overlapped(Shape& first, Shape& second, Meeting meeting, bool lasts);

    /// Ends, then begins, then stays.
    void report();
    /// Ends the contacts of a collider or a body that is about to leave, and tells both sides.
    void endAllOf(const Component& leaving);
    void forget(const Shape& shape);

    std::vector<Collider*> touching(const Shape& shape) const;

private:
    using Key = std::pair<std::uint32_t, std::uint32_t>;
    enum class Phase { Begin, Stay, End };

    struct Pair {
        std::array<Shape*, 2> shapes{};  // by number
        int solverTouches = 0;
        bool overlaps = false;
        bool met = false;  // at any time in this step
        Meeting meeting;

        // As its begin was told; the end goes the same way.
        bool told = false;
        bool asTrigger = false;
        std::array<Body*, 2> bodies{};

        bool touches() const { return solverTouches > 0 || overlaps; }
        bool isTrigger() const;
        bool changedItsNature() const;
        int rank() const;
    };

    /// One side of a report, on its way to one behaviour.
    struct Delivery {
        Behaviour* receiver;
        int showing;  // a receiver that was hidden and shown again meanwhile is not the one that was meant
        Phase phase;
        bool asTrigger;
        Collider* own;
        Collider* other;
        Body* otherBody;
        Meeting meeting;
    };

    /// Fighters before scenery.
    struct Turn {
        int rank;
        Key key;
        friend auto operator<=>(const Turn&, const Turn&) = default;
    };

    static Key keyOf(const Shape& first, const Shape& second);
    Pair& note(Shape& first, Shape& second, const Meeting& meeting);
    void takeTurns(Phase phase, std::vector<Turn>& turns);
    void tell(Phase phase, Pair& pair);
    void address(const Object& object, const Delivery& delivery);
    void deliver();

    std::map<Key, Pair> pairs_;
    std::deque<Delivery> underWay_;
    std::vector<Turn> ends_, begins_, stays_;
};

}  // namespace engine::physics
