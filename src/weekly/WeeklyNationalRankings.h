#pragma once

#include "data/WeeklyStageContext.h"
#include "ui/LabelBalloonButton.h"
#include "ui/ScrollList.h"
#include "ui/TabContent.h"

class WeeklyRankingArticle;
class WindowManager;

// A week's ranking of the whole country: the best, those around the player, and how many reached how much. It is
// fetched when the page is first opened.
class WeeklyNationalRankings : public TabContent {
public:
    WeeklyNationalRankings(WindowManager& windows, int rankingWeek);

    void show() override;
    void changeMyIconAndNickname(int iconID, std::string_view changedNickName);

private:
    void init();
    void tell(std::string_view text, double y);
    void build(const WeeklyRankingContextSet* top, const WeeklyRankingContextSet& surroundings,
               const std::vector<WeeklyNationalRangeContext>& ranges, std::string_view stageMode);
    void addShareButton(double score, int rank);

    WindowManager& _windows;
    int _rankingWeek;
    Image& _persons;
    std::vector<WeeklyRankingArticle*> _ownRows;
    Owned<ScrollList> _list;
    Owned<EmbedFontText> _message;
    Owned<LabelBalloonButton> _shareButton;
};
