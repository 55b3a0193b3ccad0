/*
 * Scrolls a column of rows by touch inside a clipped part of a container. The constructor nests
 * touch area, mask, content and edges, hides the rows and makes the scroller; show and hide then
 * move the rows and start or stop scrolling. Apart from that, the content can be faded as a whole
 * or scrolled by a tween. Both act on the same content sprite, so each kind keeps one motion and
 * stops the former before a new one starts.
 */
#include "ui/ScrollList.h"

#include "data/Param.h"
#include "ui/BaseWindow.h"

namespace {

constexpr double STAGGER = 0.04, FADE = 0.3;
constexpr double FRAME = 14;        // of a window, at its lower end
constexpr double EDGE_MARGIN = 18;  // clear of the round corners of a window

}  // namespace

void ScrollList::Content::draw(Painter& painter) {
    for (int i = 0; i < childCount(); ++i) {
        DisplayObject& child = childAt(i);
        const Rectangle place = child.matrix().box(child.bounds());
        // The box includes the child's tilt and scale, and y() adds the scroll position. With the
        // content at -100, a row from 60 to 90 ends at -10 and is skipped.
        if (y() + place.y + place.height > 0 && y() + place.y < _viewHeight) child.render(painter, state());
    }
}

ScrollList::View ScrollList::inWindow(const BaseWindow& window, double top, double height) {
    return {.top = top,
            .width = window.windowWidth(),
            .height = height,
            .beyond = window.windowHeight() - FRAME - top - height};
}

ScrollList::ScrollList(Sprite& container, View view, double contentHeight, Articles articles)
    : _view(view), _touchArea(Texture::color(1, 1, 0)), _content(view.height + view.beyond),
      _edges({EDGE_MARGIN, view.top, view.width - 2 * EDGE_MARGIN, view.height + view.beyond}, view.ground),
      _articles(std::move(articles)) {
    _touchArea.setWidth(view.width);
    _touchArea.setHeight(view.height + view.beyond);
    _touchArea.setY(view.top);
    _area.addChild(_touchArea);
    container.addChild(_area);

    _mask.moveTo(view.width / 2, view.top);
    // The clip is centered and as wide as CONTENT_W, not as the view, so rows that reach over the
    // view's sides are still seen.
    _mask.setClip(Rectangle{-Param::CONTENT_W / 2.0, 0, Param::CONTENT_W * 1.0, view.height + view.beyond});
    _mask.addChild(_content);
    _area.addChild(_mask);
    _edges.setVisible(false);
    _area.addChild(_edges);

    for (const auto& article : _articles) {
        _content.addChild(*article);
        // A row's way down is reckoned from maskHeight, so it has to be set before hide.
        article->maskHeight = view.height + view.beyond;
        article->initialize();
        article->hide(false);
    }
    // The scroller gets the height without the strip beyond, though rows are drawn there too.
    _scroller =
        make<QztTouchScroll>(_content, _area, Rectangle{0, 0, 0, contentHeight}, Rectangle{0, 0, 0, view.height});
    _scroller->isMultiTouchEnabled = false;
    _scroller->addEventListener(QztTouchScroll::SCROLL_START, *this, [this](const Event&) {
        if (_forcedScroll) _forcedScroll->stop();
    });
    _edges.follow(_content, *_scroller, view.height);
}

ScrollList::~ScrollList() {
    // These tweens move _content, which goes with this object, so they must not run on.
    for (const TweenPtr& motion : {_fade, _forcedScroll}) {
        if (motion) motion->stop();
    }
    _scroller->stop(true);
}

void ScrollList::show(bool useTransition) {
    if (std::exchange(_isShown, true)) return;
    _edges.setVisible(true);
    double delay = 0;
    for (const auto& article : _articles) {
        // Rows that start below the view have no flight to show and are put in place directly. The
        // delay grows for them all: the fourth row would start after 0.12 seconds.
        if (useTransition && article->fixedY < _view.height) {
            article->showLater(delay);
        } else {
            article->show(false);
        }
        delay += STAGGER;
    }
    _scroller->start({.direction = QztTouchScrollDirection::VERTICAL});
}

void ScrollList::hide(bool useTransition) {
    if (!std::exchange(_isShown, false)) return;
    _edges.setVisible(false);  // the panel leaves at once
    for (const auto& article : _articles) {
        // A row at 0 with height 80, scrolled by -200, ends at -120. It is out of sight above and
        // would cross the whole view if it fell, so it goes without a flight.
        const bool isAbove = article->fixedY + _scroller->scrollY() + article->height() <= 0;
        article->hide(useTransition && !isAbove);
    }
    _scroller->stop(true);
}

void ScrollList::fade(TweenPtr motion) {
    if (_fade) _fade->stop();
    _fade = std::move(motion);
    _fade->play();
}

void ScrollList::showArticleContainer(double delay) {
    // Hidden at once, so that nothing is seen during the delay.
    _content.setVisible(false);
    const auto appear = [this] {
        _content.setVisible(true);
        _content.setAlpha(0);
    };
    fade(tween::delay(delay, tween::serial({tween::call(*this, appear),
                                            tween::to(_content, {tween::alpha(1)}, FADE, easing::quartOut)})));
}

void ScrollList::showArticleContainerPresently() {
    _content.setVisible(true);
    _content.setAlpha(1);
}

void ScrollList::hideArticleContainer(double delay) {
    // Only alpha changes; the content stays visible in the sense of setVisible.
    fade(tween::delay(delay, tween::to(_content, {tween::alpha(0)}, FADE, easing::quartOut)));
}

void ScrollList::forceScroll(double y, double duration, double delay, Easing easing) {
    if (_forcedScroll) _forcedScroll->stop();
    _forcedScroll = tween::delay(delay, tween::to(_content, {tween::y(y)}, duration, std::move(easing)));
    _forcedScroll->play();
}
