/*
 * Lays out the rows of the status list from pictures, colored strips and texts. Positions count
 * from the middle of a row across and from its top down. A row passes its HEIGHT to the base,
 * which draws the dividing line near the foot, then adds its headings and lines and calls
 * initialize() last. Only the score board changes after that, when updateTotolScore() starts its
 * counter.
 */
#include "windows/StatusWindowArticles.h"

#include "media/TextureManager.h"
#include "platform/drawing/NineSliceImage.h"

namespace {

constexpr double ICON_X = -245, LABEL_LEFT = -210, VALUE_RIGHT = 265, VALUE_WIDTH = 380, VALUE_SIZE = 28;
constexpr double HEADING_Y = 26, LINE = 50, FIRST_LINE_Y = HEADING_Y + 44, SECOND_PART = 106, LEVEL_Y = 30;
constexpr Rectangle STRIP_CENTER{20, 20, 20, 8};
constexpr double STRIP_WIDTH = 584, STRIP_HEIGHT = 48;
constexpr double SCORE_SCALE = 0.872, BOARD_Y = 82;
constexpr Point COINS{-238, BOARD_Y - 4};
constexpr Point SCORE{-250, 50};  // so that the digits stand before the signs of the board
constexpr Point TRILLIONS{-73, BOARD_Y + 1};
// 100,000,000 such units make 1,000,000,000,000 yen.
constexpr double TRILLION = 1e8;  // sums count in units of 10,000 yen

}  // namespace

StatusWindowArticle::StatusWindowArticle(double top, double height) : ScrollListArticle(top) {
    addPicture("window_status_root_list_line", 0, height - 4);
}

void StatusWindowArticle::addPicture(std::string_view name, double x, double y) {
    Owned<Image> picture = TextureManager::instance().createImage(name, true);
    picture->moveTo(x, y);
    keep(std::move(picture));
}

void StatusWindowArticle::addLine(const std::string& strip, std::string_view icon, std::string_view label,
                                  const std::string& value, double y) {
    // The strip is added first, so that icon, label and value lie on top of it. It reaches from
    // -292 to 292.
    auto& ground = create<NineSliceImage>(
        TextureManager::instance().getTexture("window_status_root_" + strip + "_strip"), STRIP_CENTER);
    ground.setSize(STRIP_WIDTH, STRIP_HEIGHT);
    ground.moveTo(-STRIP_WIDTH / 2, y - STRIP_HEIGHT / 2);
    addPicture(icon, ICON_X, y);
    Owned<Image> name = TextureManager::instance().createImage(label, true);
    // Pictures are placed by their middle, so half the width is added to make labels of different
    // lengths start at the same left edge.
    name->moveTo(LABEL_LEFT + name->width() / 2, y);
    keep(std::move(name));
    auto text = make<EmbedFontText>(value, VALUE_WIDTH, 0, true, VALUE_SIZE);
    text->setHAlign(HAlign::RIGHT);
    // The box is 380 wide around 265 - 190 = 75, so its right edge, where the text ends, is at
    // 265.
    text->moveTo(VALUE_RIGHT - VALUE_WIDTH / 2, y);
    keep(std::move(text));
}

StatusWindowScoreBoard::StatusWindowScoreBoard(double top) : StatusWindowArticle(top, HEIGHT) {
    addHeading("window_status_root_total_score_label", HEADING_Y - 4);
    addPicture("window_status_root_score_base", 0, BOARD_Y);
    addPicture("window_status_root_score_coins", COINS.x, COINS.y);
    _score.setScale(SCORE_SCALE);
    _score.moveTo(SCORE.x, SCORE.y);
    _score.setScore(0);
    // The score is a member of the board, so it is only added as a child and not handed over with
    // keep() like the pictures.
    addChild(_score);
    initialize();
}

void StatusWindowScoreBoard::updateTotolScore(double totalScore) {
    // Stores the new score and compares it with the old one, so the same total doesn't start the
    // motion again. As _latest begins at 0, a total of 0 simply leaves the 0 that the constructor
    // has set.
    if (std::exchange(_latest, totalScore) == totalScore) return;
    if (totalScore >= TRILLION) addPicture("window_status_root_score_trillions", TRILLIONS.x, TRILLIONS.y);
    _score.startMotion(totalScore);
}

StatusWindowStarLevel::StatusWindowStarLevel(double top, const std::string& level) : StatusWindowArticle(top, HEIGHT) {
    addLine("level", "window_status_root_star_level_medal", "window_status_root_star_level_label", level, LEVEL_Y);
    addPicture("window_status_root_star_icon", ICON_X, LEVEL_Y - 3);
    initialize();
}

StatusWindowTotalStars::StatusWindowTotalStars(double top, const std::string& totalAndAverage,
                                               const std::string& inSpecialStages)
    : StatusWindowArticle(top, HEIGHT) {
    addHeading("window_status_root_total_stars_title", HEADING_Y);
    addLine("stars", "window_status_root_star_icon", "window_status_root_total_stars_label", totalAndAverage,
            FIRST_LINE_Y);
    addHeading("window_status_root_total_stars_title2", HEADING_Y + SECOND_PART);
    addLine("specialstage", "window_status_root_star_icon", "window_status_root_specialstage_stars_label",
            inSpecialStages, FIRST_LINE_Y + SECOND_PART);
    initialize();
}

StatusWindowWeeklyMissionVictories::StatusWindowWeeklyMissionVictories(double top, const Values& values)
    : StatusWindowArticle(top, HEIGHT) {
    addHeading("window_status_root_weekly_mission_victory_count_label", HEADING_Y);
    double y = FIRST_LINE_Y;
    // The rank names the strip and begins the names of icon and label, so a new line needs all
    // three textures. The lines stand at 70, 120, 170 and 220.
    for (const auto& [rank, value] : {std::pair("first_rank", values.first),
                                      {"second_rank", values.second},
                                      {"third_rank", values.third},
                                      {"japan_rank", values.bestRank}}) {
        const std::string name = std::string("window_status_root_") + rank;
        addLine(rank, name + "_icon", name + "_label", value, y);
        y += LINE;
    }
    initialize();
}

StatusWindowTotalPlayCount::StatusWindowTotalPlayCount(double top, const std::string& count)
    : StatusWindowArticle(top, HEIGHT) {
    addLine("plays", "window_status_root_total_play_count_icon", "window_status_root_total_play_count_label", count,
            36);
    initialize();
}
