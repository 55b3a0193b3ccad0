#pragma once

#include <functional>
#include <string>

#include "api/BaseAPI.h"
#include "data/DailyScratchContexts.h"
#include "platform/drawing/Image.h"

class WindowManager;

// The card that can be scratched once a day, and the item that it gave for the next play. Whether today's was scratched
// stands in `ScratchCard`.
class ScratchAPI : public BaseAPI {
public:
    static ScratchAPI& getInstance();

    // From the question whether there is a card today to the prize. The result is whether one was scratched. Silent, it
    // blocks the screen without darkening it, and says nothing of failures.
    void checkAndOpenDailyScratch(WindowManager& windows, bool silentConnection = false,
                                  std::function<void(bool played)> onResult = {});
    void checkDailyScratch();  // gives a `DailyScratchCheckContext`
    void playDailyScratch();   // gives a `DailyScratchPlayContext`

    int onetimeItemId() const;  // 0 when there is none
    std::string onetimeItemName() const;
    void setOnetimeItem(int id, std::string_view name = {}, bool ignoreUpdateIcon = false);
    void clearOnetimeItem() { setOnetimeItem(0); }

    Image& getOnetimeItemIcon();  // one for the whole run; it changes with the item
    void updateOnetimeItemIcon();

private:
    ScratchAPI() = default;

    Owned<Image> _icon;
};
