#pragma once

#include <string>
#include <string_view>

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/Font.h"
#include "platform/drawing/QuadMesh.h"

enum class HAlign { LEFT, CENTER, RIGHT };
enum class VAlign { TOP, CENTER, BOTTOM };

// A text in a box. The font is a registered bitmap font, or the vector font by its family name.
class TextField : public DisplayObject {
public:
    static constexpr double OWN_SIZE = -1;  // that of a bitmap font

    TextField(double width, double height, std::string_view text, std::string_view font, double size = OWN_SIZE,
              unsigned color = 0xFFFFFF);

    const std::string& text() const { return _text; }
    virtual void setText(std::string_view text);
    void setFont(std::string_view font);
    void setText(std::string_view text, std::string_view font);  // at once: a font may lack letters of the old text
    void setFontSize(double size);
    void setColor(unsigned color);  // white leaves a bitmap font its own colors
    void setBold(bool isBold);      // without effect on a bitmap font
    void setShadow(double distance, double angle, unsigned color, double alpha);  // 0 for none
    void setRim(double width, unsigned color);  // around all letters, and thicker below
    void setHAlign(HAlign align);
    void setVAlign(VAlign align);
    void setLineSpacing(double lines);  // from one line to the next, in heights of the font's own

    // Along these the box takes the measure of the text, within the call that changes it.
    void setAutoSize(bool width, bool height);
    double textWidth() const { return _textWidth; }

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box({0, 0, _width, _height}); }
    void place(const DrawState& state) override;
    void draw(Painter& painter) override { _mesh.draw(painter); }

private:
    struct Placed {
        Font::Glyph glyph;
        double x;
    };
    struct Line {
        std::vector<Placed> glyphs;
        double width = 0;
    };
    std::vector<Line> breakLines(double size) const;
    static Line cutOff(Line& line, std::size_t firstGlyph);
    void layOut();
    void addRim(const std::vector<Line>& lines, double lineHeight);
    void addGlyphs(const std::vector<Line>& lines, double lineHeight, Point way, unsigned color, double alpha);

    double _width;
    double _height;
    std::string _text;
    std::shared_ptr<Font> _regular;
    std::shared_ptr<Font> _font;  // the same, or its bold form
    double _size;
    unsigned _color;
    HAlign _hAlign = HAlign::CENTER;
    VAlign _vAlign = VAlign::CENTER;
    double _lineSpacing = 1;
    struct Shadow {
        Point way;
        unsigned color = 0;
        double alpha = 0;
    } _shadow;
    struct Rim {
        double width = 0;
        unsigned color = 0;
    } _rim;
    bool _isBold = false;
    bool _hasAutoWidth = false;
    bool _hasAutoHeight = false;
    double _textWidth = 0;
    double _resolution = 0;  // of the font when the text was laid out
    QuadMesh _mesh;
};
