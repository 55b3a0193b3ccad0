/*
 * Edits a single line of text with caret, selection and clipboard, and shows in place the words an
 * input method hasn't finished yet. _text holds what is settled, the selection lies between _caret
 * and _anchor, and _unfinished is shown at the caret without being part of _text. Each way of
 * editing changes these and ends in show(), which draws the line from them. Typing, composing and
 * keys go through change(), which sends CHANGE only if text() differs from before.
 */
#include "platform/window/TextInput.h"

#include <SDL_clipboard.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/data/Unicode.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/window/KeyEvent.h"

namespace {

constexpr const char* FONT = "DF_FUTOMARUGOTHIC";
constexpr std::int64_t DOUBLE_CLICK = 400;  // milliseconds

// In order of creation: the newest has the focus, and when it ends, the one before it has it
// again.
std::vector<TextInput*>& inputs() {
    static std::vector<TextInput*> all;
    return all;
}

std::string copied() {
    char* const text = SDL_GetClipboardText();
    std::string kept = text ? text : "";
    SDL_free(text);
    return kept;
}

}  // namespace

TextInput::TextInput(const Rectangle& box, const Look& look, std::string_view text, int mostCharacters)
    : _box(box), _mostCharacters(static_cast<std::size_t>(mostCharacters)),
      _shown(0, box.height, "", FONT, look.fontSize, look.color), _measured(0, box.height, "", FONT, look.fontSize) {
    moveTo(box.x, box.y);
    setClip(Rectangle{0, 0, box.width, box.height});
    for (TextField* field : {&_shown, &_measured}) field->setAutoSize(true, false);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{&_mark, &_shown, &_underline, &_caretLine}) {
        _line.addChild(*part);
    }
    addChild(_line);
    _mark.setFill(look.color, 0.25);
    _underline.setFill(look.color, 0.6);
    _caretLine.setFill(look.color);
    _caretLine.drawRectangle({0, (box.height - look.fontSize * 1.2) / 2, 2, look.fontSize * 1.2});
    setText(text);
    addEventListener(TouchEvent::TOUCH, *this, &TextInput::onTouch);

    inputs().push_back(this);
    Stage::instance().nativeLayer().addChild(*this);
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
    // Reached from onRelease() and from the destructor; the second time nothing is erased and the
    // tween is left alone.
    if (std::erase(inputs(), this) > 0) _blinking->stop();
}

TextInput* TextInput::focused() {
    return inputs().empty() ? nullptr : inputs().back();
}

Rectangle TextInput::caret() const {
    const Point top = _caretLine.toStage({0, 0}), bottom = _caretLine.toStage({0, _box.height});
    return {top.x, top.y, 1, bottom.y - top.y};
}

std::string TextInput::text() const {
    return textOf(_text.substr(0, _caret) + _unfinished + _text.substr(_caret));
}

void TextInput::setText(std::string_view text) {
    _text = charactersOf(text).substr(0, _mostCharacters);
    _caret = _anchor = _text.size();
    _unfinished.clear();
    show();
}

void TextInput::type(std::string_view characters) {
    // text() includes the unfinished words, so if they are settled just as they were seen, no
    // CHANGE follows.
    const std::string before = text();
    _unfinished.clear();
    insert(characters);
    change(before);
}

void TextInput::compose(std::string_view unfinished, int caret) {
    const std::string before = text();
    if (!unfinished.empty()) removeSelection();
    // _text never exceeds _mostCharacters, so the difference can't wrap: with a limit of 10 and 8
    // in place, 2 of 5 unfinished characters are kept.
    _unfinished = charactersOf(unfinished).substr(0, _mostCharacters - _text.size());
    _unfinishedCaret = caret < 0 ? _unfinished.size() : std::min(_unfinished.size(), static_cast<std::size_t>(caret));
    change(before);
}

void TextInput::finish() {
    insert(textOf(std::exchange(_unfinished, {})));
    show();
}

void TextInput::insert(std::string_view characters) {
    std::u32string added = charactersOf(characters);
    // Drops line breaks and tabs, so a pasted text stays on one line; if nothing is left, the
    // selection stays too.
    std::erase_if(added, [](char32_t character) { return character < ' '; });
    if (added.empty()) return;
    removeSelection();
    // Measured after the selection has gone, whose room is free again: with a limit of 10 and 8 in
    // place, 3 of them selected, there is room for 5.
    added.resize(std::min(added.size(), _mostCharacters - _text.size()));
    _text.insert(_caret, added);
    _caret = _anchor = _caret + added.size();
}

std::u32string TextInput::selection() const {
    const auto [first, last] = std::minmax({_caret, _anchor});
    return _text.substr(first, last - first);
}

void TextInput::removeSelection() {
    const auto [first, last] = std::minmax({_caret, _anchor});
    _text.erase(first, last - first);
    _caret = _anchor = first;
}

void TextInput::moveCaret(std::size_t place, bool selects) {
    _caret = std::min(place, _text.size());
    if (!selects) _anchor = _caret;
}

bool TextInput::takeKey(int code) {
    // BACK is the one key not taken here; even keys without a meaning for the field count as
    // taken.
    if (code == KeyEvent::BACK) return false;
    if (!_unfinished.empty()) return true;  // until that is done, keys are for the input method
    const std::string before = text();
    const bool selects = code & SHIFT, hasSelection = _caret != _anchor;
    const auto [first, last] = std::minmax({_caret, _anchor});
    const std::size_t left = _caret > 0 ? _caret - 1 : 0, right = std::min(_caret + 1, _text.size());
    switch (code & ~SHIFT) {
    case RETURN:
    case ENTER: dispatchEventWith(DONE); return true;
    case HOME: moveCaret(0, selects); break;
    case END: moveCaret(_text.size(), selects); break;
    // Without Shift an arrow drops a selection and goes to its edge, not one step on.
    case LEFT: moveCaret(hasSelection && !selects ? first : left, selects); break;
    case RIGHT: moveCaret(hasSelection && !selects ? last : right, selects); break;
    case BACKSPACE:
        // With nothing selected, one character is selected and then removed; at the start, left
        // equals the caret and nothing goes.
        if (!hasSelection) _anchor = left;
        removeSelection();
        break;
    case DELETE:
        if (!hasSelection) _anchor = right;
        removeSelection();
        break;
    case SELECT_ALL:
        _anchor = 0;
        _caret = _text.size();
        break;
    case COPY:
    case CUT:
        if (hasSelection) SDL_SetClipboardText(textOf(selection()).c_str());
        if (code == CUT) removeSelection();
        break;
    case PASTE: insert(copied()); break;
    default: return true;
    }
    change(before);
    return true;
}

void TextInput::onTouch(const TouchEvent& event) {
    const Touch* const touch = event.touch(*this);
    if (!touch || !_unfinished.empty()) return;
    const bool begins = touch->phase == TouchPhase::BEGAN;
    if (begins) {
        const std::int64_t now = Clock::instance().sinceStart();
        // A touch within 400 ms of the last one selects all: after one at 1000, one at 1300 does,
        // while one at 1401 begins a drag. _isDragged then stays false until the next touch
        // begins, so moving the finger doesn't undo the selection.
        _isDragged = now > std::exchange(_lastClick, now) + DOUBLE_CLICK;
        if (!_isDragged) takeKey(SELECT_ALL);
    }
    if (!_isDragged || (!begins && touch->phase != TouchPhase::MOVED)) return;
    // The first touch sets both ends of the selection, later moves only the caret. The place is
    // taken in _line, so its slide is counted in.
    moveCaret(placeAt(touch->locationIn(_line).x), !begins);
    show();
}

std::size_t TextInput::placeAt(double x) {
    std::size_t nearest = 0;
    double distance = std::abs(x);
    for (std::size_t place = 1; place <= _text.size(); ++place) {
        const double other = std::abs(x - widthOf(_text.substr(0, place)));
        // An equal distance keeps the earlier place: with edges at 0, 10 and 20, x = 14 gives 1
        // and x = 5 gives 0.
        if (other < distance) nearest = place;
        distance = std::min(distance, other);
    }
    return nearest;
}

double TextInput::widthOf(std::u32string_view text) {
    _measured.setText(textOf(text));
    return _measured.textWidth();
}

void TextInput::change(const std::string& before) {
    show();
    if (text() != before) dispatchEventWith(CHANGE);
}

void TextInput::show() {
    _shown.setText(text());
    const auto [first, last] = std::minmax({_caret, _anchor});
    const double start = widthOf(_text.substr(0, first)), end = widthOf(_text.substr(0, last));
    const std::u32string before = _text.substr(0, _caret);
    const double caret = widthOf(before + _unfinished.substr(0, _unfinishedCaret));
    _mark.clear();
    if (first < last) _mark.drawRectangle({start, 0, end - start, _box.height});
    _underline.clear();
    if (!_unfinished.empty()) {
        // Nothing is selected while words are unfinished, so start is the caret's place in _text.
        _underline.drawRectangle({start, _box.height - 3, widthOf(before + _unfinished) - start, 2});
    }
    _caretLine.moveTo(caret, 0);
    _caretLine.setVisible(true);
    // Slides left once the caret nears the right edge: in a box 200 wide with the caret at 250,
    // 200 - 4 - 250 = -54 puts it at 196.
    _line.setX(std::min(0.0, _box.width - 4 - caret));  // the caret is always seen
}

void TextInput::blink() {
    _caretLine.setVisible(!_caretLine.isVisible());
}
