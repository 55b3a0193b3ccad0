#pragma once

#include <span>
#include <string>
#include <vector>

#include "platform/data/Html.h"
#include "platform/drawing/Shape.h"
#include "platform/drawing/Sprite.h"

// What a page says, laid out from top to foot in the game's own letters.
class PageContent : public Sprite {
public:
    // Its pictures lie beside the location. What stands at the foot of a short page stands at the foot of the view.
    PageContent(std::span<const HtmlLine> lines, std::string location, double width, double viewHeight);

    double pageHeight() const { return _pageHeight; }
    std::string linkAt(const DisplayObject& space, Point place) const;  // empty where there is none

private:
    struct Link {
        DisplayObject* button;
        std::string address;
    };

    double addLine(const HtmlLine& line, double top);
    double addPicture(const HtmlPicture& picture, double top);
    void addFoot(const HtmlPicture& picture, double top, double viewHeight);
    double addTable(std::span<const HtmlLine> rows, double top);
    double addRow(const HtmlLine& row, const std::vector<double>& columns, double top);
    void load(const HtmlPicture& picture, const Rectangle& box);

    const std::string _location;
    const double _width;
    double _pageHeight = 0;
    std::vector<Link> _links;
};
