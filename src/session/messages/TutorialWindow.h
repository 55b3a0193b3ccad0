#pragma once

#include <vector>

#include "media/sound/SoundItem.h"
#include "platform/drawing/FrameClip.h"
#include "puzzle/screen/ITutorialWindow.h"
#include "session/TemporarySprite.h"
#include "session/hud/HudParts.h"
#include "session/messages/WindowBase.h"

// Slides in from the top, and the mascot explains the game: a picture, a face and a voice for each page.
class TutorialWindow : public TemporarySprite, public ITutorialWindow {
public:
    using TemporarySprite::TemporarySprite;

    void show() override;
    void hide() override;
    void changeText(int level, int index, bool fade = false) override;

protected:
    void _initialized() override;

private:
    static void showPage(FrameClip& text, int index);
    void speak(int level, int index);

    WindowBase _frame{hudParts::picture("window_lesson_base")};
    bool _isFirstLesson = false;
    FrameClip* _person = nullptr;
    std::vector<FrameClip*> _textSet;  // the pages of each level
    Ref<SoundItem> _currentSound;
};
