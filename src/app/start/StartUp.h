#pragma once

#include <functional>

#include "app/RootView.h"
#include "app/start/DatabaseSteps.h"
#include "app/start/LinkSteps.h"
#include "app/start/PlayerSteps.h"

// Brings the game up step by step, behind the title. What it can't
// do without ends it with a dialog; the title then stays as it is.
class StartUp : public Owner {
public:
    explicit StartUp(RootView& root) : _root(root) {}

    void run(std::function<void()> finished);

private:
    void showTitle(CommandList& list);
    void waitForSecrets(CommandList& list);  // not for ever: what the keyring says later is added
    void checkVersion();
    void loadStages(CommandList& list);
    void preloadSkin(CommandList& list);
    void findInterruptedPlay(CommandList& list);
    void finish();

    RootView& _root;
    DatabaseSteps _databases;
    PlayerSteps _player;
    LinkSteps _links;
    VersionChange _version;
    std::int64_t _secretsDue = 0;
    std::function<void()> _finished;
};
