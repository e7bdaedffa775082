/*
 * Settles the player's plain id first and then its enciphered form, and keeps both in the
 * preference store. Each is made only when its stored text is empty, so later starts read back the
 * same pair. The order matters, because the enciphering works on the plain id settled just before.
 */
#include "data/player/player_data_manager.h"

#include "data/player/aes_manager.h"
#include "data/player/progress_keys.h"
#include "engine/core/device.h"
#include "engine/services/format.h"
#include "engine/services/random.h"
#include "engine/storage/preferences.h"

PlayerDataManager& PlayerDataManager::GetInstance() { return engine::the<PlayerDataManager>(); }

void PlayerDataManager::OnInit() {
    auto& preferences = engine::the<engine::Preferences>();

    PlayerDataID = preferences.getString(ProgressKeys::playerId);
    if (PlayerDataID.empty()) {
        PlayerDataID = engine::format("Player{0}", engine::the<engine::LooksRandom>().range(10'000'000, 100'000'000));
        preferences.setString(ProgressKeys::playerId, PlayerDataID);
    }

    EncryptPlayerDataID = preferences.getString(ProgressKeys::encryptedPlayerId);
    // An id that was enciphered earlier is taken as stored, without asking `AESManager` again.
    if (!EncryptPlayerDataID.empty()) return;
    // A failure is not stored, so that a later start with a key makes the id.
    if (const auto encrypted = AESManager::GetInstance().AESEncrypt(PlayerDataID)) {
        EncryptPlayerDataID = *encrypted;
        preferences.setString(ProgressKeys::encryptedPlayerId, EncryptPlayerDataID);
    }
}
