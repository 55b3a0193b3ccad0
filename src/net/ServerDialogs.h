#pragma once

#include <functional>
#include <string>

#include "platform/flow/Owner.h"

// What the connection to the server tells the player by itself. However many requests meet the same trouble, he is told
// once.
namespace serverDialogs {

// Asks whether to try again, until the maintenance is over.
void showMaintenance(const std::string& message);
bool isMaintenanceSeen();   // in this run of the game, which can't go on after it
void showMaintenanceEnd();  // never closes: the game has to be started again

void showUpdate();  // never closes: the server no longer speaks with this game

void showDatabaseError();  // nothing more can be kept; the game ends with it

void showFailure(Owner& owner, std::function<void()> tryAgain);

}  // namespace serverDialogs
