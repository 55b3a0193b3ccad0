#pragma once

#include <functional>
#include <string>

#include "data/SettingContext.h"
#include "platform/flow/Command.h"
#include "ui/OnResult.h"

class WindowManager;

// Operations of several APIs joined with what the player sees of them. Those that open windows are defined in windows/;
// each gives a command for the caller's list, or with `execute` starts it at once.
class ApiUtil {
public:
    ApiUtil() = delete;

    static int playerHeadMapId();  // at most the last point of the way
    static int getPlayerNormalStageHeadMapId();
    static int getPlayerExtraStageHeadMapId(int areaID);
    static int headMapIdFor(int areaID);  // of the mode that the map is in
    static bool isTutorialCompleted();

    static void refreshTotalStars();  // from the levels

    // The server's copy of the progress is compared after some results have not reached it, or when it is forced. The
    // outcome is told when the comparison runs at all.
    enum class Backup { SUCCESS, NEEDLESS, FAILED };
    static void checkBackup(bool isForce = false, std::function<void(Backup)> onResult = {});

    // Compares them at once when the total that the server tells shows that one side has lost something.
    static void checkTotalScore(std::int64_t told);

    // Saves the progress on the server, and reads it anew from there. Without a function for the result the player has
    // to start the game again afterwards.
    static void startSyncro(std::function<void(bool succeeded)> onResult = {});

    static CommandPtr saveSetting(const SettingContext& setting, std::function<void(bool)> onResult = {},
                                  bool execute = true);

    static void checkAndOpenDailyScratch(WindowManager& windows, bool silentConnection,
                                         std::function<void(bool played)> onResult);

    // Opens a checkpoint when friends, stars or an item allow it, and otherwise shows the player the ways. The result
    // is whether it is open now.
    static void checkAndOpenUnlockWindow(int checkPointId, WindowManager& windows, const OnResult& onResult,
                                         const std::string& openedBy = {});

    // A set of items for beginners; who wants it comes to the shop.
    static CommandPtr checkAndOpenLimitedItemWindow(WindowManager& windows);

    // The present for all harder stages of an area. The result is how many life coins it has brought, and comes once.
    static void getClearExtraGift(int areaID, WindowManager& windows, std::function<void(int giftCount)> onResult);

    // The list of all areas, behind a splash when harder stages have opened meanwhile.
    static void openMapWindow(WindowManager& windows);

    // The pages that the server names. Unforced each opens once a day, when there is something on it, and fails
    // silently.
    static CommandPtr checkAndShowMejorUpdateHTML(WindowManager& windows, bool execute = true);
    static CommandPtr checkAndOpenNews(WindowManager& windows, bool isForced, bool execute = true);
    static CommandPtr checkAndOpenCampaignEvent(WindowManager& windows, bool isForced, bool execute = true);

    // With `useForce` only when the server wants the player asked today.
    static CommandPtr checkAndOpenReviewWindow(WindowManager& windows, bool useForce = false, bool execute = true,
                                               std::function<void()> errorHandler = {});

    static void sendCoin(const std::string& userId, WindowManager& windows);

    static void updateMessageBadge();  // as the server counts

private:
    static void openCheckPoint(int checkPointId, WindowManager& windows, const std::string& openType,
                               const OnResult& onResult);
    static void showUnlockError(WindowManager& windows, const OnResult& onResult);
};
