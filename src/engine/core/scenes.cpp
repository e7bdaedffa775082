/*
 * Holds two object trees, the current scene and what outlasts it, and replaces the first on
 * request. A request is only noted in asked_; switchIfAsked later loads the template, destroys the
 * old tree, clones the original and shows the copy. Loading in stages ends in the same request.
 */
#include "engine/core/scenes.h"

#include "engine/core/device.h"
#include "engine/core/inner/cloner.h"
#include "engine/core/inner/showing.h"

namespace engine {
namespace {

constexpr float halfRead = 0.45f, readyToActivate = 0.9f;

Template templateOf(const std::string& scene) { return "Scenes/" + scene; }

// Depth first; an inactive object hides everything below it from the search.
Object* firstActiveNamed(const Object& above, std::string_view name) {
    for (Object* const child : above.children()) {
        if (!child->active()) continue;
        if (child->name == name) return child;
        if (Object* const found = firstActiveNamed(*child, name)) return found;
    }
    return nullptr;
}

/// Takes away what last hooks have left behind. Hidden, so that whatever comes now has no hooks to leave still more.
void emptyForGood(Object& root) {
    root.setActive(false);
    do {
        root.destroyChildren();
        the<Graveyard>().sweep();
    } while (!root.children().empty());
}

}  // namespace

Scenes::Scenes() : root_(emptyRoot("Scene")), kept_(emptyRoot("Kept")) {}
Scenes::~Scenes() = default;

std::unique_ptr<Object> Scenes::emptyRoot(std::string name) {
    std::unique_ptr<Object> root(new Object);
    root->name = std::move(name);
    root->inScene_ = true;
    return root;
}

void Scenes::loadNow(const std::string& name) {
    load(name);
    if (!device().busy()) device().settle();
}

void Scenes::beginLoading(const std::string& name, bool holdActivation) {
    loading_ = name;
    held_ = holdActivation;
    progress_ = 0;
}

// Successive calls take progress from 0 to 0.45 and then 0.9, reading the template on the second,
// so that the switch finds it already read. The comparisons are exact because the same constants
// were assigned.
void Scenes::advanceLoading() {
    if (progress_ == 0) {
        progress_ = halfRead;
    } else if (progress_ == halfRead) {
        the<Templates>().load(templateOf(loading_));
        progress_ = readyToActivate;
    } else if (progress_ == readyToActivate && !held_) {
        asked_ = loading_;
    }
}

void Scenes::switchIfAsked() {
    // Taking the name out first lets a listener ask for yet another scene, which the next round
    // builds.
    while (asked_) {
        const std::string name = *std::exchange(asked_, std::nullopt);
        progress_ = 1;
        const Object* const original = name.empty() ? nullptr : the<Templates>().load(templateOf(name));
        if (!name.empty() && !original) continue;

        destroyAll();
        onCleared();
        name_ = name;
        if (original) {
            std::unique_ptr<Object> made = Cloner::clone(const_cast<Object&>(*original));
            made->inScene_ = made->active_ = true;
            // What listeners of onCleared have put under the empty root moves into the new scene.
            // The list is copied because setParent changes it.
            for (Object* const early : std::vector(root_->children())) early->setParent(made.get());
            replaceRoot(std::move(made));
            Showing::show(*root_);
        }
        onLoaded();
    }
}

// The next root is in place before the old one is buried, so root_ is never null for code that
// runs meanwhile.
void Scenes::replaceRoot(std::unique_ptr<Object> next) { std::exchange(root_, std::move(next)).release()->bury(); }

void Scenes::destroyAll() {
    replaceRoot(emptyRoot("Scene"));
    the<Graveyard>().sweep();
    emptyForGood(*root_);
    root_->setActive(true);
}

void Scenes::close() {
    destroyAll();
    kept_->destroyChildren();
    the<Graveyard>().sweep();
    root_->setActive(false);
    do {  // a last hook may move something from the one to the other
        emptyForGood(*kept_);
        // The scene goes last in each round, so only kept_ can have gained something by then, and
        // it alone decides about another round.
        emptyForGood(*root_);
    } while (!kept_->children().empty());
}

Object* Scenes::find(std::string_view path) const {
    Object* const found = root_->find(path);
    return found ? found : kept_->find(path);
}

Object* Scenes::findActive(std::string_view name) const {
    Object* const found = firstActiveNamed(*root_, name);
    return found ? found : firstActiveNamed(*kept_, name);
}

}  // namespace engine
