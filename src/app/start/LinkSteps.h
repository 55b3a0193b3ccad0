#pragma once

#include "platform/flow/CommandList.h"
#include "ui/OnResult.h"

// Links with other networks that have to be made again at the start. The start waits for the player.
class LinkSteps : public Owner {
public:
    void renewFacebook(CommandList& list);  // where the server doesn't know of the link any more
    void renewTwitter(CommandList& list);

private:
    void askForFacebook(const OnResult& answered);
};
