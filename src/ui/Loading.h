#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/EmbedFontText.h"

// Darkens everything and takes all touches while something is fetched. It is not counted: one `hide` ends every `show`.
class Loading : public Sprite {
public:
    static Loading& instance();

    void show(bool useTransition = true);  // without a message at first; who waits long is told why
    void showLater();                      // takes the touches at once, but is seen only by who waits long
    void hide(bool useTransition = true);
    bool isShown() const { return _isShown; }

    void setText(std::string_view text) { _message.setText(text); }
    Image& baseImage() { return _base; }

    // Keeps it over what others hide meanwhile. Whoever sets it clears it again before anything that is to be tapped.
    bool ignoreHide = false;

private:
    Loading();
    void play(TweenPtr fade);

    Image _base;
    EmbedFontText _message;
    TweenPtr _fade;
    int _patience = 0;
    bool _isShown = false;
};
