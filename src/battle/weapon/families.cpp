/*
 * Enrols weapon classes as renamed copies of their logic's description, each with its own maker,
 * and registers `PlainWeapon`.
 */
#include "battle/weapon/kit.h"

void weapons::enrolMember(const engine::Type& logic, const std::type_info& logicClass,
                          const std::type_info& memberClass, engine::Component* (*make)(),
                          const std::source_location& where) {
    // A deque grows without moving its elements, so references to earlier members stay valid.
    static std::deque<engine::Type> members;
    engine::Type& member = members.emplace_back(logic);
    member.name = engine::dottedName(memberClass);
    member.make = make;
    member.source = where.file_name();
    member.bases.push_back(&logicClass);
    engine::Type::enrol(member, nullptr, "");
}

static const weapons::Families<Game::PlainWeapon> registered;
