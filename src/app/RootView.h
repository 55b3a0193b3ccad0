#pragma once

#include <array>
#include <functional>

#include "app/SceneManager.h"
#include "map/BannerArea.h"
#include "map/Footer.h"
#include "map/Header.h"
#include "map/RankingStrip.h"
#include "platform/drawing/TiledImage.h"
#include "ui/IRootView.h"
#include "ui/WhiteScreen.h"
#include "ui/WindowManager.h"

class TitleScene;

// The root of all that is seen: the layout of 640 × 960 units, as large as the stage allows, over a pattern that fills
// the rest. Scenes lie lowest, then the windows under the map's footer, the others, and effects on top.
class RootView : public BaseSprite, public IRootView {
public:
    using AddScenes = std::function<void(SceneManager&)>;

    explicit RootView(AddScenes addScenes);
    ~RootView() override { dispose(); }

    SceneManager& sceneManager() { return *_sceneManager; }
    WindowManager& windowManager() { return *_windowManager; }

    void setPattern(TexturePtr pattern) override;

    // The bars of the map. Those that belong to a player who knows the rules wait until he does.
    void showHeader(bool useTransition = true) override { _header->show(useTransition); }
    void hideHeader(bool useTransition = true) override { _header->hide(useTransition); }
    void showBannerArea(bool useTransition = true) override { _bannerArea->show(useTransition); }
    void hideBannerArea(bool useTransition = true) override { _bannerArea->hide(useTransition); }
    void forceHideBannerArea(bool useTransition = true) override { _bannerArea->forceHide(useTransition); }
    void updateBanners(bool updateLayout = true) override;
    void updateWeeklyMissionBanner() override { _bannerArea->updateWeeklyMissionBanner(); }
    void updateDailyScratchOwnItem() override { _bannerArea->updateDailyScratchOwnItem(); }
    void showFooter(bool useTransition = true) override;
    void hideFooter(bool useTransition = true) override { _footer->hide(useTransition); }

    void showRanking(int levelId, bool useTransition = true) override {
        _ranking->show(useTransition, RankingStrip::Stage{levelId});
    }
    void showSpecialStageRanking(int levelId, int eventStartStageID, std::shared_ptr<IContext> progress,
                                 bool useTransition = true) override {
        _ranking->show(useTransition, RankingStrip::Stage{levelId, eventStartStageID, std::move(progress)});
    }
    void hideRanking(bool useTransition = true) override { _ranking->hide(useTransition); }

    void updateMessageCount() override { _footer->updateMessageCount(); }
    bool isRankingShowing() const override { return RankingStrip::isRankingShowing; }
    void updateMapAttentionIcon() override { _footer->updateMapAttentionIcon(); }
    void setCovered(bool isCovered) override;
    WindowManager* frontWindows() override { return _windowManager.get(); }
    std::string_view newSceneId() const override { return _sceneManager ? _sceneManager->newSceneId() : ""; }
    int getCurrentAreaID() const override;
    void gotoSpecifiedArea(int areaId, bool isExtraStageMode) override {
        _sceneManager->gotoSpecifiedArea(areaId, isExtraStageMode);
    }
    void openSpecialStageWindow() override;
    void gotoGameScene(PlaySetup setup) override { _sceneManager->gotoGameScene(std::move(setup)); }

    // On the title, while it is shown. Whoever builds a list with messages has each counted at once.
    CommandPtr setLoadingMessage(std::string_view text) override;
    void changeLoadingMessage(std::string_view text) override;
    void hideTitleSceneLoadingInfo();
    void enableTitleScenePlayButton();
    TouchLock lockTouches() override;
    bool isLocked() const override { return !_touchLock.expired(); }
    void setNativeTouchable(bool touchable) override;

protected:
    void _implInitialize(const std::any& arguments) override;
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void fit();
    void unlockTouches();
    TitleScene* title() const;  // while it is shown

    AddScenes _addScenes;
    TexturePtr _pattern;       // null for the usual one
    int _loadingMessages = 0;  // those that move the bar
    Owned<TiledImage> _background;
    std::array<Image*, 4> _rim{};  // above, below, left and right of the layout
    Sprite _content;
    Sprite _scenes, _menuLayer, _modalLayer, _effectLayer, _addedEffectLayer;
    Owned<WindowManager> _windowManager;
    Owned<SceneManager> _sceneManager;
    Owned<Header> _header;
    Owned<BannerArea> _bannerArea;
    Owned<Footer> _footer;
    Owned<RankingStrip> _ranking;
    Owned<WhiteScreen> _cover;
    std::weak_ptr<void> _touchLock;  // one for all who hold it
};
