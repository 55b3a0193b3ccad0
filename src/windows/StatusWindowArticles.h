/*
 * Declares the rows of the status window on a common base that draws their pictures and lines. A
 * row is given its top in the list and finished texts. Its HEIGHT serves twice: the window adds it
 * to find the top of the next row, and the constructor passes it to the base for the dividing
 * line.
 */
#pragma once

#include "ui/EmbedFontText.h"
#include "ui/ScoreText.h"
#include "ui/ScrollListArticle.h"

// A row of the status window: headings, and lines of an icon, a label and a value at the right on a colored strip.
class StatusWindowArticle : public ScrollListArticle {
public:
    StatusWindowArticle(double top, double height);

protected:
    void addPicture(std::string_view name, double x, double y);
    void addHeading(std::string_view name, double y) { addPicture(name, 0, y); }
    void addLine(const std::string& strip, std::string_view icon, std::string_view label, const std::string& value,
                 double y);
};

class StatusWindowScoreBoard : public StatusWindowArticle {
public:
    static constexpr double HEIGHT = 130;
    explicit StatusWindowScoreBoard(double top);
    void updateTotolScore(double totalScore);  // counts there

private:
    ScoreText _score{ScoreText::TYPE_TOTAL};
    // The last total given, which tells a new score from a repeated one.
    double _latest = 0;
};

class StatusWindowStarLevel : public StatusWindowArticle {
public:
    static constexpr double HEIGHT = 65;
    StatusWindowStarLevel(double top, const std::string& level);
};

class StatusWindowTotalStars : public StatusWindowArticle {
public:
    static constexpr double HEIGHT = 220;
    StatusWindowTotalStars(double top, const std::string& totalAndAverage, const std::string& inSpecialStages);
};

class StatusWindowWeeklyMissionVictories : public StatusWindowArticle {
public:
    // Must grow with the lines: the fourth strip ends at 220 + 24 = 244, and the dividing line is
    // placed at 274.
    static constexpr double HEIGHT = 278;
    struct Values {
        std::string first, second, third, bestRank;
    };
    StatusWindowWeeklyMissionVictories(double top, const Values& values);
};

class StatusWindowTotalPlayCount : public StatusWindowArticle {
public:
    static constexpr double HEIGHT = 80;
    StatusWindowTotalPlayCount(double top, const std::string& count);
};
