#pragma once

#include <string>
#include <string_view>

#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"
#include "platform/window/TouchEvent.h"

// One line that the player types, above everything, with the input method of his system. What he types goes to the one
// that was made last.
class TextInput : public Sprite {
public:
    static inline const EventType CHANGE{"change"};
    static inline const EventType DONE{"done"};  // by the return key

    // As the system numbers them; SHIFT is added to those that move the caret.
    enum Key {
        SELECT_ALL = 1,
        COPY = 3,
        BACKSPACE = 8,
        RETURN = 13,
        PASTE = 22,
        CUT = 24,
        DELETE = 127,
        HOME = 0x4000004A,
        END = 0x4000004D,
        RIGHT = 0x4000004F,
        LEFT = 0x40000050,
        ENTER = 0x40000058,
        SHIFT = 0x20000000
    };

    struct Look {
        double fontSize = 24;
        unsigned color = 0x000000;
    };
    static constexpr int MOST_CHARACTERS = 10;

    // The box lies on the stage.
    TextInput(const Rectangle& box, const Look& look, std::string_view text = {}, int mostCharacters = MOST_CHARACTERS);
    ~TextInput() override;

    static TextInput* focused();  // null while there is none

    // What is seen, with what the input method hasn't finished yet.
    std::string text() const;
    void setText(std::string_view text);  // without a report
    Rectangle caret() const;              // on the stage

    void type(std::string_view characters);
    void compose(std::string_view unfinished, int caret = -1);  // the next call takes its place; −1 is its end
    void finish();                                              // what is unfinished stays as it is
    bool takeKey(int code);                                     // all but the back key

protected:
    void onRelease() override;
    DisplayObject* hitContent(Point) override { return this; }

private:
    void onTouch(const TouchEvent& event);
    std::size_t placeAt(double x);
    double widthOf(std::u32string_view text);
    void moveCaret(std::size_t place, bool selects);
    void insert(std::string_view characters);
    void removeSelection();
    std::u32string selection() const;
    void change(const std::string& before);
    void show();
    void blink();
    void end();

    Rectangle _box;
    std::size_t _mostCharacters;
    std::u32string _text;
    std::size_t _caret = 0, _anchor = 0;  // what lies between them is selected
    std::u32string _unfinished;           // at the caret
    std::size_t _unfinishedCaret = 0;
    std::int64_t _lastClick = -1000;
    bool _isDragged = false;
    Sprite _line;
    Shape _mark;  // below what is selected
    TextField _shown, _measured;
    Shape _underline;
    Shape _caretLine;
    TweenPtr _blinking;
};
