// The cloud save: a copy of the player's stored progress for the account service to keep.
#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// Stored values under their keys, so that the record needs no change when a manager's stored form does.
struct CloudSaveRecord {
    struct Number {
        std::string key;
        int value = 0;
    };
    struct Text {
        std::string key;
        std::string value;
    };

    std::vector<Number> numbers;
    std::vector<Text> texts;
    std::vector<std::string> redeemKeys;  // the count keys of the codes that were used
    // Of the settings, which are otherwise the device's own.
    int ticketNum = 0;
    bool isTicketTime = false;
    std::int64_t ticketcountDownStartTime = 0, useTicketStartTime = 0;

    std::int64_t timestamp = 0;  // clock ticks
};
BOOST_DESCRIBE_STRUCT(CloudSaveRecord::Number, (), (key, value))
BOOST_DESCRIBE_STRUCT(CloudSaveRecord::Text, (), (key, value))
BOOST_DESCRIBE_STRUCT(CloudSaveRecord, (),
                      (numbers, texts, redeemKeys, ticketNum, isTicketTime, ticketcountDownStartTime,
                       useTicketStartTime, timestamp))

class PlayerDataBase {
public:
    static PlayerDataBase& Instance();

    /// Fills and pushes the record while the player is signed in; notes the time in any case.
    void SaveToCould();
    /// Does nothing unless the player is signed in.
    void AddRedeemKey(const std::string& key);
    /// None while there is no record.
    const std::vector<std::string>* GetRedeemKeys() const;

    /// What the account service uploads; none until a signed-in player has saved.
    std::optional<CloudSaveRecord> record;
};
