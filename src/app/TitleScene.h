#pragma once

#include "app/TitleArt.h"
#include "ui/BaseScene.h"
#include "ui/ISceneManager.h"

// The first scene of every run. It tells how far the start has come, then lets the player in: to the map, to his very
// first play, or back into one that was interrupted.
class TitleScene : public BaseScene {
public:
    explicit TitleScene(ISceneManager& manager) : BaseScene(SceneId::TITLE), _manager(manager) {}

    void showLoadingInfo(std::string_view text, int steps, bool isCountFixed = false);
    void hideLoadingInfo();
    void enablePlayButton(bool useTransition = true);
    void disablePlayButton();

protected:
    void _implInitialize(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    void fadeArt(bool isSeen);
    void keepPicture();
    void bringButtonsIn(bool useTransition);
    void settleConflict(bool useTransition);
    void linkAccount();
    void accountLinked();
    void refreshPlayer(std::function<void()> then = {});
    void play();
    void askToResume(int levelId);
    static void giveUp(bool isWeekly);
    void leave(int levelId);

    ISceneManager& _manager;
    Owned<TitleArt> _art;   // until the player has left
    Owned<Image> _picture;  // behind the windows, for which the art makes room
    bool _isPlayButtonEnabled = false;
};
