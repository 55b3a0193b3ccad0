#pragma once

#include <vector>

#include "devkit/QztTouchScroll.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/ScrollListArticle.h"
#include "ui/SoftEdges.h"

class BaseWindow;

// Rows that are scrolled by touch and seen only within a part of their container. It begins hidden:
//
//     _list = make<ScrollList>(*this, ScrollList::inWindow(*this, TOP, HEIGHT), height, std::move(rows));
//     _list->show();
//
// The container has to outlive it.
class ScrollList : public Owner {
public:
    struct View {
        double top = 0, width = 0, height = 0;  // from the container's left edge; rows are seen beyond the width too
        double beyond = 0;                      // how far below it rows are seen, too
        SoftEdges::Ground ground = {};          // into which rows fade that go on beyond an edge
    };
    // With rows that are seen as far as the window's frame.
    static View inWindow(const BaseWindow& window, double top, double height);

    using Articles = std::vector<Owned<ScrollListArticle>>;

    ScrollList(Sprite& container, View view, double contentHeight, Articles articles = {});
    ~ScrollList() override;

    void show(bool useTransition = true);  // the rows fly in one after the other
    void hide(bool useTransition = true);

    // The rows, from the top down. Whoever takes one out moves the later ones up and tells the scroller the new height.
    Articles& articles() { return _articles; }
    QztTouchScroll& scrollEngine() { return *_scroller; }

    // What is scrolled; its origin is the middle of the view's upper edge. More than rows may lie in it.
    Sprite& content() { return _content; }

    // The content as a whole, in place of the flight of its rows.
    void showArticleContainer(double delay = 0);
    void showArticleContainerPresently();
    void hideArticleContainer(double delay = 0);

    // Until a finger scrolls.
    void forceScroll(double y, double duration = 0.5, double delay = 0, Easing easing = easing::quartOut);

private:
    // Draws only what lies in the view. Whether a row is visible is its owner's choice alone.
    class Content : public Sprite {
    public:
        explicit Content(double viewHeight) : _viewHeight(viewHeight) {}

    private:
        void draw(Painter& painter) override;
        double _viewHeight;
    };

    void fade(TweenPtr motion);

    View _view;
    Sprite _area;  // hears every finger on the list, also one that begins on a button of a row
    Image _touchArea;
    Sprite _mask;
    Content _content;
    SoftEdges _edges;
    Articles _articles;
    Owned<QztTouchScroll> _scroller;
    TweenPtr _fade, _forcedScroll;
    bool _isShown = false;
};
