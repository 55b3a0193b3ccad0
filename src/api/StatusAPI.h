#pragma once

#include <string>
#include <string_view>

#include "api/BaseAPI.h"

// How far the player has come.
class StatusAPI : public BaseAPI {
public:
    static StatusAPI& getInstance();

    int getCleardLevel() const;
    void updateLatestStageFlaild(int levelId);  // −1 after a win
    int getUseTryItem();                        // the item on trial in this play; it is told once
    std::string getSkinID(std::string_view stageType = {});

private:
    StatusAPI() = default;
};
