#pragma once

#include <string>
#include <vector>

#include "data/InviteContext.h"
#include "platform/services/Sharing.h"
#include "ui/OnResult.h"

// Invitations by Facebook's own dialog. The server hears who was invited, and may thank for it with life coins.
struct FacebookRequestUtil {
    static void showFacebookRequestDialogByExtension();  // to all who neither play nor were asked before

    // The request names those to ask, or those to leave out. The result comes once the player has read how many he
    // invited.
    static void invite(Sharing::Request request, OnResult onInvited = {});

    static std::string joinedIds(const std::vector<IPersonContext>& persons);  // as a request wants them
    static std::vector<IPersonContext> getSelectedPersonContexts(const std::vector<std::string>& facebookIds);
};
