// References that notice when their target is destroyed.
#pragma once

#include <concepts>
#include <cstddef>
#include <utility>

namespace engine {

/// Whatever a Ref can hold and whatever can own a listener or a delayed call: objects, components, managers.
class Thing {
public:
    Thing() = default;
    Thing(const Thing&) = delete;
    Thing& operator=(const Thing&) = delete;
    virtual ~Thing();

    /// Destroyed; its memory lasts until the end of the step or frame.
    bool gone() const { return gone_; }

protected:
    void markGone() { gone_ = true; }

private:
    friend class AnyRef;
    friend class Cloner;
    struct Life {
        Thing* thing;
        int holders;
    };
    static void release(Life*);

    Life* life_ = nullptr;
    unsigned cloneNumber_ = 0;  // its place in the tree that is being copied
    bool gone_ = false;
};

/// What all Refs share, whatever they point at.
class AnyRef {
public:
    AnyRef() = default;
    explicit AnyRef(Thing*);
    AnyRef(const AnyRef& other) : life_(other.life_) {
        if (life_) ++life_->holders;
    }
    AnyRef(AnyRef&& other) noexcept : life_(std::exchange(other.life_, nullptr)) {}
    AnyRef& operator=(AnyRef other) noexcept {
        std::swap(life_, other.life_);
        return *this;
    }
    ~AnyRef() {
        if (life_) Thing::release(life_);
    }

    Thing* thing() const { return life_ && life_->thing && !life_->thing->gone_ ? life_->thing : nullptr; }
    /// It had a target, and that was destroyed.
    bool lost() const { return life_ && !thing(); }

protected:
    Thing* reach() const {
        if (!life_ || !life_->thing) failAsNone();
        return life_->thing;
    }

private:
    [[noreturn]] static void failAsNone();
    Thing::Life* life_ = nullptr;
};

/// Stands wherever a T* would, and reads as none from the moment that its target is destroyed.
/// `->` works until the memory goes; after that, or on none, it ends the running hook, which is logged.
template <class T>
class Ref : public AnyRef {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : AnyRef(target) {}
    template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other) : AnyRef(other) {}

    T* get() const { return static_cast<T*>(thing()); }
    operator T*() const { return get(); }
    T* operator->() const { return static_cast<T*>(reach()); }
    T& operator*() const { return *static_cast<T*>(reach()); }
};

}  // namespace engine
