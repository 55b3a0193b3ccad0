/*
 * Declares the scene around a play, whose three overrides make it ready, show it and hide it,
 * while the private steps run in between.
 */
#pragma once

#include "data/PlaySetup.h"
#include "platform/drawing/Image.h"
#include "session/GameSceneEvent.h"
#include "ui/BaseScene.h"
#include "ui/ISceneManager.h"
#include "ui/WhiteScreen.h"

class GameStateData;

// Hosts one play at a time. It zooms in on each, and out when it is over.
class GameScene : public BaseScene {
public:
    // Hidden at first, so that _implHide has nothing to do before the first showing.
    explicit GameScene(ISceneManager& manager) : BaseScene(SceneId::GAME), _manager(manager) { setVisible(false); }

    bool isPlaying() const { return _isPlaying; }

protected:
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& request) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void addLoading();
    void buildPlay(const GameStateData& start);
    void startPlay(const PlaySetup& setup);
    void onComplete(const GameSceneEvent& event);
    void zoomAboutCenter(bool isZoomed);

    ISceneManager& _manager;
    // True from startPlay until the play completes or the scene hides.
    bool _isPlaying = false;
    bool _isClearedBeforePlaying = false;
    // Present from addLoading until buildPlay is done.
    Owned<WhiteScreen> _loading;
    Owned<Image> _flash;
};
