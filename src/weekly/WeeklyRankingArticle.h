#pragma once

#include <string_view>

#include "data/WeeklyRankingContext.h"
#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/Image.h"
#include "ui/EmbedFontText.h"
#include "weekly/LayeredArticle.h"

// A person in a week's ranking, among friends or in the whole country, with what he reached in the week's mode.
class WeeklyRankingArticle : public LayeredArticle {
public:
    static constexpr double HEIGHT = 110;

    WeeklyRankingArticle(double top, const WeeklyRankingContext& person, std::string_view stageMode,
                         bool isNationalRanking = false);

    bool isOwn() const { return _isOwn; }                                      // the player's
    void changeIcon(int iconID);                                               // unless a network has given it
    void changeIconAndNickname(int iconID, std::string_view changedNickName);  // of a national row

    // For a row that stands alone.
    void setPivotCenter();
    void brightEffect();

protected:
    void _implDispose() override;

private:
    void addIcon(const WeeklyRankingContext& person, bool isNationalRanking);
    void addTexts(const WeeklyRankingContext& person, std::string_view stageMode);
    EmbedFontText& addText(Layer layer, std::string_view text, double x, double y, double width);

    bool _isOwn;
    Image* _base = nullptr;
    Image* _icon = nullptr;  // null when a network has given it
    EmbedFontText* _nickname = nullptr;
    std::shared_ptr<ColorMatrixFilter> _brightness = std::make_shared<ColorMatrixFilter>();
    TweenPtr _brightening;
};
