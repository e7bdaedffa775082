/*
 * Picking a head keeps a worn body, and the reverse; otherwise the pick fills both slots, so head
 * 3 picked over whole suit 7 gives 3 and 3.
 */
#include "ui/packs/suit_parts.h"

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/duel/suit.h"

std::pair<int, int> ui::partsAfterPicking(const Suit& worn, int id) {
    constexpr int head = 1, body = 2;
    const auto slotOf = [](int suit) { return ConfigsManager::getInstance().GetAvatarConfig().getAvatar(suit).pos; };
    if (slotOf(id) == head && slotOf(worn._dressIndex) == body) return {id, worn._dressIndex};
    if (slotOf(id) == body && slotOf(worn._avatarIndex) == head) return {worn._avatarIndex, id};
    return {id, id};
}
