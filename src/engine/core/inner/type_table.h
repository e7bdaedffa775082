// What templates, clips and calls by name know of a component's class: its fields, methods and hooks.
#pragma once

#include <typeinfo>

#include "engine/core/object.h"
#include "engine/core/record.h"

namespace engine {

/// Is shown every reference and binding inside a value.
struct LinkVisitor {
    virtual void visit(AnyRef&, Reader::Fit) = 0;
    virtual void visit(Listeners::Listener&) = 0;
};

struct Field {
    /// All that depends on the value's type. Fields of one type share it.
    struct Kind {
        const std::type_info& type;
        void (*read)(const Json&, void* value, Reader&);
        void (*copy)(void* to, const void* from);
        void (*visitLinks)(void* value, LinkVisitor&);  // none if it can hold no links
    };

    const char* name;
    const Kind* kind;
    void* (*in)(Component&);

    /// The field's value in this component; none if it is of another type.
    template <class V>
    V* as(Component& component) const {
        return kind->type == typeid(V) ? static_cast<V*>(in(component)) : nullptr;
    }
};

struct Method {
    const char* name;
    void (*call)(Component&, std::span<const Argument>);
    bool (*takes)(const Argument& constant);
};

/// Of one class alone: who copies a description, describes another class.
class ClassNumber {
public:
    ClassNumber() : value_(next()) {}
    ClassNumber(const ClassNumber&) : ClassNumber() {}
    ClassNumber& operator=(const ClassNumber&) = delete;
    operator unsigned() const { return value_; }

private:
    static unsigned next();
    const unsigned value_;
};

struct Type {
    const ClassNumber number;
    std::string name;
    std::string shorthand;  // a key by which a template's object may name this component: "rect"
    std::string source;     // the file that has made it known, if that has said so
    Component* (*make)() = nullptr;
    std::vector<const std::type_info*> bases;
    std::vector<Field> fields;
    std::vector<Method> methods;
    unsigned hooks = 0;
    bool isBehaviour = false;
    /// A class may read keys of its own beside its fields: `void readShort(const Json&)`, `static bool isShort(name)`.
    void (*readShort)(Component&, const Json&) = nullptr;
    bool (*isShort)(std::string_view) = nullptr;

    const Field* field(std::string_view name) const;
    const Method* method(std::string_view name) const;
    /// By its own name or that of a described base.
    bool isA(std::string_view name) const;

    static const Type* named(std::string_view name);
    static const Type* withShorthand(std::string_view key);
    static void enrol(const Type&, const char* name, const char* shorthand);
};

/// "Game.Bullet" for Game::Bullet; the engine's own classes go without a namespace.
std::string dottedName(const std::type_info&);

}  // namespace engine
