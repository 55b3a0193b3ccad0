#pragma once

#include "data/Param.h"
#include "ui/EmbedFontText.h"
#include "ui/LightSpriteBalloonButton.h"

// A banner at the right edge of the map: a picture with a line of text that runs along its lower edge. It slides in and
// out of the screen. Its origin is the middle of its right edge.
class BannerButton : public LightSpriteBalloonButton {
public:
    explicit BannerButton(TexturePtr texture = nullptr, std::string_view text = {});

    void changeBaseImageTexture(const TexturePtr& texture);
    void setText(std::string_view text) { _caption.setText(text); }

    void startTextTween(double delay = 0);
    void stopTextTween();
    void pauseTextTween(bool isPaused);

protected:
    void _implShow(bool) override { slideTo(Param::CONTENT_W); }
    void _implHide(bool) override { slideTo(placeBeyond()); }
    void _implDispose() override;

private:
    double placeBeyond() const;  // the right edge of the screen
    void slideTo(double x);

    Image _base;
    Sprite _strip;  // in which the text is seen
    EmbedFontText _caption;
    TweenPtr _slide, _ticker;
    bool _isTickerPaused = false;
};
