#include <algorithm>
#include <array>

#include "api/LevelAPI.h"
#include "data/Param.h"
#include "media/TextureManager.h"
#include "ui/IRootView.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"

namespace {

constexpr double ROW = 146, LIST_TOP = 100, LIST_HEIGHT = 686;
constexpr double AREA_X = -128, HARD_X = 172, BUTTON_Y = 70, STAR_X = -62, STAR_Y = 112, LINE_Y = 143;
constexpr std::array STAR_COLOR_THRESHOLD{60, 100};

int starPercent(int stars, int areaId) {
    return 100 * stars / (3 * LevelAPI::getAreaStageLength(areaId));
}

// One area: the way there, how many of its stars are won, and what stands in the place of its hard stages.
class MapWindowArticle : public ScrollListArticle {
public:
    MapWindowArticle(double top, int areaId, int stars, bool isCurrent, std::function<void()> onTap) : ScrollListArticle(top) {
        const bool isCleared = LevelAPI::isNormalAreaCleared(areaId), isLocked = !isCleared && !LevelAPI::isNormalAreaOpened(areaId);
        add("window_map_root_list_line", 0, LINE_Y);
        add(isCleared ? "map_area_select_commingsoon" : "map_area_select_uncleared", HARD_X, BUTTON_Y);

        _button.simpleSetup("map_area_select_button_" + std::to_string(areaId), AREA_X, BUTTON_Y, this, !isCurrent, BaseWindow::SUBMIT_SOUND);
        _button.addEventListener(ButtonEvent::TAP, *this, [onTap = std::move(onTap)](const Event&) { onTap(); });
        if (!isLocked) {
            const int percent = starPercent(stars, areaId);
            const auto color = std::ranges::count_if(STAR_COLOR_THRESHOLD, [percent](int threshold) { return percent >= threshold; });
            add("map_star_" + std::to_string(color), STAR_X, STAR_Y);
            _percent.setText(std::to_string(percent) + "%");
            _percent.moveTo(STAR_X + 54, STAR_Y);
            addChild(_percent);
        }
        setTouchable(true);
        initialize();
    }

private:
    void add(const std::string& textureName, double x, double y) {
        Owned<Image> picture = TextureManager::instance().createImage(textureName, true);
        picture->moveTo(x, y);
        keep(std::move(picture));
    }

    ImageBalloonButton _button;
    BitmapText _percent{"windowMapFont", "", 0, 0, true};
};

// All areas of the world, from which the player goes to any.
class MapWindow : public BaseWindow {
public:
    explicit MapWindow(WindowManager& manager) : BaseWindow(manager, WindowId::MAP, WindowType::MENU) {}

protected:
    void _onInit() override {
        loadAtlas("WindowMap");
        addStaticImage("window_map_root_label_title", localCenterX(), 60);
    }

    void _onReady(bool) override {
        const int current = IRootView::instance().getCurrentAreaID();
        if (current < 0 || isClosing()) return;
        const MapPoints::AreaStars stars = LevelAPI::getAllNormalAreaStarsNum();
        ScrollList::Articles rows;
        for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
            const bool isCurrent = area == current && !Param::extraStageMode;
            rows.push_back(make<MapWindowArticle>(area * ROW, area, stars[static_cast<std::size_t>(area)], isCurrent, [this, area] { go(area); }));
        }
        const double height = CoreConfig::AREA_NUM * ROW;
        _list = make<ScrollList>(*this, ScrollList::View{.top = LIST_TOP, .width = windowWidth(), .height = LIST_HEIGHT}, height, std::move(rows));
        _list->show();
        const double middle = current == 0 ? 0 : ROW * current + ROW / 2 - LIST_HEIGHT / 2;
        _list->forceScroll(-std::clamp(middle, 0.0, height - 24 - LIST_HEIGHT), 0);
    }

    void _onLeave(bool) override {
        if (_list) _list->hide();
    }
    void _onDestroy() override { _list.reset(); }

private:
    void go(int areaId) {
        requireClosing(false);
        IRootView::instance().gotoSpecifiedArea(areaId, false);
    }

    Owned<ScrollList> _list;
};

}  // namespace

void WindowManager::showMapWindow(const std::vector<int>&, OnResult onResult) {
    if (!isOpen(WindowId::MAP, onResult)) exchange<MapWindow>(std::move(onResult));
}
