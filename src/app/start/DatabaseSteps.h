#pragma once

#include <string>

#include "data/tables/DBInitializer.h"
#include "platform/flow/CommandList.h"

// The player's databases at the start. Without them the game can't go on: it says so and ends.
class DatabaseSteps : public Owner {
public:
    void create(CommandList& list);
    void checkMember(CommandList& list);  // another member begins anew
    void fill(CommandList& list);

private:
    void run(CommandList& list, std::function<void(DBInitializer&)> operation, std::string errorMessage);

    DBInitializer _initializer;
};
