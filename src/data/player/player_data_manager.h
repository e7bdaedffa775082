// The player's id, plain and in the enciphered form that is shown and that personal codes are made for.
#pragma once

#include <string>

class PlayerDataManager {
public:
    PlayerDataManager() { OnInit(); }
    static PlayerDataManager& GetInstance();

    /// Reads the ids, or makes and stores them. Runs again after a cloud restore.
    void OnInit();

    std::string PlayerDataID;
    std::string EncryptPlayerDataID;  // empty while there is no key to encipher with
};
