#pragma once

// The play as a whole, as rules and windows use it. This version is silent.
class IGameManager {
public:
    virtual ~IGameManager() {
        if (_instance == this) _instance = &_silent;
    }

    static IGameManager& instance() { return *_instance; }
    static void setInstance(IGameManager& manager) { _instance = &manager; }

    // A play was won, or lost and may be continued.
    virtual void stopGame() {}

    virtual void pauseGame() {}
    virtual void resumeGame() {}
    virtual void continueTurns() {}  // what the player gets for a continue

    virtual void loseGame() {}          // a life is at stake while the play may still be continued
    virtual void clearOnetimeItem() {}  // the play has it now

private:
    static IGameManager _silent;
    static IGameManager* _instance;
};

inline IGameManager IGameManager::_silent;
inline IGameManager* IGameManager::_instance = &IGameManager::_silent;
