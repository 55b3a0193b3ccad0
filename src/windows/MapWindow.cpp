/*
 * Lists the areas of the world and leads the player to the one he taps. Loading is a serial
 * command: it builds the rows, slides the list in from below, plays the unlocking of newly opened
 * harder stages and gives the news in system dialogs, with taps switched off meanwhile. The rows
 * are MapWindowArticle objects, whose parts are put into the list layer by layer. Rows and list
 * are made in build and dropped in clear, and the steps after build allow for a list that never
 * came about.
 */
#include <algorithm>

#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "data/AnnounceData.h"
#include "data/TextureName.h"
#include "devkit/CommandUtil.h"
#include "devkit/PlayTweenCommand.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "platform/flow/Commands.h"
#include "ui/Attempts.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/NativeAlertDialog.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"
#include "windows/MapWindowArticle.h"

namespace {

// BELOW is 736, fifty more than the height of the list, so content placed there is out of sight.
constexpr double ROW = 146, SPECIAL_ROW = 140, LIST_TOP = 100, LIST_HEIGHT = 686, BELOW = LIST_HEIGHT + 50,
                 END_MARGIN = 24, SEEN_FROM = -30;

// Says something in a dialog of the system, and completes when it is closed.
class AlertCommand : public Command {
public:
    AlertCommand(std::string title, std::string message)
        : _dialog{.title = std::move(title), .message = std::move(message)} {}

protected:
    void _implExecute() override {
        NativeAlertDialog::show(*this, _dialog, [this](const NativeDialogEvent&) { executeComplete(); });
    }

private:
    AlertDialog _dialog;
};

// All areas of the world, from which the player goes to any. Harder stages that have just opened are unlocked before his
// eyes.
class MapWindow : public BaseWindow {
public:
    MapWindow(WindowManager& manager, std::vector<int> opened)
        : BaseWindow(manager, WindowId::MAP, WindowType::MENU), _opened(std::move(opened)) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_MAP);
        addStaticImage("window_map_root_label_title", localCenterX(), titleY() - 10);
    }

    // The later steps depend on what build finds, so the first function adds them itself once it
    // has run.
    CommandPtr _onLoad() override {
        return CommandUtil::serial(
            false, *this,
            [this](FunctionCommand& self) {
                // The player may have left before this step gets its turn. The return is meant for
                // the parent, so the whole series ends and not just this function.
                if (isHiding() || isClosing()) return CommandUtil::insertReturn(self.parent());
                setTouchable(false);
                // build appends to _rows, so clear goes along with it: a new attempt must not
                // start with the rows of a failed one.
                if (!Attempts::repeat([this] { build(); }, [this] { clear(); })) {
                    tell(StringBuilder::errorGetMapWindowListFailed());
                }
                // The three commands are made right here, in this order, and not when their turn
                // comes. They read _rows, _position and _hasNews, so build has to be over. Without
                // a list the first two are null.
                self.then({slideIn(), unlock(), _hasNews ? announce() : nullptr});
            },
            [this] {
                // A closing window stays without taps, but the footer comes back in either case.
                if (!isClosing()) setTouchable(true);
                IRootView::instance().showFooter();
            });
    }

    void _onBack(bool useTransition) override {
        // Comes first, because bringMenuBack asks isVisible, and the step back may change the
        // answer.
        bringMenuBack();
        BaseWindow::_onBack(useTransition);
    }
    void _onLeave(bool useTransition) override {
        bringMenuBack();
        // The window can be left before the list has been built.
        if (!_list) return;
        _list->hide(false);
        if (useTransition) tween::to(_list->content(), {tween::y(BELOW)}, 0.2, easing::quartOut)->play();
    }
    void _onDestroy() override {
        // The animation moves parts that belong to the rows, so it has to stop before clear
        // destroys them.
        if (_unlocking) _unlocking->stop();
        clear();
    }

private:
    // The splash for newly opened stages has hidden it, and the player may not wait for the end of their unlocking.
    void bringMenuBack() const {
        if (isVisible() && !_opened.empty()) IRootView::instance().showFooter();
    }

    void clear() {
        _rows.clear();
        _list.reset();
    }

    void build() {
        _hasNews = ExtraStageInfoAPI::getInstance().checkHasAnnounce();
        const int shown = IRootView::instance().getCurrentAreaID();
        // With no current area no list is made. That isn't a failure, and _hasNews is already set,
        // so the news can still be given.
        if (shown < 0) return;
        // With the banner the rows begin 140 lower. A value above 0 also serves below as the sign
        // that the button for it is needed.
        _rowsTop = SpecialStageAPI::getInstance().getIsShowSpecialStageBanner() ? SPECIAL_ROW : 0;
        const MapPoints::AreaStars stars = LevelAPI::getAllNormalAreaStarsNum(),
                                   extraStars = LevelAPI::getAllExtraAreaStarsNum();
        for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
            const auto index = static_cast<std::size_t>(area);
            const MapWindowArticle::Progress progress{stars[index], extraStars[index],
                                                      std::ranges::count(_opened, area) > 0, area == shown};
            _rows.push_back(make<MapWindowArticle>(topOf(area), area, progress,
                                                   [this, area](bool isExtra) { notifyAreaButtonTap(area, isExtra); }));
        }
        _rows.back()->hideLine();

        const double height = topOf(CoreConfig::AREA_NUM),
                     middle = topOf(_opened.empty() ? shown : _opened.back()) + ROW / 2;
        // Centres the last of the opened areas, or else the current one. Without the banner, area
        // 5 begins at 730 and has its middle at 803, so the position is 803 - 343 = 460. Area 0
        // would give -270 and is held at 0. Towards the end the position stops 24 short of the
        // full scroll, and a list that is too short to scroll stays at 0.
        _position = std::max(0.0, std::min(middle - LIST_HEIGHT / 2, height - END_MARGIN - LIST_HEIGHT));
        _list = make<ScrollList>(*this, ScrollList::inWindow(*this, LIST_TOP, LIST_HEIGHT), height);
        // One layer of all rows goes in before the next layer. If each row were added whole, a
        // lock falling out of one row would pass behind the rows beneath it.
        for (int layer = 0; layer < MapWindowArticle::LAYERS; ++layer) {
            for (const auto& row : _rows) row->addTo(_list->content(), static_cast<MapWindowArticle::Layer>(layer));
        }
        if (_rowsTop > 0) addSpecialStages();
        // Waits out of sight until slideIn brings it up to -_position.
        _list->content().setY(BELOW);
        _list->show();
    }

    double topOf(int area) const { return _rowsTop + area * ROW; }

    // While there are events, the way to them.
    void addSpecialStages() {
        _specialStages = make<LabelBalloonButton>(WindowButtonType::LARGE, "window_map_specialstage_button");
        _specialStages->moveTo(0, SPECIAL_ROW / 2);
        _specialStages->tapSoundId = SUBMIT_SOUND;
        _specialStages->setTouchable(true);
        _specialStages->addEventListener(ButtonEvent::TAP, *this,
                                         [](const Event&) { IRootView::instance().openSpecialStageWindow(); });
        _specialLine = TextureManager::instance().createImage("window_map_root_list_line", true);
        // Three above the end of the strip, just as the line of a row lies at 143 of 146.
        _specialLine->setY(SPECIAL_ROW - 3);
        // The content gets references only; the members own the button and the line.
        _list->content().addChild(*_specialStages);
        _list->content().addChild(*_specialLine);
    }

    CommandPtr slideIn() {
        if (!_list) return nullptr;
        return std::make_shared<PlayTweenCommand>(
            tween::to(_list->content(), {tween::y(-_position)}, 0.5, easing::quartOut));
    }

    // All at once; the first of them is heard.
    CommandPtr unlock() {
        std::vector<TweenPtr> rows;
        // Without rows there is nothing to unlock, even if _opened names areas; looking them up
        // would reach past the end of _rows.
        for (const int area : _rows.empty() ? std::vector<int>() : _opened) {
            // The top of the row as seen after the list has slid in. Effects are drawn on the
            // window and not in the list, so a row too far above the edge gets none: at position
            // 460 area 3 lies at -22 and still has them, while area 2 at -168 has not.
            const double y = topOf(area) - _position;
            rows.push_back(_rows[static_cast<std::size_t>(area)]->unLockAnimation(
                {.isHeard = area == _opened.front(), .effects = y < SEEN_FROM ? nullptr : this, .effectBaseY = y}));
        }
        if (rows.empty()) return nullptr;
        _unlocking = tween::parallel(std::move(rows));
        return std::make_shared<PlayTweenCommand>(_unlocking);
    }

    static CommandPtr announce() {
        ExtraStageInfoAPI& areas = ExtraStageInfoAPI::getInstance();
        const std::vector<int> existing = areas.getExistenceAnnounceAreaList(),
                               openable = areas.getOpenableAnnounceAreaList();
        // Marks the news as told and refreshes the icon. It runs before the dialog opens, so the
        // same news isn't due again if the game ends while the dialog is still there. The setter
        // is a parameter because the two kinds of news keep separate marks.
        const auto note = [&areas](const std::vector<int>& ids, void (ExtraStageInfoAPI::*set)(int, int)) {
            for (const int area : ids) (areas.*set)(area, AnnounceData::ANNOUNCE_FINISH);
            IRootView::instance().updateMapAttentionIcon();
        };
        CommandItems steps{0.7};
        if (!existing.empty()) {
            // The steps run after this method has returned, so they hold copies of the lists.
            steps.push_back([note, existing] { note(existing, &ExtraStageInfoAPI::setExistenceAnnounceStatus); });
            steps.push_back(std::make_shared<AlertCommand>(
                "激ムズステージ追加", StringBuilder::getExtraStageExistenceAnnounce(namesOf(existing))));
        }
        if (!openable.empty()) {
            steps.push_back([note, openable] {
                // The stages are opened before they are marked: if an opening throws, the mark
                // isn't set.
                for (const int area : openable) StatusAPI::getInstance().openExtraStage(area);
                note(openable, &ExtraStageInfoAPI::setOpenableAnnounceStatus);
            });
            steps.push_back(std::make_shared<AlertCommand>(
                "激ムズステージ解放", StringBuilder::getExtraStageOpenableAnnounce(namesOf(openable))));
        }
        return CommandUtil::serial(false, areas, steps);
    }

    // Each name stands on a line of its own, and the last one ends with a line break too.
    static std::string namesOf(const std::vector<int>& areas) {
        std::string names;
        for (const int area : areas) names += "「" + StringBuilder::getExtraAreaNameFromAreaID(area) + "」\n";
        return names;
    }

    void notifyAreaButtonTap(int areaId, bool isExtraStageMode) {
        // The window is asked to close before the root view moves to the area.
        requireClosing(false);
        IRootView::instance().gotoSpecifiedArea(areaId, isExtraStageMode);
    }

    bool _hasNews = false;  // of harder stages
    std::vector<int> _opened;
    std::vector<Owned<MapWindowArticle>> _rows;
    double _rowsTop = 0;
    Owned<LabelBalloonButton> _specialStages;
    Owned<Image> _specialLine;
    Owned<ScrollList> _list;
    double _position = 0;  // to which the list has been scrolled at first
    TweenPtr _unlocking;
};

}  // namespace

void WindowManager::showMapWindow(const std::vector<int>& opendAreaIDList, OnResult onResult) {
    if (!answerIfOpen(WindowId::MAP, onResult)) exchange<MapWindow>(std::move(onResult), opendAreaIDList);
}
