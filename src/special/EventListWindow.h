#pragma once

#include <string_view>

#include "media/SpecialStageTextureManager.h"
#include "ui/BaseWindow.h"
#include "ui/ScrollList.h"
#include "ui/WindowType.h"

// One of the windows between the map and a play: the events, their courses or their levels, as a list of buttons.
class EventListWindow : public BaseWindow {
protected:
    EventListWindow(WindowManager& manager, std::string_view windowId, Frame frame);

    static constexpr double TOP = 100;

    void addEventTitle(
        std::string_view eventID);  // and below the list whom the event's pictures belong to, if it says so
    void addList(ScrollList::Articles rows, double contentHeight);

    // Behind the overlay. A player who closes the window meanwhile doesn't have to wait for it.
    void fetch(CommandPtr flow);

    void _onInit() override;
    void _onLeave(bool useTransition) override;
    void _onDestroy() override;

    double _listHeight;
    Owned<ScrollList> _list;

private:
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();
    CommandPtr _flow;
};
