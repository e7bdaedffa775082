// Reads one template file into a sleeping tree of objects.
#pragma once

#include "engine/core/templates.h"
#include "engine/core/type.h"

namespace engine {

/// Goes on after a fault, so that one reading lists all that is wrong with a file.
class TemplateReader final : Reader {
public:
    TemplateReader(Templates& templates, std::string file, std::vector<std::string>& problems)
        : Reader(/*strict*/ true), templates_(templates), file_(std::move(file)), problems_(problems) {}

    /// None if anything was wrong.
    std::unique_ptr<Object> read(const std::string& text);

private:
    template <class F>
    void attempt(int line, F step);

    std::unique_ptr<Object> begin(const Json&);
    void fillObject(Object&, const Json&);
    void setProperty(Object&, const Json::Member&);
    void addChild(Object& parent, const Json&);
    void fillComponent(Component&, const Json&);
    void applyChanges(Object& inner, const Json& changes);
    void applyChange(Object& inner, Thing& target, const Json& change);
    Component& replace(Component& old, const Json& typeName);

    void refer(const Json& path, AnyRef&, Fit, const std::type_info& wanted) override;
    void bind(const Json& bindings, Listeners&) override;
    Thing& resolve(Object* here, const Json& where, std::string_view path) const;

    Templates& templates_;
    std::string file_;
    std::vector<std::string>& problems_;
    Object* root_ = nullptr;
    Object* here_ = nullptr;             // carries the component that is being filled
    std::vector<const Thing*> changed_;  // once each, or a link could lie in a list that was read anew
    std::vector<std::pair<int, std::function<void()>>>
        links_;                                    // with their lines; made when the whole file has been read
    std::vector<std::unique_ptr<Thing>> removed_;  // kept until then, since links may lie in them
};

}  // namespace engine
