#pragma once

#include "app/start/VersionChange.h"
#include "net/Auther.h"
#include "platform/flow/CommandList.h"

// Who plays, and what he has, at the start. What the server doesn't answer is left as the game knows it.
class PlayerSteps : public Owner {
public:
    void login(CommandList& list);
    void getSession(CommandList& list);
    void checkProgress(CommandList& list);
    void applySettings(const VersionChange& version);
    void getMember(CommandList& list);
    void getItems(CommandList& list);
    void refillLives();
    void followUpdate(const VersionChange& version);  // a new version begins on the normal map

private:
    void recover(CommandList& list);
    void compareTotal(std::int64_t told, CommandList& list);

    Auther _auther;
    bool _hasTriedToRecover = false;
};
