/*
 * Fills a chapter's card from the config tables, the map manager and the state of the run. The
 * caller chooses the map, which need not be the chapter's first.
 */
#include "ui/chapters/chapter_card.h"

#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "meta/maps/map_manager.h"
#include "ui/chapters/chapter_run.h"
#include "ui/common.h"

static const engine::Registered<ChapterCard> registered;

void ChapterCard::Show(const ChapterConfig::Chapter& chapter, int mapId, LevelProgressType type) {
    ConfigsManager& tables = ConfigsManager::getInstance();
    const int lastInTable = tables.GetChapterConfig().chapters.back().id;  // those past it are its copies
    // If the table ends at 10, chapter 12 shows the emblem chapter_10, while its number still
    // reads 12.
    emblem->picture = engine::format("chapter/chapter_{0}", std::min(chapter.id, lastInTable));
    for (const auto& number : _txtChapters) number->setKey("Chapter/ChapterNum", {std::to_string(chapter.id)});

    mapImage->object->setActive(mapId != 0);
    // Where no sprite is found, the picture stays as it was.
    if (std::string picture; Map::MapManager::GetInstance().TryGetSprite(mapId, picture)) mapImage->picture = picture;
    mapLockMask->setActive(!chapter_run::isPlayable(chapter.id));

    // A journey over several maps has no one place.
    const MapConfig::Map* const map = chapter.map.size() == 1 ? tables.GetMapConfig().GetMap(mapId) : nullptr;
    // Also hidden when the table has no such map.
    place->object->setActive(map != nullptr);
    if (map) place->setKey(map->name);

    _levelProgress->SetData(chapter, type);
}
