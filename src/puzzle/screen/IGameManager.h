#pragma once

#include "devkit/CommandUtil.h"

// The play as a whole, as rules and windows use it. This version is silent.
class IGameManager {
public:
    virtual ~IGameManager() = default;

    static IGameManager& instance() { return *_instance; }
    static void setInstance(IGameManager& manager) { _instance = &manager; }

    // A play was won, or lost and may be continued.
    virtual CommandPtr stopGame(bool execute = true) {
        return CommandUtil::single(execute, std::make_shared<Command>());
    }

    virtual void pauseGame() {}
    virtual void resumeGame() {}

private:
    static IGameManager _silent;
    static IGameManager* _instance;
};

inline IGameManager IGameManager::_silent;
inline IGameManager* IGameManager::_instance = &IGameManager::_silent;
