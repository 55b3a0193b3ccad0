#pragma once

#include <vector>

#include "map/StarLevelBanner.h"
#include "ui/BannerButton.h"

class WindowManager;
struct UpdateContxt;

// What is on besides the way itself, at the right edge of the map: one banner below the other, with its picture and a line
// of text from the server. At the left edge stands the player's star level, and the item that he has won for the next play.
class BannerArea : public BaseSprite {
public:
    explicit BannerArea(WindowManager& windows) : BaseSprite(false), _windows(windows) {}

    // Fetches the pictures and shows what is on now. Without the layout all stay where they are, unless one is still due.
    void updateBanners(bool updateLayout = true);
    void stopUpdateBanners() { CommandUtil::interrupt(std::exchange(_refresh, nullptr)); }
    void updateWeeklyMissionBanner();
    void updateDailyScratchOwnItem();

    void forceHide(bool useTransition = true);  // whether it is shown or not

protected:
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void build();
    void pauseTickers(bool arePaused);
    void update(std::size_t place, const UpdateContxt& state);
    void timeIsKnown();
    void updateAll(const UpdateContxt& state);
    static void activate(BannerButton& banner);
    void layOut();

    WindowManager& _windows;
    std::vector<Owned<BannerButton>> _banners;  // from the top
    Owned<StarLevelBanner> _starLevel;
    Image* _ownItem = nullptr;  // once it has joined
    CommandPtr _refresh;
    bool _isLayoutDue = false;  // until a refresh has come to its end
};
