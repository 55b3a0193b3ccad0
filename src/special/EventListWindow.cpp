/*
 * Gives the list windows of events their shared frame: size, atlas, title, scroll list and a fetch
 * that ends with the window. A subclass calls addEventTitle before addList, because the title
 * decides how high the list may be. _onDestroy drops the list and breaks off a flow that is still
 * running.
 */
#include "special/EventListWindow.h"

#include "data/TextureName.h"
#include "special/EventName.h"
#include "ui/Loading.h"

namespace {

constexpr double HEIGHT = 686, HEIGHT_OVER_RIGHTS = 660, TITLE_HIGHER = 10, RIGHTS_TOP = 796;

}  // namespace

EventListWindow::EventListWindow(WindowManager& manager, std::string_view windowId, Frame frame)
    : BaseWindow(manager, windowId, WindowType::MENU, frame), _listHeight(HEIGHT) {}

void EventListWindow::_onInit() {
    setWindowSize(WindowSize::LARGE);
    // An older one may still be closing, and lets go of all that events share.
    loadAtlas(TextureName::WINDOW_SPECIAL_STAGE);
}

void EventListWindow::addEventTitle(std::string_view eventID) {
    addEntity(makeEventTitle(eventID), localCenterX(), titleY() - TITLE_HIGHER);
    const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    if (pictures.getStageTexture("copyright") == SpecialStageTextureManager::EMPTY()) return;
    auto rights = pictures.createImage("copyright", true);
    const double y = RIGHTS_TOP + rights->height() / 2;
    addEntity(std::move(rights), localCenterX(), y);
    _listHeight = HEIGHT_OVER_RIGHTS;
}

void EventListWindow::addList(ScrollList::Articles rows, double contentHeight) {
    ScrollList::View view = ScrollList::inWindow(*this, TOP, _listHeight);
    if (_listHeight == HEIGHT_OVER_RIGHTS) view.beyond = 0;
    _list = make<ScrollList>(*this, view, contentHeight, std::move(rows));
}

void EventListWindow::fetch(CommandPtr flow) {
    Loading::instance().show();
    _flow = std::move(flow);
    _flow->execute();
}

void EventListWindow::_onLeave(bool useTransition) {
    if (_list) _list->hide(useTransition);
}

void EventListWindow::_onDestroy() {
    _list.reset();
    // A finished flow is left alone, and so is the overlay. After an interruption the flow's own
    // step for hiding the overlay can't be relied on, so it is hidden here.
    if (_flow && _flow->isExecuting()) {
        _flow->interrupt(true);
        Loading::instance().hide();
    }
}
