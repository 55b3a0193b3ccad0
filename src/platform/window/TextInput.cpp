#include "platform/window/TextInput.h"

#include <SDL_keyboard.h>

#include <algorithm>
#include <utility>

#include "platform/data/Numbers.h"
#include "platform/data/Unicode.h"
#include "platform/drawing/Stage.h"
#include "platform/window/KeyEvent.h"

namespace {

constexpr const char* FONT = "DF_FUTOMARUGOTHIC";

std::vector<TextInput*>& inputs() {
    static std::vector<TextInput*> all;
    return all;
}

int count(std::string_view text) {
    int characters = 0;
    for (std::size_t place = 0; place < text.size(); ++characters) nextCharacter(text, place);
    return characters;
}

std::size_t startOfLast(const std::string& text) {
    std::size_t last = 0;
    for (std::size_t place = 0; place < text.size();) {
        last = place;
        nextCharacter(text, place);
    }
    return last;
}

std::size_t endOfFirst(const std::string& text) {
    std::size_t place = 0;
    if (!text.empty()) nextCharacter(text, place);
    return place;
}

}  // namespace

TextInput::TextInput(const Rectangle& box, const Look& look, std::string_view text, int mostCharacters)
    : _box(box), _mostCharacters(mostCharacters), _text(0, box.height, "", FONT, look.fontSize, look.color),
      _textBefore(0, box.height, "", FONT, look.fontSize) {
    moveTo(box.x, box.y);
    setClip(Rectangle{0, 0, box.width, box.height});
    for (TextField* field : {&_text, &_textBefore}) field->setAutoSize(true, false);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{&_text, &_underline, &_caret}) {
        _line.addChild(*part);
    }
    addChild(_line);
    _caret.setFill(look.color);
    _caret.drawRectangle({0, (box.height - look.fontSize * 1.2) / 2, 2, look.fontSize * 1.2});
    _underline.setFill(look.color, 0.6);
    setText(text);

    inputs().push_back(this);
    Stage::instance().nativeLayer().addChild(*this);
    const double scale = Stage::instance().pixelScale();
    const SDL_Rect place{toInt(box.x * scale), toInt(box.y * scale), toInt(box.width * scale),
                         toInt(box.height * scale)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
    _blinking = tween::repeat(0, tween::serial({tween::wait(0.5), tween::call(*this, [this] { blink(); })}));
    _blinking->play();
}

TextInput::~TextInput() {
    end();
}

void TextInput::onRelease() {
    end();
    Sprite::onRelease();
}

void TextInput::end() {
    if (std::erase(inputs(), this) == 0) return;
    _blinking->stop();
    if (inputs().empty()) SDL_StopTextInput();
}

TextInput* TextInput::focused() {
    return inputs().empty() ? nullptr : inputs().back();
}

void TextInput::setText(std::string_view text) {
    _before = text;
    _behind.clear();
    _unfinished.clear();
    show();
}

void TextInput::type(std::string_view characters) {
    _unfinished.clear();
    bool isChanged = false;
    for (std::size_t place = 0; place < characters.size() && count(text()) < _mostCharacters;) {
        const std::size_t start = place;
        if (nextCharacter(characters, place) < ' ') continue;
        _before += characters.substr(start, place - start);
        isChanged = true;
    }
    change(isChanged);
}

void TextInput::compose(std::string_view unfinished) {
    _unfinished = unfinished;
    show();
}

bool TextInput::takeKey(int code) {
    switch (code) {
    case KeyEvent::BACK: return false;
    case RETURN:
    case ENTER: dispatchEventWith(DONE); break;
    case BACKSPACE: {
        const bool isChanged = !_before.empty();
        _before.resize(startOfLast(_before));
        change(isChanged);
        break;
    }
    case DELETE: {
        const bool isChanged = !_behind.empty();
        _behind.erase(0, endOfFirst(_behind));
        change(isChanged);
        break;
    }
    case LEFT:
        _behind.insert(0, _before.substr(startOfLast(_before)));
        _before.resize(startOfLast(_before));
        show();
        break;
    case RIGHT:
        _before += _behind.substr(0, endOfFirst(_behind));
        _behind.erase(0, endOfFirst(_behind));
        show();
        break;
    default: break;
    }
    return true;
}

void TextInput::change(bool isChanged) {
    show();
    if (isChanged) dispatchEventWith(CHANGE);
}

void TextInput::show() {
    _text.setText(_before + _unfinished + _behind);
    _textBefore.setText(_before);
    const double start = _textBefore.textWidth();
    _textBefore.setText(_before + _unfinished);
    const double end = _textBefore.textWidth();
    _underline.clear();
    if (!_unfinished.empty()) _underline.drawRectangle({start, _box.height - 3, end - start, 2});
    _caret.moveTo(end, 0);
    _caret.setVisible(true);
    _line.setX(std::min(0.0, _box.width - 4 - end));  // the caret is always seen
}

void TextInput::blink() {
    _caret.setVisible(!_caret.isVisible());
}
