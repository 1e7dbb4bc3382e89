#pragma once
#include "engine/data/Record.h"

// The platform's games service: tells the backend who the player on this device is.
class GamesService {
public:
    struct GameCenterIdentity {
        std::string playerId, publicKeyUrl, signature, salt;
        uint64_t timestamp = 0;
    };

    virtual ~GamesService() = default;

    virtual bool IsAuthenticated() const = 0;
    // Answers a server auth code, good for one login; empty when the player could not be signed in.
    virtual void Authenticate(std::function<void(const std::string& serverAuthCode)>) = 0;
    // The player has come in as the one who was chosen. Until then the choice is open again at the next start.
    virtual void KeepChoice() = 0;
    virtual void SignOut() = 0;
    // Fails at once where the platform has no Game Center.
    virtual void GenerateIdentitySignature(std::function<void(const GameCenterIdentity&)>,
                                           std::function<void(const std::string& reason)> failed) = 0;
};
