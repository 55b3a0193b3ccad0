#pragma once

#include <string>
#include <string_view>

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// One line that the player types, above everything, with the input method of his system. What he types goes to the one
// that was made last.
class TextInput : public Sprite {
public:
    static inline const EventType CHANGE{"change"};
    static inline const EventType DONE{"done"};  // by the return key

    enum Key { BACKSPACE = 8, RETURN = 13, DELETE = 127, RIGHT = 0x4000004F, LEFT = 0x40000050, ENTER = 0x40000058 };

    struct Look {
        double fontSize = 24;
        unsigned color = 0x000000;
    };
    static constexpr int MOST_CHARACTERS = 10;

    // The box lies on the stage.
    TextInput(const Rectangle& box, const Look& look, std::string_view text = {}, int mostCharacters = MOST_CHARACTERS);
    ~TextInput() override;

    static TextInput* focused();  // null while there is none

    std::string text() const { return _before + _behind; }
    void setText(std::string_view text);  // without a report

    void type(std::string_view characters);
    void compose(std::string_view unfinished);  // shown, but not yet part of the text
    bool takeKey(int code);                     // all but the back key

protected:
    void onRelease() override;

private:
    void change(bool isChanged);
    void show();
    void blink();
    void end();

    Rectangle _box;
    int _mostCharacters;
    std::string _before, _behind;  // the caret
    std::string _unfinished;
    Sprite _line;
    TextField _text, _textBefore;  // the second one measures
    Shape _underline;
    Shape _caret;
    TweenPtr _blinking;
};
