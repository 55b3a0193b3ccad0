#pragma once

#include <optional>

#include "data/GameAPIEvent.h"
#include "data/UpdateContxt.h"
#include "platform/flow/Command.h"
#include "platform/flow/CommandList.h"

// Asks the server what is new: whether this version still serves, whether there are other stages, and how far the
// player's friends have come. Whoever needs that runs its command among his own steps.
class StatusUpdater : public Owner {
public:
    using Friends = std::optional<GameAPIEvent::Collection>;

    static StatusUpdater& instance();

    // It never completes when this version doesn't serve any more.
    CommandPtr update(bool execute = true);

    const Friends& friendContexts() const { return _friendContexts; }          // none without linked accounts
    bool isFriendContextsUpdated() const { return _isFriendContextsUpdated; }  // the map has to draw them anew

private:
    StatusUpdater() = default;
    void updateState(CommandList& list);
    void applyState(CommandList& list, const UpdateContxt* state);  // null when it was not due
    void fetchStages(CommandList& list, const std::string& file, const std::string& lastFile);
    void updateFriends(CommandList& list);
    void takeFriends(const GameAPIEvent& answer);

    Friends _friendContexts;
    bool _isFriendContextsUpdated = false;
    bool _force = false;  // the links were cut, so the next answer counts whatever it is
};
