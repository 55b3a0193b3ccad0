#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "map/NavigationBar.h"
#include "map/RankingArticle.h"
#include "ui/EmbedFontText.h"
#include "ui/ImageBalloonButton.h"

class WindowManager;

// How friends did on a level, along the lower edge under its start and result windows. Who has linked no network is offered
// that instead, and sees his own best.
class RankingStrip : public NavigationBar {
public:
    struct Stage {
        int levelId = 0;
        int eventStartStageId = 0;                     // 0 on the way
        std::shared_ptr<IContext> progress = nullptr;  // of the player on the level of an event
    };

    explicit RankingStrip(WindowManager& windows);

    // From the request to the end of the hiding. No question about linked accounts comes up meanwhile.
    static inline bool isRankingShowing = false;

protected:
    void build() override;
    void enter() override;
    void leave() override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    using Entry = std::shared_ptr<RankingContext>;

    CommandPtr askRanking();
    void setOffersVisible(bool isVisible);
    std::optional<int> ownBest() const;
    void addCard(const Entry& entry, bool isOwn);
    void settleConflict();

    void onLinkTap();
    void onCoinTap(std::size_t index, const Entry& entry);
    void sendCoin(std::size_t index, const std::string& memid);

    WindowManager& _windows;
    Stage _stage;
    ImageBalloonButton _linkButton;
    std::optional<EmbedFontText> _note;
    Image* _balloon = nullptr;
    std::vector<Owned<RankingArticle>> _cards;
    std::optional<std::int64_t> _lastShow;  // milliseconds
    bool _isInConflict = false;
};
