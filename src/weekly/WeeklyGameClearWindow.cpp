/*
 * Shows the result of a won weekly play in one of two layouts: a large window with a money report,
 * or a medium one with the time on a plate. The stage mode of the result decides between them in
 * _onInit, which builds all parts. The head starts in _onReady and the money report later, in
 * _showedParts; _onLeave sends both away again.
 */
#include "api/WeeklyStageAPI.h"
#include "data/TextureName.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "media/TextureManager.h"
#include "media/texts/Names.h"
#include "ui/BaseWindow.h"
#include "ui/TimeText.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyClearHead.h"
#include "weekly/WeeklyMoneyReport.h"

namespace {

// The head's places differ because the time plate needs other room beneath than the money report
// does.
constexpr WeeklyClearHead::Places ABOVE_MONEY{190, 320, 330}, ABOVE_TIME{195, 312, 320};

// A time on its plate, whose digits roll; for the best result of the week they take longer.
class TimePlate : public Sprite {
public:
    TimePlate(int time, bool isBestScore) : _plate(TextureManager::instance().createImage("window_weekly_score_base")) {
        setTouchable(false);
        addChild(*_plate);
        _time.moveTo(120, 19);
        addChild(_time);
        setPivot(_plate->width() / 2, _plate->height() / 2);
        // The digits start rolling as soon as the plate is made, which happens in _onInit and so
        // earlier than the motions of the head.
        _time.startMotion(time, isBestScore ? 1.5 : 1);
    }

private:
    Owned<Image> _plate;
    TimeText _time;
};

// A won play of the week's stage, once the server has it.
class WeeklyGameClearWindow : public BaseWindow {
public:
    WeeklyGameClearWindow(WindowManager& manager, std::shared_ptr<WeeklyStageResultContext> result, bool isBestScore,
                          double scoreRatio)
        : BaseWindow(manager, WindowId::WEEKRY_GAME_CLEAR, WindowType::MODAL), _result(std::move(result)),
          _isBestScore(isBestScore), _scoreRatio(scoreRatio) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        // Every later choice of layout hangs on this flag: window size, height of the buttons,
        // places of the head, and whether _money exists at all.
        const bool isMoney = StringBuilder::isMoneyWeek(_result->weekStageMode);
        setWindowSize(isMoney ? WindowSize::LARGE : WindowSize::MEDIUM);
        const double x = localCenterX(), buttonY = buttonBottomY() + (isMoney ? 20 : 5);
        addStaticImage("window_weekly_title", x, titleY() - 20);
        _head = make<WeeklyClearHead>(manager(), _isBestScore, isMoney ? ABOVE_MONEY : ABOVE_TIME);
        _head->setX(x);
        addChild(*_head);
        if (isMoney) {
            addStaticImage("window_weekly_line", x, 714);
            _money = make<WeeklyMoneyReport>(manager(), *_result, _scoreRatio, _isBestScore);
            addChild(*_money);
        } else {
            addEntity(make<TimePlate>(_result->time, _isBestScore), x, 450);
            addStaticImage("window_weekly_time_title", x, 390);
        }
        addImageBalloonButton("window_weekly_btn_share", x - 120, buttonY, [this, isMoney] {
            // The total score goes along only in a money week; in a time week 0 is passed.
            manager().showShareWindow(_result, {}, isMoney ? WeeklyStageAPI::getTotalScore(*_result) : 0);
        });
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_cleared_button_label_next", x + 120, buttonY,
                              [this] { requireClosing(true); });
    }

    void _onReady(bool) override {
        // Tells _onLeave that the head has been started and has something to stop.
        _isOpen = true;
        _head->start();
    }
    void _showedParts() override {
        // The player may have asked to close before the parts were shown, and the report must not
        // start then. In a time week there is none.
        if (_money && !isClosing()) _money->start();
    }
    // It runs once before the window is shown, too.
    void _onLeave(bool useTransition) override {
        if (!_isOpen) return;
        _head->leave(useTransition);
        // With useTransition false the call is still needed, as the head and the report are told
        // to leave in either case.
        if (_money) _money->leave(useTransition);
    }

private:
    std::shared_ptr<WeeklyStageResultContext> _result;
    bool _isBestScore;
    double _scoreRatio;
    bool _isOpen = false;
    Owned<WeeklyClearHead> _head;
    // Stays empty in a time week, so each use asks first.
    Owned<WeeklyMoneyReport> _money;
};

}  // namespace

void WindowManager::showWeeklyGameClearWindow(std::shared_ptr<WeeklyStageResultContext> result,
                                              std::shared_ptr<WeeklyStageRegisterdContext> registered,
                                              double scoreRatio, OnResult onResult) {
    // Only the best-score flag is read from `registered`, which therefore must not be null; the
    // window shares ownership of `result`.
    push<WeeklyGameClearWindow>(std::move(onResult), std::move(result), registered->isBestScore, scoreRatio);
}
