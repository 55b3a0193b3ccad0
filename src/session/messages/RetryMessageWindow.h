/*
 * Holds the sheet and the message that invites a tap to go on, while TemporarySprite does the
 * showing and hiding.
 */
#pragma once

#include "platform/drawing/Image.h"
#include "puzzle/screen/IRetryMessageWindow.h"
#include "session/TemporarySprite.h"
#include "ui/EmbedFontText.h"

// Darkens the screen of an interrupted play until the player touches it.
class RetryMessageWindow : public TemporarySprite, public IRetryMessageWindow {
public:
    using TemporarySprite::TemporarySprite;

    void show() override;
    void hide() override { TemporarySprite::hide(); }

protected:
    void _initialized() override;

private:
    static constexpr std::string_view RECOVERY_MESSAGE = "タップでゲームを再開します。";

    // One black pixel, which _initialized() scales to the content area. It is opaque in itself;
    // show() thins it to 0.6.
    Image _quad{Texture::color(1, 1, 0xFF000000)};
    EmbedFontText _message{RECOVERY_MESSAGE, 0, 0, true, 27, 0xFFFFFF};
};
