// Scenes: templates under assets/Scenes, of which one stands at a time, and the objects that outlast them.
#pragma once

#include <optional>

#include "engine/core/object.h"

namespace engine {

/// `the<Scenes>()`
class Scenes {
public:
    Scenes();
    ~Scenes();

    /// Of the scene on screen; empty before the first one.
    const std::string& name() const { return name_; }
    Object& root() { return *root_; }
    /// Above all objects that survive a change of scene.
    Object& kept() { return *kept_; }
    void keep(Object& object) { object.setParent(kept_.get()); }

    /// Destroys the scene and builds another at the end of this step or frame, so that the caller can go on.
    /// A scene that is refused leaves the old one standing; the empty name gives an empty scene.
    void load(const std::string& name) { asked_ = name; }
    /// Between `load` and the end of that step or frame.
    bool aboutToSwitch() const { return asked_.has_value(); }
    /// `load` inside the call. For main(), tools and tests; never for hooks and listeners.
    void loadNow(const std::string& name);
    /// Loads over the next frames. `progress` stops at 0.9 until the activation is allowed.
    void beginLoading(const std::string& name, bool holdActivation = true);
    void allowActivation() { held_ = false; }
    /// From 0; 1 when nothing is being loaded.
    float progress() const { return progress_; }

    /// By its path from the top, hidden or not: "Canvas/Router".
    Object* find(std::string_view path) const;
    /// The first active object of this name, wherever it hangs.
    Object* findActive(std::string_view name) const;
    template <class T>
    std::vector<T*> findAll(Among among = Among::active) const {
        std::vector<T*> all = root_->allBelow<T>(among);
        for (T* const one : kept_->allBelow<T>(among)) all.push_back(one);
        return all;
    }
    template <class T>
    T* findFirst(Among among = Among::active) const {
        T* const found = root_->below<T>(among);
        return found ? found : kept_->below<T>(among);
    }

    Event<> onCleared;  // the old scene's objects are freed, the new ones not yet made
    Event<> onLoaded;

private:
    friend class Device;
    void advanceLoading();
    void switchIfAsked();
    void destroyAll();
    void close();
    void replaceRoot(std::unique_ptr<Object>);
    static std::unique_ptr<Object> emptyRoot(std::string name);

    std::unique_ptr<Object> root_, kept_;
    std::string name_, loading_;
    std::optional<std::string> asked_;
    float progress_ = 1;
    bool held_ = false;
};

}  // namespace engine
