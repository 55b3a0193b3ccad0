#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/EmbedFontText.h"
#include "ui/IRootView.h"

// Darkens everything and takes all touches while something is fetched.
class Loading : public Sprite {
public:
    static Loading& instance();

    // Of somebody who may wait beside others: the overlay stays until the last of them has ended.
    class Wait {
    public:
        // Seen later, it takes the touches at once, but darkens only for who waits long.
        void begin(bool isSeenLater = false, bool useTransition = true);
        void end(bool useTransition = true);

    private:
        bool _isOn = false;
    };

    // One wait for all others: however often it was shown, one `hide` ends it.
    void show(bool useTransition = true) { _common.begin(false, useTransition); }
    void hide(bool useTransition = true);
    bool isShown() const { return _waits > 0; }

    void setText(std::string_view text) { _message.setText(text); }
    Image& baseImage() { return _base; }

    // Keeps it over what others hide meanwhile. Whoever sets it clears it again before anything that is to be tapped.
    bool ignoreHide = false;

private:
    Loading();
    void appear(bool useTransition);
    void disappear(bool useTransition);
    void vanish();
    void play(TweenPtr fade);

    Image _base;
    EmbedFontText _message;
    TweenPtr _fade;
    Wait _common;
    IRootView::TouchLock _lock;
    int _waits = 0, _patience = 0;
    bool _isLong = false;
};
