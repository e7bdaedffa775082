// Copies a tree of objects, be it a sleeping template or alive.
#pragma once

#include "engine/core/type.h"

namespace engine {

/// Copies the described fields. References into the tree lead into the copy; those out of it stay as they are.
class Cloner final : LinkVisitor {
public:
    /// The copy has no parent, and no hook has run on it.
    static std::unique_ptr<Object> clone(Object& original);

private:
    struct Pair {
        Thing *original, *copy;
    };

    Object* copyTree(Object& original);
    void pair(Thing& original, Thing& copy);
    void redirect(AnyRef&) const;
    void visit(AnyRef& ref, Reader::Fit) override { redirect(ref); }
    void visit(Listeners::Listener& listener) override { redirect(listener.owner); }

    std::vector<Pair> pairs_;
    std::vector<Component*> components_;
};

/// Shows the visitor every reference and binding in the component's described fields.
void visitLinks(Component&, LinkVisitor&);

}  // namespace engine
