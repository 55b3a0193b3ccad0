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
    bool isFriendContextsUpdated() const { return _isFriendContextsUpdated; }  // until the map has drawn them
    void friendsAreDrawn() { _isFriendContextsUpdated = false; }

private:
    StatusUpdater() = default;
    void updateState(CommandList& list);
    void applyState(CommandList& list, const UpdateContxt* state);  // null when it was not due
    void fetchStages(CommandList& list, const std::string& file, const std::string& lastFile);
    void updateFriends(CommandList& list);
    void takeFriends(const GameAPIEvent& answer);
    bool hasFriends() const { return _friendContexts && !_friendContexts->empty(); }

    Friends _friendContexts;
    bool _isFriendContextsUpdated = false;
};
