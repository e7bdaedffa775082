// Templates: JSON files under assets/Prefabs and assets/Scenes, each read once into a sleeping tree of objects.
// docs/templates.md shows the format.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Json;
class Object;
class Reader;

/// The name of a template: its path below assets/Prefabs, or "Scenes/Main", without ending. "Prefabs/" may stand
/// before it. As a described field it is checked when the template that holds it is read.
struct Template {
    std::string name;

    Template() = default;
    Template(std::string name);
    Template(const char* name) : Template(std::string(name)) {}
    explicit operator bool() const { return !name.empty(); }
    friend bool operator==(const Template&, const Template&) = default;
    void readFrom(const Json&, Reader&);
};

/// `the<Templates>()`. Copies are made by `Device::copy`.
class Templates {
public:
    Templates();
    ~Templates();

    bool exists(const Template&) const;
    /// The sleeping original, to look at only. None if it is refused, which is logged once, with file and line.
    const Object* load(const Template&);
    /// The names of all templates and scenes that begin with `prefix`, sorted.
    std::vector<Template> list(const std::string& prefix = "") const;
    /// All that is wrong with one of them, missing pictures and texts included. Logs nothing.
    std::vector<std::string> problems(const Template&);
    /// Lets this text stand for a file, for tests.
    void define(const Template&, std::string text);

private:
    friend class TemplateReader;
    struct Entry {
        std::unique_ptr<Object> root;
        std::vector<std::string> problems;
        bool beingRead = true, logged = false;
    };

    Entry& entry(const Template&);

    std::map<std::string, Entry> entries_;
    std::map<std::string, std::string> defined_;
};

}  // namespace engine
