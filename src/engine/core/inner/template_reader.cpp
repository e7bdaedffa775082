/*
 * Builds a tree of objects from a template's JSON text. An object starts empty or as a clone of
 * another template's root; its changes are applied next, then its other members set properties,
 * components and children. References and bindings met on the way are queued with the address they
 * must fill and resolved once the tree stands, because a path may lead to something further down
 * the text. Steps run inside attempt, which records a failure and lets the next step go on. Things
 * taken out of the tree stay alive in removed_, since queued links and pending changes may still
 * point into them.
 */
#include "engine/core/inner/template_reader.h"

#include <set>

#include "engine/core/inner/cloner.h"

namespace engine {
namespace {

constexpr int layerCount = 32;

/// "Arm/Hand" is an object, "Arm/Hand:Hinge#2" the second hinge on it.
Thing* lookUp(Object& from, std::string_view path) {
    const auto colon = path.find(':');
    // Without a colon, substr(0, npos) takes the whole path, and the object itself is the answer.
    Object* const object = from.find(path.substr(0, colon));
    if (!object || colon == path.npos) return object;

    const std::string_view rest = path.substr(colon + 1), type = rest.substr(0, rest.find('#'));
    // Counts down at each component whose type answers to the name: for "Hinge#2" the first match
    // leaves 1 and the second reaches 0. Without "#" the number is 1, so the first match wins.
    // "#0" finds nothing, as the count is already past 0 at the first match.
    int number = type.size() < rest.size() ? std::atoi(std::string(rest.substr(type.size() + 1)).c_str()) : 1;
    for (Component* const component : object->components())
        if (component->type().isA(type) && --number == 0) return component;
    return nullptr;
}

/// The thing itself if it fits; of an object, else the first component that does.
template <class F>
Thing* fitting(Thing& found, F fits) {
    if (fits(&found)) return &found;
    if (const auto* const object = dynamic_cast<Object*>(&found))
        for (Component* const component : object->components())
            if (fits(component)) return component;
    return nullptr;
}

const Type& typeNamed(const Json& name) {
    const Type* const type = Type::named(name.text());
    // refuse throws, so the line below is reached with a known type.
    if (!type) name.refuse("the name of a registered component");
    return *type;
}

std::string fieldNames(const Type& type) {
    std::string names = "type, on";
    for (const Field& field : type.fields) names.append(", ").append(field.name);
    return names + " (the fields of " + type.name + ")";
}

// Json keeps repeated members: find would see the last one, while a loop over members() would
// apply them all. Runs before anything is built and stops at the first repeat.
void refuseRepeatedKeys(const Json& json) {
    if (json.isList())
        for (const Json& item : json.items()) refuseRepeatedKeys(item);
    if (!json.isObject()) return;
    std::set<std::string_view> seen;
    for (const auto& [key, value] : json.members()) {
        if (!seen.insert(key).second) throw JsonError(value.line(), "\"" + key + "\" is given twice");
        refuseRepeatedKeys(value);
    }
}

/// "Path:Type.method(constant)"
struct Binding {
    explicit Binding(const Json& json) {
        const std::string& text = json.text();
        // The dot is sought backwards from the bracket, so one inside the constant does no harm:
        // "Arm/Hand:Hinge.turn(1.5)" has its dot at 14 and its bracket at 19, which gives the path
        // "Arm/Hand:Hinge" and the method "turn".
        const auto open = text.find('('), dot = text.rfind('.', open);
        if (dot == text.npos || (open != text.npos && !text.ends_with(')')))
            json.refuse("\"path:Type.method(constant)\"");
        path = text.substr(0, dot);
        // With no bracket, open is npos and the length becomes huge; substr then stops at the end
        // of the text.
        method = text.substr(dot + 1, open - dot - 1);
        // Both "A.go" and "A.go()" leave the constant as it was default-made.
        if (open == text.npos || open + 2 == text.size()) return;

        // Text that is no JSON turns into null here, so it meets the same refusal as a null, a
        // list or an object.
        const Json value = Json::tryParse(text.substr(open + 1, text.size() - open - 2)).value_or(Json());
        if (value.isBool()) constant = value.boolean();
        else if (value.isWhole()) constant = int(value.whole());
        else if (value.isNumber()) constant = float(value.number());
        else if (value.isText()) constant = value.text();
        else json.refuse("a number, true, false or a quoted text in the brackets");
    }

    std::string path, method;
    Argument constant;
};

/// Leads the links to a component to the one that has taken its place.
struct Successor final : LinkVisitor {
    Successor(Component& old, Component& heir, const Json& where) : old(old), heir(heir), where(where) {}

    void visit(AnyRef& ref, Reader::Fit fit) override {
        if (ref.thing() != &old) return;
        // The holder's own test is put to the heir before the reference is moved, so a heir of an
        // unsuitable class ends in an error.
        if (!fit(&heir)) where.refuse("a class that fits the references to " + old.type().name);
        ref = AnyRef(&heir);
    }
    void visit(Listeners::Listener& listener) override {
        if (listener.owner.thing() != &old) return;
        // The listener's method belongs to the old component's type. Its namesake must come from
        // the heir's type, since the two classes need not share it.
        const Method* const method = heir.type().method(listener.method->name);
        if (!method) where.refuse(std::string("a class with the method ") + listener.method->name);
        listener.method = method;
        listener.owner = AnyRef(&heir);
    }

    Component &old, &heir;
    const Json& where;
};

}  // namespace

template <class F>
void TemplateReader::attempt(int line, F step) {
    try {
        step();
    } catch (const JsonError& error) {
        problems_.push_back(error.in(file_));
    } catch (const std::exception& error) {  // from a component's own code
        problems_.push_back(JsonError(line, error.what()).in(file_));
    }
}

std::unique_ptr<Object> TemplateReader::read(const std::string& text) {
    std::unique_ptr<Object> root;
    attempt(1, [&] {
        const Json json = Json::parse(text);
        refuseRepeatedKeys(json);
        root = begin(json);
        // Set before filling starts: replace walks the tree from root_, and each path that is not
        // relative starts there.
        root_ = root.get();
        fillObject(*root, json);
        for (const auto& [line, link] : links_) attempt(line, link);
    });
    // Problems that were in the caller's list beforehand count as well.
    return problems_.empty() ? std::move(root) : nullptr;
}

std::unique_ptr<Object> TemplateReader::begin(const Json& json) {
    const Json* const name = json.find("template");
    if (!name) return std::unique_ptr<Object>(new Object);

    const Templates::Entry& inner = templates_.entry(name->text());
    // Reached when a template leads back, directly or through others, to one that is still being
    // read and so has no finished tree to clone.
    if (inner.beingRead) name->refuse("a template that does not hold this one");
    // An entry without a root must have at least one problem, as front() needs a list that is not
    // empty.
    if (!inner.root)
        throw JsonError(name->line(), "the template " + name->dump() + " is refused: " + inner.problems.front());
    return Cloner::clone(*inner.root);
}

void TemplateReader::fillObject(Object& object, const Json& json) {
    // Changes come first: their paths mean the inner template as its own file has it.
    if (const Json* const changes = json.find("change"))
        attempt(changes->line(), [&] { applyChanges(object, *changes); });
    // Each member has an attempt of its own, so a bad "angle" does not keep "children" from being
    // read.
    for (const Json::Member& member : json.members())
        attempt(member.value.line(), [&] { setProperty(object, member); });
}

void TemplateReader::setProperty(Object& object, const Json::Member& member) {
    const auto& [key, value] = member;
    // begin has dealt with "template" and fillObject with "change"; a "note" is passed over.
    if (key == "template" || key == "change" || key == "note") return;
    // The qualified name is needed: inside the class, plain read would find the member function
    // and hide the free ones.
    if (key == "name") return engine::read(value, object.name, *this);
    if (key == "tag") return engine::read(value, object.tag, *this);
    if (key == "active") return engine::read(value, object.active_, *this);
    if (key == "at") return engine::read(value, object.position_, *this);
    if (key == "angle") return engine::read(value, object.angle_, *this);
    if (key == "scale") return engine::read(value, object.scale_, *this);
    if (key == "tilt") return engine::read(value, object.tilt_, *this);

    if (key == "layer") {
        object.layer_ = int(detail::readWhole(value, 0, layerCount - 1));
    } else if (key == "components") {
        for (const Json& one : value.items())
            attempt(one.line(), [&] { fillComponent(object.attach(typeNamed(one.at("type"))), one); });
    } else if (key == "children") {
        for (const Json& child : value.items()) attempt(child.line(), [&] { addChild(object, child); });
    } else if (const Type* const type = Type::withShorthand(key)) {
        // A shorthand such as "rect" fills the component of exactly that type if the object has
        // one, perhaps from the inner template; otherwise a new one is attached at place 0.
        // Entries under "components" attach a new one each time.
        const auto existing = std::ranges::find(object.components_, type, &Component::type_);
        fillComponent(existing != object.components_.end() ? **existing : object.attach(*type, 0), value);
    } else {
        detail::refuseMember(
            member,
            "name, tag, layer, active, at, angle, scale, tilt, rect, components, children, template, change, note");
    }
}

void TemplateReader::addChild(Object& parent, const Json& json) {
    // The tree takes ownership when the child is linked. Linking comes before filling, so that
    // replace, which searches from the root, also reaches what lies below this child.
    Object* const child = begin(json).release();
    child->link(parent);
    fillObject(*child, json);
}

void TemplateReader::fillComponent(Component& component, const Json& json) {
    const Type& type = component.type();
    // refer and bind are called from the field readers below and store here_ with their queued
    // links, so it must be right before the first value is read.
    here_ = component.object;
    if (type.readShort) attempt(json.line(), [&] { type.readShort(component, json); });
    for (const Json::Member& member : json.members()) {
        attempt(member.value.line(), [&] {
            const auto& [key, value] = member;
            if (key == "type" || key == "note") return;
            if (key == "on") component.on_ = value.boolean();
            else if (const Field* const field = type.field(key)) field->kind->read(value, field->in(component), *this);
            else if (!type.isShort || !type.isShort(key)) detail::refuseMember(member, fieldNames(type));
        });
    }
}

void TemplateReader::applyChanges(Object& inner, const Json& changes) {
    // All paths are looked up before anything is changed: one change may rename what another one names.
    std::vector<std::pair<Thing*, const Json*>> found;
    for (const auto& [path, change] : changes.members()) {
        attempt(change.line(), [&] {
            Thing* const target = lookUp(inner, path);
            if (!target)
                throw JsonError(change.line(), "expected a path inside the inner template, found \"" + path + "\"");
            // Compares the things and not the paths: "Arm:Hinge" and "Arm:Hinge#1" lead to the
            // same component, so the second is refused. The list lasts for the whole reading and
            // covers nested changes too.
            if (std::ranges::count(changed_, target))
                throw JsonError(change.line(), "\"" + path + "\" is changed twice");
            changed_.push_back(target);
            found.emplace_back(target, &change);
        });
    }
    // An earlier change may have removed the object that holds a later target; removed_ keeps it
    // alive, so the pointer still holds.
    for (const auto& [target, change] : found) attempt(change->line(), [&] { applyChange(inner, *target, *change); });
}

// A null takes the target out of the tree. A component with a "type" is first exchanged for one of
// that class; then, as without it, the change's members are filled in.
void TemplateReader::applyChange(Object& inner, Thing& target, const Json& change) {
    if (auto* const component = dynamic_cast<Component*>(&target)) {
        if (change.isNull()) return removed_.push_back(component->object->detach(*component));
        const Json* const type = change.find("type");
        return fillComponent(type ? replace(*component, *type) : *component, change);
    }
    // lookUp returns objects and components, so what is no component must be an object.
    auto& object = static_cast<Object&>(target);
    if (change.find("template")) change.refuse("a change that names no template");
    if (!change.isNull()) return fillObject(object, change);
    if (&object == &inner) change.refuse("a change that keeps the template's root");
    object.unlink();
    // After unlink the parent no longer owns the object, so removed_ takes it over.
    removed_.emplace_back(&object);
}

// The heir takes the old one's place in the order, its on state and the values of fields that
// agree in both name and value type. The caller then fills in the change itself, which overrides
// what was copied.
Component& TemplateReader::replace(Component& old, const Json& typeName) {
    Object& object = *old.object;
    const auto index = std::ranges::find(object.components_, &old) - object.components_.begin();
    Component& heir = object.attach(typeNamed(typeName), std::size_t(index));
    heir.on_ = old.on_;
    for (const Field& field : heir.type().fields)
        if (const Field* const same = old.type().field(field.name); same && same->kind->type == field.kind->type)
            field.kind->copy(field.in(heir), same->in(old));
    removed_.push_back(object.detach(old));

    Successor successor(old, heir, typeName);
    // Covers the whole tree, as any component may refer to the old one. Links still queued need no
    // visit: they are looked up by path later and find the heir.
    for (Component* const component : root_->allBelow<Component>(Among::all)) visitLinks(*component, successor);
    return heir;
}

Thing& TemplateReader::resolve(Object* here, const Json& where, std::string_view path) const {
    // "./" and "../" start from the object that carries the component, other paths from the root
    // of the whole tree. "./" is cut off here, while "../" is left for the object's find.
    const bool near = path.starts_with("./") || path.starts_with("../");
    Thing* const found = lookUp(near ? *here : *root_, path.starts_with("./") ? path.substr(2) : path);
    if (!found) where.refuse("a path that leads to something in this file");
    return *found;
}

void TemplateReader::refer(const Json& path, AnyRef& to, Fit fit, const std::type_info& wanted) {
    // Cleared at once, so a null drops a reference that came with a clone.
    to = {};
    if (path.isNull()) return;
    // Takes copies of here_ and the path, since here_ moves on with the next component. The target
    // is kept by address and must not move before the links are run.
    links_.emplace_back(path.line(), [this, here = here_, path, &to, fit, &wanted] {
        Thing* const found = fitting(resolve(here, path, path.text()), fit);
        if (!found) path.refuse("a path to a " + dottedName(wanted));
        to = AnyRef(found);
    });
}

void TemplateReader::bind(const Json& bindings, Listeners& to) {
    // A list given here replaces the listeners of an inner template instead of adding to them.
    to.clear();
    if (bindings.isNull()) return;
    // A lone binding is treated as a list of one. The list is a temporary, so the queued step
    // copies its element.
    for (const Json& json : bindings.isList() ? bindings.items() : std::vector{bindings}) {
        links_.emplace_back(json.line(), [this, here = here_, json, &to] {
            const Binding binding(json);
            // Serves as the test for fitting as well: an object never passes it, so a path to an
            // object picks its first component with that method.
            const auto methodOf = [&](Thing* thing) {
                const auto* const component = dynamic_cast<Component*>(thing);
                return component ? component->type().method(binding.method) : nullptr;
            };
            Thing* const target = fitting(resolve(here, json, binding.path), methodOf);
            if (!target) json.refuse("a component with the described method " + binding.method);
            const Method* const method = methodOf(target);
            // Without a constant index() is 0 and there is nothing to check.
            if (binding.constant.index() && !method->takes(binding.constant))
                json.refuse("a constant that " + binding.method + " takes");
            to.append({.owner = AnyRef(target), .method = method, .constant = binding.constant});
        });
    }
}

}  // namespace engine
