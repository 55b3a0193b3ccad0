#pragma once

#include <memory>
#include <string_view>

#include "data/PlaySetup.h"
#include "platform/drawing/Texture.h"
#include "platform/flow/Command.h"

class WindowManager;
struct IContext;

// The root of all that is seen, as scenes, windows and flows see it: the bars of the map, the messages of the title and
// the lock of all touches. This version, which stands until the game has made its own, shows nothing.
class IRootView {
public:
    virtual ~IRootView();

    static IRootView& instance();

    virtual void showHeader(bool /*useTransition*/ = true) {}
    virtual void hideHeader(bool /*useTransition*/ = true) {}
    virtual void showBannerArea(bool /*useTransition*/ = true) {}
    virtual void hideBannerArea(bool /*useTransition*/ = true) {}
    virtual void forceHideBannerArea(bool /*useTransition*/ = true) {}
    virtual void updateBanners(bool /*updateLayout*/ = true) {}  // not on the title
    virtual void updateWeeklyMissionBanner() {}                  // that one alone
    virtual void updateDailyScratchOwnItem() {}                  // the item from the scratch card beside them
    virtual void showFooter(bool /*useTransition*/ = true) {}
    virtual void hideFooter(bool /*useTransition*/ = true) {}
    virtual void showRanking(int /*levelId*/, bool /*useTransition*/ = true) {}
    virtual void showSpecialStageRanking(int /*levelId*/, int /*eventStartStageID*/,
                                         std::shared_ptr<IContext> /*progress*/, bool /*useTransition*/ = true) {}
    virtual void hideRanking(bool /*useTransition*/ = true) {}

    virtual void updateMessageCount() {}      // in the menu of the map, to what is stored
    virtual void updateMapAttentionIcon() {}  // there too: whether harder stages wait to be announced

    virtual void setCovered(bool /*isCovered*/) {}  // white over everything, while the map is being prepared

    // For what comes up by itself, and has to find out whether it would disturb.
    virtual WindowManager* frontWindows() { return nullptr; }
    virtual std::string_view newSceneId() const { return ""; }
    virtual bool isRankingShowing() const { return false; }

    // The map, while it is the scene: the area that is shown, or −1, and the way to another as if its button were
    // tapped.
    virtual int getCurrentAreaID() const { return -1; }
    virtual void gotoSpecifiedArea(int /*areaId*/, bool /*isExtraStageMode*/) {}
    virtual void openSpecialStageWindow() {}  // the events that are on

    virtual void gotoGameScene(PlaySetup /*setup*/) {}  // for windows that start a play of their own

    // On the title: a message that moves the bar on when its command runs, and one that leaves the bar.
    virtual CommandPtr setLoadingMessage(std::string_view text);
    virtual void changeLoadingMessage(std::string_view /*text*/) {}

    // No touch gets through as long as anybody holds one: an UndisturbedList for its steps, the loading overlay while it
    // is shown.
    using TouchLock = std::shared_ptr<void>;
    virtual TouchLock lockTouches() { return nullptr; }
    virtual bool isLocked() const { return false; }

    // A play's skin may bring a pattern for what lies around the layout; null is the usual one.
    virtual void setPattern(TexturePtr /*pattern*/) {}

    // Of the title art, which lies above everything: off while a window moves.
    virtual void setNativeTouchable(bool /*touchable*/) {}

protected:
    IRootView() = default;
    void becomeInstance();

private:
    static IRootView*& current();
};
