#pragma once

#include <vector>

#include "devkit/QztTouchScroll.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/PageContent.h"
#include "ui/SoftEdges.h"

// A page of a server above everything of the game: its texts, links and pictures, in the game's own letters.
class PageView : public Sprite {
public:
    // Whoever shows the page. It hears nothing once the view is gone.
    class Listener {
    public:
        // By a link; false stays here.
        virtual bool _locationWillChange(const std::string& /*location*/) { return true; }
        virtual void _locationWasChanged(const std::string& /*location*/) {}
        virtual void _loadComplete(const std::string& /*location*/) {}
        virtual void errorHandler(const std::string& /*location*/) {}

    protected:
        ~Listener() = default;
    };

    PageView(Listener& listener, double width, double height);

    void load(std::string address);
    void back();  // by one page; at the first one nothing happens
    const std::string& location() const { return _location; }

private:
    void open(const std::string& address);
    void follow(const std::string& address);
    void fill(const std::vector<HtmlLine>& lines);
    void addApology();
    void onTouch(const TouchEvent& event);

    Listener& _listener;
    const double _width, _height;
    Image _ground;
    Sprite _mask;
    SoftEdges _edges;
    Owned<PageContent> _content;
    Owned<QztTouchScroll> _scroller;
    std::vector<std::string> _history;  // the pages before this one
    std::string _location;
    int _request = 0;
    Point _touchBegan;
};
