// Plain objects that are lent and taken back instead of being made anew. The pool owns them all.
#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "engine/core/log.h"

namespace Common {

template <class T>
class ObjectPool {
public:
    using Action = std::function<void(T&)>;

    explicit ObjectPool(Action onGet = {}, Action onRelease = {})
        : onGet_(std::move(onGet)), onRelease_(std::move(onRelease)) {}

    /// The one that came back last, or else a new one.
    T& Get() {
        if (free_.empty()) free_.push_back(&all_.emplace_back());
        T& lent = *free_.back();
        free_.pop_back();
        if (onGet_) onGet_(lent);
        return lent;
    }

    void Release(T& returned) {
        if (!free_.empty() && free_.back() == &returned)
            engine::logError("Trying to release obj that is already released to pool");
        else free_.push_back(&returned);
        if (onRelease_) onRelease_(returned);
    }

    /// How many it has ever made.
    int countAll() const { return int(all_.size()); }

private:
    Action onGet_;
    Action onRelease_;
    std::deque<T> all_;
    std::vector<T*> free_;
};

}  // namespace Common
