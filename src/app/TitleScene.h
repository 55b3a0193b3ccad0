#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/TextField.h"
#include "ui/BaseScene.h"
#include "ui/ISceneManager.h"
#include "ui/ImageBalloonButton.h"

// The first scene: a bar while everything is made ready, then a button to play. It leads to the map, or straight into a play
// on the very first start and when an interrupted one is taken up.
class TitleScene : public BaseScene {
public:
    explicit TitleScene(ISceneManager& manager) : BaseScene(SceneId::TITLE), _manager(manager) {}

    // Of `steps` messages each moves the bar on by one, unless the bar is to stay.
    void showLoadingInfo(std::string_view text, int steps, bool isCountFixed = false);
    void hideLoadingInfo();
    void enablePlayButton(bool useTransition = true);
    void disablePlayButton();

    Sprite& art() { return _art; }

protected:
    void _implInitialize(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    Owned<TextField> addText(double y, double size);
    void moveBar();
    void moveDots();
    void showButtons(bool useTransition);
    void breathe();
    void onPlay();
    void askToResume();
    void dropSavedPlay();
    void leave();

    ISceneManager& _manager;
    Sprite _art;
    Owned<Image> _picture, _barBox, _bar;
    Owned<TextField> _message, _progress;
    ImageBalloonButton _playButton;
    TweenPtr _appearance, _breath;
    bool _isPlayButtonEnabled = false, _isLoading = false;
    int _shownMessages = 0, _barGoal = 0, _dotPhase = 0;
    double _barWidth = 0;
    std::string _dots;
};
