#pragma once

#include "app/LoadingInfo.h"
#include "app/TitleButton.h"

// The picture of the title with what moves in it. It lies on the system's layer, above all that the game shows.
class TitleArt : public Sprite {
public:
    TitleArt();
    ~TitleArt() override;

    TitleButton btnStart;
    Owned<LoadingInfo> loadingInfo;

private:
    void fit();

    Owned<Image> _picture;
};
