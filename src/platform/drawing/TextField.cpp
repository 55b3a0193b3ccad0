/*
 * Breaks a text into lines that fit its box and turns them into a mesh of glyph quads, ready
 * before anything is drawn. Setters store their value and call layOut(), some through each other:
 * setFont() goes on to setBold(), which picks the font in use. layOut() has breakLines() place the
 * glyphs along each line, then fits the box where its size is automatic, and only then adds the
 * quads, since alignment depends on the final box. place() repeats the layout if the font's
 * resolution has changed since.
 */
#include "platform/drawing/TextField.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string_view>

#include "platform/data/Unicode.h"

namespace {

// Japanese breaks between any two characters, but no line begins with a small letter or a closing sign, or ends with an
// opening one. A word in Latin letters or katakana stays whole while it fits.
bool isInsideWord(char32_t before, char32_t next) {
    // A before of 0 stands for the start of a line. It matches none of the rules, so a line may
    // begin even with a closing sign if the text itself does so there.
    constexpr std::u32string_view NEVER_FIRST =
        U"、。，．・：；？！ー～…）」』】々％ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    constexpr std::u32string_view NEVER_LAST = U"（「『【※";
    const auto isLatin = [](char32_t c) { return c > ' ' && c < 0x250; };
    const auto isKatakana = [](char32_t c) { return c >= U'ァ' && c <= U'ヺ'; };
    const bool isKatakanaWord = (isKatakana(before) || before == U'ー') && isKatakana(next);
    return (isLatin(before) && isLatin(next)) || isKatakanaWord ||
           (before && NEVER_FIRST.find(next) != NEVER_FIRST.npos) || NEVER_LAST.find(before) != NEVER_LAST.npos;
}

// Nearly all phrases end with their hiragana, and are read more easily in one line. So are words of several kanji, and
// numbers with what they count.
bool isInsidePhrase(char32_t before, char32_t next) {
    constexpr std::u32string_view ENDS = U"、。，．・：；？！…）」』】を 　", IN_NUMBERS = U"兆億万";
    const auto isHiragana = [](char32_t c) { return c >= U'ぁ' && c <= U'ゖ'; };
    const auto isKanji = [](char32_t c) { return c >= U'一' && c <= U'龯'; };
    const auto isDigit = [](char32_t c) { return c >= U'0' && c <= U'9'; };
    // Asked only where a word may end, so two digits in a row never get here. Kanji after hiragana
    // begins a phrase, while 3 and 人 stay together, as do 万 and 5 in 3万5千.
    if (isKanji(next)) return isKanji(before) || isDigit(before);
    if (isDigit(next)) return before && IN_NUMBERS.find(before) != IN_NUMBERS.npos;
    return isHiragana(next) && before && ENDS.find(before) == ENDS.npos;
}

// The part of the free space that lies before the text: with 60 left over, centered text starts at
// 30.
double share(HAlign align) {
    return align == HAlign::LEFT ? 0 : align == HAlign::RIGHT ? 1 : 0.5;
}

double share(VAlign align) {
    return align == VAlign::TOP ? 0 : align == VAlign::BOTTOM ? 1 : 0.5;
}

}  // namespace

TextField::TextField(double width, double height, std::string_view text, std::string_view font, double size,
                     unsigned color)
    : _width(width), _height(height), _text(text), _regular(Font::named(font)), _font(_regular), _size(size),
      _color(color) {
    layOut();
}

void TextField::setText(std::string_view text) {
    if (_text == text) return;
    _text = text;
    layOut();
}

void TextField::setFont(std::string_view font) {
    _regular = Font::named(font);
    // Chooses between the regular and bold form of the new font, and lays out the text as well.
    setBold(_isBold);
}

void TextField::setBold(bool isBold) {
    _isBold = isBold;
    const std::shared_ptr<Font> bold = isBold ? _regular->bold() : nullptr;
    // A font that has no bold form stays regular, but the wish is kept for the next setFont().
    _font = bold ? bold : _regular;
    layOut();
}

void TextField::setShadow(double distance, double angle, unsigned color, double alpha) {
    // The angle is in radians and y grows downwards, so a distance of 4 at π/2 gives a shadow 4
    // below the letters.
    _shadow = {{distance * std::cos(angle), distance * std::sin(angle)}, color, alpha};
    layOut();
}

void TextField::setRim(double width, unsigned color) {
    _rim = {width, color};
    layOut();
}

void TextField::setText(std::string_view text, std::string_view font) {
    _text = text;
    setFont(font);
}

void TextField::setFontSize(double size) {
    _size = size;
    layOut();
}

void TextField::setColor(unsigned color) {
    if (_color == color) return;
    _color = color;
    layOut();
}

void TextField::setHAlign(HAlign align) {
    _hAlign = align;
    layOut();
}

void TextField::setVAlign(VAlign align) {
    _vAlign = align;
    layOut();
}

void TextField::setLineSpacing(double lines) {
    _lineSpacing = lines;
    layOut();
}

void TextField::setAutoSize(bool width, bool height) {
    _hasAutoWidth = width;
    _hasAutoHeight = height;
    layOut();
}

// What begins with this glyph goes on in a line of its own.
TextField::Line TextField::cutOff(Line& line, std::size_t firstGlyph) {
    // The x of a glyph includes the kerning before it, so subtracting it puts the new line's first
    // glyph at exactly 0. With three glyphs of 10 cut at index 2, the old line keeps a width of 20
    // and the new one gets 10. An index past the last glyph gives an empty line.
    const double start = firstGlyph < line.glyphs.size() ? line.glyphs[firstGlyph].x : line.width;
    Line next{{line.glyphs.begin() + static_cast<std::ptrdiff_t>(firstGlyph), line.glyphs.end()}, line.width - start};
    for (Placed& glyph : next.glyphs) glyph.x -= start;
    line.glyphs.resize(firstGlyph);
    line.width = start;
    return next;
}

std::vector<TextField::Line> TextField::breakLines(double size) const {
    // With automatic width the box follows the text, so only line feeds break it.
    const bool wraps = _font->wraps() && !_hasAutoWidth;
    std::vector<Line> lines(1);
    std::size_t wordStart = 0, phraseStart = 0;  // in the glyphs of the last line
    char32_t before = 0;
    for (std::size_t place = 0; place < _text.size();) {
        const char32_t character = nextCharacter(_text, place);
        if (character == '\r') continue;
        if (character == '\n') {
            lines.emplace_back();
            wordStart = phraseStart = 0;
            before = 0;
            continue;
        }
        Line* line = &lines.back();
        // Break places are noted before the width is checked, so that this very character can
        // begin the next line. An index of 0 means that the line offers no such place.
        if (!isInsideWord(before, character)) {
            wordStart = line->glyphs.size();
            if (!isInsidePhrase(before, character)) phraseStart = wordStart;
        }
        const double kerning = before ? _font->kerning(before, character, size) : 0;
        const Font::Glyph glyph = _font->glyph(character, size);
        constexpr double ROUNDING = 0.01;
        // The tolerance keeps a text that just fills its box from wrapping through rounding
        // errors. A glyph wider than the box stays on its line if it is the first there, as
        // breaking before it would only leave an empty line.
        if (wraps && !line->glyphs.empty() && line->width + kerning + glyph.advance > _width + ROUNDING) {
            // The start of the phrase is preferred, then that of the word, and a word that fills
            // the whole line is cut before this character.
            const std::size_t end = phraseStart > 0 ? phraseStart : wordStart > 0 ? wordStart : line->glyphs.size();
            lines.push_back(cutOff(*line, end));
            line = &lines.back();
            // Indexes now count from the new line. With the phrase at 3 and the word at 5, the cut
            // is at 3 and the word begins at 2.
            wordStart -= std::min(wordStart, end);
            phraseStart = 0;
        }
        line->glyphs.push_back({glyph, line->width + kerning});
        line->width += kerning + glyph.advance;
        before = character;
    }
    return lines;
}

void TextField::layOut() {
    _resolution = _font->resolution();
    const double size = _size > 0 ? _size : _font->size();
    const std::vector<Line> lines = breakLines(size);
    const double lineHeight = _font->lineHeight(size) * _lineSpacing,
                 height = lineHeight * static_cast<double>(lines.size());
    // There is at least one line even for an empty text, which therefore has width 0 and the
    // height of one line.
    _textWidth = std::ranges::max(lines, {}, &Line::width).width;
    if (_hasAutoWidth) _width = _textWidth;
    if (_hasAutoHeight) _height = height;

    _mesh.clear();
    // Later quads cover earlier ones: the shadow lies lowest, then the rim, then the letters.
    if (_shadow.alpha > 0) addGlyphs(lines, lineHeight, _shadow.way, _shadow.color, _shadow.alpha);
    if (_rim.width > 0) addRim(lines, lineHeight);
    addGlyphs(lines, lineHeight, {}, _color, 1);
    markChanged();
}

void TextField::addRim(const std::vector<Line>& lines, double lineHeight) {
    constexpr int COPIES = 12;
    for (int i = 0; i < COPIES; ++i) {
        const double angle = 2 * std::numbers::pi * i / COPIES;
        const Point way{_rim.width * std::cos(angle), _rim.width * std::sin(angle)};
        addGlyphs(lines, lineHeight, way, _rim.color, 1);
        // The lower copies are repeated further down. For a width of 2, the one straight below
        // lies at 2 and its repetition at 3.4.
        if (way.y > 0) addGlyphs(lines, lineHeight, {way.x, way.y + _rim.width * 0.7}, _rim.color, 1);
    }
}

void TextField::addGlyphs(const std::vector<Line>& lines, double lineHeight, Point way, unsigned color, double alpha) {
    // Negative when the lines are higher than the box; centered text then sticks out equally above
    // and below.
    double top = (_height - lineHeight * static_cast<double>(lines.size())) * share(_vAlign) + way.y;
    for (const Line& line : lines) {
        const double left = (_width - line.width) * share(_hAlign) + way.x;
        for (const auto& [glyph, x] : line.glyphs) {
            // Blanks have no picture, and their advance is already in the x of the glyphs after
            // them.
            if (!glyph.texture) continue;
            const Rectangle& place = glyph.place;
            _mesh.add(*glyph.texture,
                      {_font->crisp(left + x) + place.x, _font->crisp(top) + place.y, place.width, place.height}, color,
                      alpha);
        }
        top += lineHeight;
    }
}

void TextField::place(const DrawState& state) {
    if (_resolution != _font->resolution()) layOut();
    _mesh.place({_font->crisp(state.matrix), state.alpha, state.style, state.version});
}
