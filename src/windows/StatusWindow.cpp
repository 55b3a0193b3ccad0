/*
 * Shows the player's records as a scrolling list. Stars, level and score come from local objects,
 * the weekly victories and the play count from a status request made while the window loads. If
 * the answer holds weekly figures, addRows() stacks the rows and shows the list; otherwise
 * tellFailure() puts a message and a scene in its place. The rows receive finished texts, except
 * for the score board, which gets a number to count to.
 */
#include "api/CallAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "data/UserContext.h"
#include "media/StringBuilder.h"
#include "platform/data/Numbers.h"
#include "ui/BaseWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"
#include "windows/AverageStars.h"
#include "windows/StatusWindowArticles.h"

namespace {

constexpr double LIST_TOP = 100, LIST_HEIGHT = 686, ROWS_TOP = 5, TITLE_HIGHER = 10;
constexpr double FAILURE_BELOW_CENTER = 20, FAILURE_WIDTH = 400;

std::string starsOf(const StatusAPI& status) {
    const int total = status.getTotalStars();
    return StringBuilder::statusStars(localNumber(total)) + "/" +
           StringBuilder::statusStars(numberText(averageStars(total, status.getClearedStageNum())));
}

// What the player has reached so far. Some of it only the server knows.
class StatusWindow : public BaseWindow {
public:
    explicit StatusWindow(WindowManager& manager, std::string_view windowType = WindowType::MENU)
        : BaseWindow(manager, WindowId::STATUS, windowType) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_STATUS);
        addStaticImage("window_status_root_label_title", localCenterX(), titleY() - TITLE_HIGHER);
    }

    CommandPtr _onLoad() override {
        return CallAPI::step(*this, UserAPI::getInstance(), &UserAPI::getStatus, [this](const CallAPI& call) {
            // The answer can come when the player is already leaving, and then nothing may be
            // built any more.
            if (isHiding() || isClosing()) return;
            const auto member = call.context<UserContext>();
            // What is stored here knows nothing of the weeks.
            member && member->weeklyMissionVictoryCount.isObject() ? addRows(*member) : tellFailure();
        });
    }

    void _onLeave(bool useTransition) override {
        // There is no list if the request failed or the window left before its answer.
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    void addRows(const UserContext& member) {
        const StatusAPI& status = StatusAPI::getInstance();
        const auto times = [&member](const char* rank) {
            return StringBuilder::statusTimes(localNumber(member.weeklyMissionVictoryCount[rank].toInt()));
        };
        const int best = member.weeklyMissionBestNationalRank;

        ScrollList::Articles rows;
        double top = ROWS_TOP;
        // A row is built with the current top before add() moves top on by its HEIGHT. The rows
        // thus start at 5, 135, 200, 420 and 698, and top ends at 778, the length handed to the
        // list, which shows 686 of it. The reference stays valid because only the pointer moves
        // into the vector, not the row.
        const auto add = [&rows, &top]<class Row>(Owned<Row> row) -> Row& {
            Row& reference = *row;
            rows.push_back(std::move(row));
            top += Row::HEIGHT;
            return reference;
        };
        StatusWindowScoreBoard& board = add(make<StatusWindowScoreBoard>(top));
        add(make<StatusWindowStarLevel>(top,
                                        StringBuilder::getStarLevelName(SelfStatus::getInstance().getStarLevel())));
        add(make<StatusWindowTotalStars>(top, starsOf(status),
                                         StringBuilder::statusStars(localNumber(status.getSpecialStageStars()))));
        add(make<StatusWindowWeeklyMissionVictories>(
            top,
            StatusWindowWeeklyMissionVictories::Values{times("first_rank"), times("second_rank"), times("third_rank"),
                                                       StringBuilder::statusRank(best, localNumber(best))}));
        add(make<StatusWindowTotalPlayCount>(top, StringBuilder::statusTimes(localNumber(member.totalPlayCount))));

        _list = make<ScrollList>(*this, ScrollList::inWindow(*this, LIST_TOP, LIST_HEIGHT), top, std::move(rows));
        _list->show();
        // The board starts at 0, so counting begins only now that the list is shown.
        board.updateTotolScore(static_cast<double>(status.getTotalScore()));
    }

    void tellFailure() {
        const double y = localCenterY() + FAILURE_BELOW_CENTER;
        const DisplayObject& text =
            addDeviceTextField(StringBuilder::errorGetStatusFailed(), localCenterX(), y, FAILURE_WIDTH);
        // Half the height of the text is added to its middle, so the scene follows the lower edge
        // however many lines the message takes.
        addScene("window_status_scene", y + text.height() / 2);
    }

    Owned<ScrollList> _list;
};

}  // namespace

void WindowManager::showStatusWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::STATUS, onResult)) exchange<StatusWindow>(std::move(onResult));
}
