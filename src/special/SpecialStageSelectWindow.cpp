/*
 * Shows the levels of a course in a scrolling list and plays the news of the last game. _onLoad()
 * drives it: build() makes a row for each level, slideIn() moves the list to the level that
 * matters, showNews() lands stars and unlocks, and end() tells the caller and frees the touches.
 * _rows points to rows that _list owns, and runs in step with the course's levelVoSet, so that an
 * index into one fits the other.
 */
#include <algorithm>

#include "api/SpecialStageAPI.h"
#include "devkit/PlayTweenCommand.h"
#include "media/texts/SpecialStages.h"
#include "puzzle/model/LevelVo.h"
#include "special/EventListWindow.h"
#include "special/SpecialStageSelectButton.h"
#include "ui/Attempts.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

namespace {

// Row n has its button at 80 + 144 * n, so the first two are at 80 and 224, and the line of the
// first lies between them at 150.
constexpr double ROW = 144, FIRST_Y = 80, LINE_BELOW = 70, SLIDE = 0.5, PAUSE = 0.4;

// A level in its row.
class SpecialStageSelectWindowArticle : public ScrollListArticle {
public:
    SpecialStageSelectWindowArticle(double y, int level, const SpecialStageSelectButton::State& state,
                                    std::function<void()> onTap)
        : ScrollListArticle(y), button(level, state) {
        button.tapSoundId = BaseWindow::SUBMIT_SOUND;
        button.addEventListener(ButtonEvent::TAP, *this, [onTap = std::move(onTap)](const Event&) { onTap(); });
        addChild(button);
    }

    void addLine() {
        auto line = SpecialStageTextureManager::instance().createImage("line", true);
        line->moveTo(0, LINE_BELOW);
        keep(std::move(line));
    }

    SpecialStageSelectButton button;
};

// The levels of a course. After a play they show what has changed: stars land, and the next level opens.
class SpecialStageSelectWindow : public EventListWindow {
public:
    // The base class is set up before the members, so noNavigationButtons is read before options
    // is moved into _options. Without the buttons the window waits for showNavigationButtons().
    SpecialStageSelectWindow(WindowManager& manager, std::string_view eventID, int courseID,
                             SpecialStageSelectOptions options)
        : EventListWindow(
              manager, WindowId::SPECIAL_STAGE_SELECT,
              {.hasCloseButton = !options.noNavigationButtons, .hasBackButton = !options.noNavigationButtons}),
          _eventID(eventID), _courseID(courseID), _options(std::move(options)),
          _course(SpecialStageAPI::getInstance().getCourseContext(courseID)) {
        if (_options.onAnimationEnd) _lock = IRootView::instance().lockTouches();  // nothing comes before what follows
    }

    void showNavigationButtons() { addNavigationButtonsLater(true, true); }

protected:
    void _onInit() override {
        EventListWindow::_onInit();
        addEventTitle(_eventID);
    }

    // Touches on the window are off from here until the news has been shown, so that no level can
    // be tapped while rows slide and buttons change.
    CommandPtr _onLoad() override {
        return CommandUtil::serial(
            false, *this,
            [this](FunctionCommand& self) {
                setTouchable(false);
                if (!isClosing() && !isHiding() && !Attempts::repeat([this] { build(); }, [this] { clear(); })) {
                    tell(StringBuilder::errorGetSpecialStageLevelListFailed());
                }
                // When build() only left a message there is no list to slide. showNews() then
                // finds no rows and yields no steps, and the last function still runs.
                if (_list) slideIn();
                // The news waits 0.9, which is the slide of 0.5 and a rest of 0.4. showNews()
                // itself is called now, so its tweens exist before the list has come to rest.
                self.then(SLIDE + PAUSE, showNews());
            },
            [this] {
                setTouchable(true);
                // A window that is already closing leaves this to _onDestroy().
                if (!isClosing()) end();
            });
    }

    void _onLeave(bool) override {
        // Sends the content back below the visible part, to where slideIn() had it start.
        if (_list) _list->forceScroll(_listHeight, 0.2);
    }
    void _onDestroy() override {
        EventListWindow::_onDestroy();
        end();
    }
    void _backButtonTapHandler() override { manager().showSpecialStageCourseWindow(_eventID); }

private:
    // Whoever waits for the news hears of their end in any case, even when there was nothing to show.
    void end() {
        // The callback is taken out of the options before it is called, so it is not called a
        // second time when _onDestroy() comes here after the news. The touch lock goes only
        // afterwards, which keeps touches off while the callback runs.
        std::exchange(_options.onAnimationEnd, {})(true);
        _lock.reset();
    }

    void build() {
        const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(_eventID);
        if (!event || !_course || _course->levelVoSet.empty()) {
            return tell(StringBuilder::errorGetSpecialStageLevelListFailed());
        }
        // Levels up to and including the head level are open.
        const int head = SpecialStageAPI::getInstance().getCourseHeadLevelID(event->eventStartStageId, *_course);
        ScrollList::Articles rows;
        for (const auto& stage : _course->levelVoSet) {
            const int level = static_cast<int>(stage->level);
            if (!_rows.empty()) _rows.back()->addLine();
            // rows.size() is still the index of the new row here, and serves both for its height
            // and for finding its progress.
            auto row = make<SpecialStageSelectWindowArticle>(FIRST_Y + ROW * static_cast<double>(rows.size()), level,
                                                             stateOf(rows.size(), level, head),
                                                             [this, level] { notifyLevelTap(level); });
            // The plain pointer is noted before the row's ownership moves on to the list.
            _rows.push_back(row.get());
            rows.push_back(std::move(row));
        }
        // -1 means that no level was just cleared, and then the head level is brought into view. A
        // negative index from getLevelIndex() falls back to the first row.
        const int shown = _options.clearAnimationLevelID == -1 ? head : _options.clearAnimationLevelID;
        _firstShown = std::max(0, SpecialStageAPI::getInstance().getLevelIndex(_courseID, shown));
        addList(std::move(rows), contentHeight());
        _list->show(false);
    }

    // Both go together, since the pointers in _rows would otherwise outlast the rows.
    void clear() {
        _rows.clear();
        _list.reset();
    }

    SpecialStageSelectButton::State stateOf(std::size_t place, int level, int head) const {
        // A level that is about to be unlocked starts out locked although it is within reach, so
        // that unlock() has something to open.
        SpecialStageSelectButton::State state{.isOpen = level <= head && level != _options.openAnimationLevelID,
                                              .hidesStars = level == _options.clearAnimationLevelID};
        // Progress is matched by place. With three entries the fourth level has none and keeps the
        // defaults, new and without stars.
        if (!_course->progress || place >= _course->progress->size()) return state;
        const SpecialStageDisplayProgressContext& progress = *(*_course->progress)[place];
        state.isNew = false;
        state.isCleared = progress.cleared;
        state.stars = progress.stars;
        return state;
    }

    double contentHeight() const { return ROW * static_cast<double>(_rows.size()); }

    // From below, until the level that matters stands in the middle.
    void slideIn() {
        // With a list 600 high and ten rows, row index 5 gives 720 + 72 - 300 = 492. Index 9 would
        // give 1068 and is held at 1440 - 600 = 840, the end of the content. Content shorter than
        // the list stays at 0.
        const double middle = ROW * _firstShown + ROW / 2 - _listHeight / 2;
        const double offset = _firstShown == 0 ? 0 : std::max(0.0, std::min(middle, contentHeight() - _listHeight));
        _list->content().setY(_listHeight);
        _list->forceScroll(-offset, SLIDE);
    }

    // The steps run one after the other, so the stars of the cleared level have landed before the
    // next level opens. IDs that match no row add no step.
    CommandPtr showNews() {
        Sprite& layer = manager().effectContainer();
        CommandItems steps;
        for (std::size_t i = 0; i < _rows.size(); ++i) {
            if (static_cast<int>(_course->levelVoSet[i]->level) != _options.clearAnimationLevelID) continue;
            steps.push_back(std::make_shared<PlayTweenCommand>(_rows[i]->button.landStars(layer)));
        }
        for (std::size_t i = 0; i < _rows.size(); ++i) {
            if (static_cast<int>(_course->levelVoSet[i]->level) != _options.openAnimationLevelID) continue;
            steps.push_back(std::make_shared<PlayTweenCommand>(_rows[i]->button.unlock(layer)));
        }
        return CommandUtil::serial(false, *this, steps);
    }

    void notifyLevelTap(int level) {
        if (!isClosing()) manager().showSpecialStageGameStartWindow(_eventID, _courseID, level);
    }

    std::string _eventID;
    int _courseID;
    SpecialStageSelectOptions _options;
    IRootView::TouchLock _lock;
    std::shared_ptr<SpecialStageDisplayCourseContext> _course;
    int _firstShown = 0;
    std::vector<SpecialStageSelectWindowArticle*> _rows;  // of the list
};

}  // namespace

void WindowManager::showSpecialStageSelectWindow(std::string_view eventID, int courseID,
                                                 const SpecialStageSelectOptions& options, OnResult onResult) {
    if (!answerIfOpen(WindowId::SPECIAL_STAGE_SELECT, onResult)) {
        exchange<SpecialStageSelectWindow>(std::move(onResult), eventID, courseID, options);
    }
}

void WindowManager::showSpecialStageSelectWindowNavigationButtons() {
    // The cast gives null when another window is on top, and then nothing happens.
    if (auto* window = dynamic_cast<SpecialStageSelectWindow*>(topWindow())) window->showNavigationButtons();
}
