#pragma once

#include <map>

#include "data/tables/ARModel.h"

// What the server has still to be told. What is settled counts no more, but its row may stay for a while: each change of
// the file waits for the disk, so rows go together. A sudden end brings them back, and the server knows them again.
class OffLineQueue : public ARModel {
public:
    OffLineQueue() : ARModel("waitingtasks") {}  // only to read

    static int add(const std::string& name, const Json& task);  // gives its id
    static void settle(int id);
    static void removeSettled();
    static void tidy(int atLeast = 1);  // once so many are settled; what fails is tried again the next time

    static Json taskOf(const Json& row);     // null when it makes no sense
    static Json contextOf(const Json& row);  // of the task
    static std::map<int, int> itemUses();    // how many of each item were used in all that waits
    static std::int64_t score();             // of the plays that wait
};
