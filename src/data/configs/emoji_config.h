// The emojis of the online duel.
#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

struct EmojiConfig {
    enum class EmojiType { Image = 1, Animation = 2 };

    struct Emoji {
        int id = 0;
        int page = 1;
        EmojiType type = EmojiType::Image;
        std::string pathName;
        std::string skinName;
        std::string aniName;
    };

    std::vector<Emoji> EmojiList;

    /// None for an id without a row.
    const Emoji* GetEmojiInfoByID(int id) const;
};
BOOST_DESCRIBE_STRUCT(EmojiConfig::Emoji, (), (id, page, type, pathName, skinName, aniName))
BOOST_DESCRIBE_STRUCT(EmojiConfig, (), (EmojiList))
