#pragma once

#include "data/ItemContext.h"
#include "social/LifeGaugeManager.h"
#include "ui/Badge.h"
#include "ui/BaseWindow.h"
#include "ui/WindowId.h"

// How many lives the player has, and every way to more of them.
class LifeWindow : public BaseWindow {
public:
    LifeWindow(WindowManager& manager, std::string_view windowType) : BaseWindow(manager, WindowId::LIFE, windowType) {}

protected:
    void _onInit() override;
    void _onFront(bool useTransition) override;
    void _onDestroy() override { _gauge.reset(); }

private:
    void addClock();
    void addHearts();
    void addButtons(bool isInReview);
    void addSocialButtons();

    void _updateButtons();
    void setShareable(bool isShareable);

    void fillUpFreely();
    void inviteFriends();
    void askFriends();

    enum class Network { TWITTER, LINE };
    struct ShareCheck {
        bool isAvailable = true, isServersFault = false;
    };
    void shareChecked(ShareCheck check);
    void share(Network network);
    void post(Network network, ShareCheck check);
    void tweet();
    void _waitComeBackToForegroundForLife();
    static void giveSharedLives(const Ref<LifeWindow>& window);
    void _increaseLife(int gotLives);  // 0 when there was no room for any

    bool _isFree = false;       // whether items are, since it was opened
    bool _checksAgain = false;  // the server didn't say whether a share counts today
    Owned<LifeGaugeManager> _gauge;
    Owned<EmbedFontText> _clock, _full;
    BitmapTextBalloonButton* _fillupButton = nullptr;
    Image* _garland = nullptr;  // around full hearts
    LabelBalloonButton* _coinButton = nullptr;
    Badge* _coinBadge = nullptr;
    std::vector<ImageBalloonButton*> _shareButtons;
};
