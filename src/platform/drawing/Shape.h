#pragma once

#include "platform/drawing/DisplayObject.h"
#include "platform/drawing/QuadMesh.h"

// Drawn figures. Each call adds one, filled and outlined as the pens are set at that moment.
class Shape : public DisplayObject {
public:
    struct Pen {
        unsigned color = 0;
        double alpha = 1;
    };
    void clear();
    void setFill(unsigned color, double alpha = 1) { setShade({color, alpha}, {color, alpha}); }
    void setShade(Pen above, Pen below) { _fill = {above, below}; }    // from the top of each figure to its foot
    void setLine(double thickness, unsigned color, double alpha = 1);  // thickness 0 draws one pixel
    void setNoLine() { _line.alpha = 0; }

    void drawLine(Point from, Point to) { drawPolyline({from, to}); }
    void drawPolyline(const std::vector<Point>& points);
    void drawPolygon(const std::vector<Point>& points);  // without dents
    void drawRectangle(const Rectangle& box);
    void drawRoundRectangle(const Rectangle& box, double cornerWidth);  // the whole width that two corners take
    void drawCircle(Point center, double radius);

    // Filled with a texture, one of its pixels for each unit; where the triangle is taller, the edge row goes on.
    void drawTriangle(Point a, Point b, Point c, const Texture& texture);

protected:
    Rectangle contentBounds(const Matrix& to) const override { return to.box(_box); }
    void place(const DrawState& state) override { _mesh.place(state); }
    void draw(Painter& painter) override { _mesh.draw(painter); }

private:
    void fill(const std::vector<Point>& points);
    void outline(const std::vector<Point>& points, bool isClosed);
    void include(const std::vector<Point>& points);
    void addQuad(const std::array<Point, 4>& corners, const std::array<Pen, 4>& pens);

    QuadMesh _mesh;
    Rectangle _box;  // around all figures with their lines
    struct {
        Pen above{0, 0}, below{0, 0};
    } _fill;
    Pen _line{0, 0};
    double _thickness = 1;
};
