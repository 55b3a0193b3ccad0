#pragma once

#include "app/GameServiceButtons.h"
#include "app/LoadingInfo.h"
#include "app/TitleButton.h"

// The picture of the title with what moves in it. It lies on the system's layer, above all that the game shows.
class TitleArt : public Sprite {
public:
    static constexpr std::string_view PICTURE = "title_art";

    TitleArt();
    ~TitleArt() override;

    // The button for linking an account is only there while it leads somewhere. The play button has its place then.
    void showButtons(bool canLink, bool useTransition);
    void hideButtons();
    void hideLinkButton();

    void fade(bool isSeen);  // so that a window can be seen

    TitleButton btnStart, btnFacebook;
    Owned<LoadingInfo> loadingInfo;

private:
    void fit();

    Owned<Image> _picture, _linkCaption;
    Owned<GameServiceButtons> _services;  // on Android
    TweenPtr _captionMotion, _fade;
};
