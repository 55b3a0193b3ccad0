#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/BaseLevelContext.h"
#include "data/GameStageType.h"
#include "data/ItemContext.h"
#include "platform/drawing/Image.h"
#include "session/GameSceneEvent.h"
#include "ui/BaseScene.h"
#include "ui/ISceneManager.h"

// What is to be played. Without a record, an interrupted play is taken up.
struct PlayRequest {
    std::string stageType{GameStageType::NORMAL_STAGE};
    std::shared_ptr<BaseLevelContext> level = nullptr;  // of the kind that the stage asks for
    std::vector<ItemContext> items = {};
};

// Hosts one play at a time. It zooms in on each, and out when it is over.
class GameScene : public BaseScene {
public:
    explicit GameScene(ISceneManager& manager) : BaseScene("game"), _manager(manager) { setVisible(false); }

    bool isPlaying() const { return _isPlaying; }

protected:
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& request) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void addLoading();
    void resumeSaved(PlayRequest& request) const;
    void buildPlay(const PlayRequest& request);
    void startPlay();
    void onComplete(const GameSceneEvent& event);
    void zoomAboutCentre(bool isZoomed);

    ISceneManager& _manager;
    bool _isPlaying = false;
    bool _isClearedBeforePlaying = false;
    Owned<Sprite> _loading;
    Owned<Image> _flash;
};
