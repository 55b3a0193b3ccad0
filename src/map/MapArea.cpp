/*
 * Builds one land when it is needed, brings it on and off the screen, and takes it down again.
 * Each transition is a command: those that show the area run buildCommand first, then play tweens
 * on the content, the name plate and the map's curtain. Leaving for another area or stage mode
 * ends in destroy, while leaving for a play keeps the area built and only makes the map's view
 * invisible. Scroll and tweens move the same content, so the zooms and the outgoing slide stop the
 * scroll first. Only the shows from another area or mode start it again by themselves.
 */
#include "map/MapArea.h"

#include <cmath>

#include "api/ApiUtil.h"
#include "assets/LoadMapAssetCommand.h"
#include "data/Param.h"
#include "devkit/PlayTweenCommand.h"
#include "map/Map.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

namespace {

constexpr double PAUSE = 0.05;        // for the screen to show what has changed
constexpr double BEFORE_ZOOM = 0.25;  // while the title turns white, and between two modes
constexpr double NAME_Y = 120, NAME_HIDDEN_X = -40;
constexpr Point HARD_LOGO{8, -11};

Point viewCenter() {
    return {Param::CONTENT_W / 2.0, Param::CONTENT_H / 2.0};
}

// In the hard mode the name stands lower, under the mode's logo.
Owned<Sprite> namePlate(int areaId) {
    TextureManager& textures = TextureManager::instance();
    auto plate = make<Sprite>();
    Owned<Image> name = textures.createImage("map_name_map" + std::to_string(areaId));
    // The mode is read once, here, so a plate keeps its look until destroy drops it and build
    // makes a new one.
    if (Param::extraStageMode) name->setY(areaId == 0 ? 20 : 28);
    plate->keep(std::move(name));
    if (Param::extraStageMode) {
        Owned<Image> logo = textures.createImage("common_extra_logo_mini");
        logo->moveTo(HARD_LOGO.x, HARD_LOGO.y);
        plate->keep(std::move(logo));
    }
    plate->setTouchable(false);
    // Transparent and 40 to the left is also the pose in which hideName leaves the plate.
    plate->setAlpha(0);
    plate->moveTo(NAME_HIDDEN_X, NAME_Y);
    return plate;
}

CommandPtr play(const TweenPtr& motion, bool useTransition) {
    return std::make_shared<PlayTweenCommand>(motion, useTransition);
}

}  // namespace

void MapArea::build() {
    // The flag is set before the work, so a second call returns at once, even one made from within
    // the steps below.
    if (std::exchange(_isBuilt, true)) return;
    _content.build(_manager.geometryOf(_areaId));
    _content.updateFriendProgress(_manager.friends());
    _manager.showPlayerProgress(ApiUtil::headMapIdFor(_areaId), false);
    // destroy leaves the scroll alone, so an area built again reuses it and the listener is added
    // only once.
    if (!_scroll) {
        // The strip of the screen between header and footer: it begins below the header, and its
        // height gives up both.
        const Rectangle band{0, Param::HEADER_HEIGHT_MIN, Param::CONTENT_W,
                             Param::CONTENT_H - Param::HEADER_HEIGHT_MIN - Param::FOOTER_HEIGHT_MIN * 1.0};
        _scroll = make<QztTouchScroll>(_content, _manager.view(),
                                       Rectangle{0, 0, _content.originalWidth(), _content.originalHeight()}, band);
        _scroll->addEventListener(QztTouchScroll::SCROLL_END, *this, &MapArea::onScrollEnd);
    }
    _name = namePlate(_areaId);
    _manager.view().addChild(*_name);
    // Stays hidden until one of the show commands has put it in its first pose.
    _content.setVisible(false);
}

// Undoes build and does nothing on an area that is not built. The textures go last, once the
// content and the name plate have been taken down.
void MapArea::destroy() {
    if (!std::exchange(_isBuilt, false)) return;
    _content.destroy();
    _name.reset();
    TextureManager::instance().disposeMap(_areaId);
}

// Remakes only the cells. The friends are handed over again because each cell owns its friends'
// icons, which went with the old cells.
void MapArea::rebuildButtons() {
    if (!_isBuilt) return;
    _content.destroyButtons();
    _content.buildButtons(_manager.geometryOf(_areaId));
    _content.updateFriendProgress(_manager.friends());
}

// Whether the area is built is asked when the command runs, not when it is made. If it is, no step
// is added and the loading picture is never shown.
CommandPtr MapArea::buildCommand() {
    return CommandUtil::serial(false, *this, [this](FunctionCommand& self) {
        if (_isBuilt) return;
        const auto showProgress = [map = Ref<Map>(_manager)](const std::string& text) {
            if (map) map->updateLoading(text);
        };
        _manager.showLoading();
        self.then({std::make_shared<LoadMapAssetCommand>(_areaId, true, showProgress), PAUSE, [this] { build(); },
                   PAUSE, [this] { _manager.hideLoading(); }});
    });
}

// Keeps the position at the middle of the screen and moves the pivot, so whatever content point
// the pivot is on is drawn in the middle at every scale. Going from one pivot to another pans,
// while the scale zooms. At the end the pivot returns to the corner, because the slides and the
// scroll reckon with plain x and y.
TweenPtr MapArea::zoom(const Zoom& zoom) {
    _content.setScale(1);
    _content.setPivot(zoom.from.x, zoom.from.y);
    _content.setScale(zoom.fromScale);
    _content.moveTo(viewCenter().x, viewCenter().y);
    const TweenValue pivotX = toValue<&DisplayObject::pivotX, &DisplayObject::setPivotX>(zoom.to.x),
                     pivotY = toValue<&DisplayObject::pivotY, &DisplayObject::setPivotY>(zoom.to.y);
    return tween::serial(
        {tween::parallel({tween::to(_content, {pivotX, pivotY}, zoom.seconds, zoom.moveEasing),
                          tween::to(_content, {tween::scale(zoom.toScale)}, zoom.seconds, zoom.easing)}),
         tween::call(*this, [this] { DisplayObjectUtil::pivotTo(_content, 0, 0); })});
}

// Turns the middle of the screen back into a point of the content. With the middle at 320, x at
// -180, scale 0.5 and pivot 0, it is (320 + 180) / 0.5 = 1000. The shrink to another mode ends at
// scale 0, which would divide by zero, so 1 stands in for it.
Point MapArea::underCenter() const {
    const double scale = _content.scaleX() == 0 ? 1 : _content.scaleX();
    return {(viewCenter().x - _content.x()) / scale + _content.pivotX(),
            (viewCenter().y - _content.y()) / scale + _content.pivotY()};
}

// Gives its own starting values, so the name comes in from the left wherever the plate was;
// hideName starts from where it stands.
TweenPtr MapArea::showName() {
    return tween::to(*_name, {tween::alpha(1, 0), tween::x(0, NAME_HIDDEN_X)}, 0.5, easing::quartInOut);
}

TweenPtr MapArea::hideName() {
    return tween::to(*_name, {tween::alpha(0), tween::x(NAME_HIDDEN_X)}, 0.5, easing::quartIn);
}

// Slides the land in so that the target ends in the middle across. On a screen 640 wide, a target
// at 500 gives x = 320 - 500 = -180; going forward, it starts at 460, one screen to the right.
// getHideToOtherArea uses the same direction, so both lands travel the same way.
CommandPtr MapArea::getShowFromOtherArea(Place target, bool isForward, bool useTransition) {
    return CommandUtil::serial(
        false, *this, buildCommand(),
        [this, target, isForward, useTransition](FunctionCommand& self) {
            const Point place = target.value_or(middle());
            const double x = viewCenter().x - place.x, side = isForward ? 1 : -1;
            _content.setVisible(true);
            _content.setScale(1);
            _content.moveTo(x + side * Param::CONTENT_W, viewCenter().y - place.y + Param::lowering());
            _content.setAlpha(0);
            // Leaving for a play ends with the cover white, and no curtain motion runs here that
            // would lift it.
            _manager.curtain().setCover(0);
            const TweenPtr slide =
                tween::parallel({tween::to(_content, {tween::alpha(1), tween::x(x)}, 1, easing::quartOut),
                                 tween::delay(0.2, showName())});
            self.then(play(slide, useTransition));
        },
        [this] { startScroll(); });
}

CommandPtr MapArea::getHideToOtherArea(bool isForward, bool useTransition) {
    return CommandUtil::serial(
        false, *this,
        [this, isForward, useTransition](FunctionCommand& self) {
            stopScroll();
            // Without a build there is no name plate for hideName to move. The next step still
            // runs, and destroy then returns at once.
            if (!_isBuilt) return;
            const double x = _content.x() - (isForward ? 1 : -1) * Param::CONTENT_W;
            const TweenPtr slide = tween::parallel(
                {tween::to(_content, {tween::alpha(0), tween::x(x)}, 0.5, easing::quartIn), hideName()});
            self.then(play(slide, useTransition));
        },
        [this] {
            _content.setVisible(false);
            destroy();
        },
        0.1);
}

// Needs a built area, as it uses the name plate; both callers run buildCommand before it. Under
// the white cover the land grows from a tenth of its size, seen from its middle, to full size at
// the given place.
CommandPtr MapArea::zoomIn(Place place, bool isFromTitle, bool useTransition) {
    return CommandUtil::serial(false, *this, [this, place, isFromTitle, useTransition](FunctionCommand& self) {
        stopScroll();
        MapCurtain& curtain = _manager.curtain();
        _manager.view().setVisible(true);
        _content.setVisible(true);
        _content.setAlpha(1);
        _name->setAlpha(0);
        curtain.setCover(1);
        // zoom sets its first pose right here, so the small land is already in place under the
        // white while BEFORE_ZOOM passes.
        std::vector<TweenPtr> motions{
            curtain.open(2), curtain.sweep(2, true),
            zoom({middle(), 0.1, place.value_or(middle()), 1, 2, easing::quartInOut, easing::quartInOut})};
        // After a change of mode the caller shows the name itself, once the zoom is over.
        if (isFromTitle) motions.push_back(showName());
        self.then({useTransition ? BEFORE_ZOOM : 0, play(tween::parallel(std::move(motions)), useTransition)});
    });
}

CommandPtr MapArea::getShowFromTitle(Place place, bool useTransition) {
    return CommandUtil::serial(false, *this, {buildCommand(), zoomIn(place, true, useTransition)});
}

CommandPtr MapArea::getHideToAnotherStageMode(bool useTransition) {
    return CommandUtil::serial(
        false, *this,
        [this, useTransition](FunctionCommand& self) {
            stopScroll();
            MapCurtain& curtain = _manager.curtain();
            const TweenPtr shrink = zoom({underCenter(), 1, middle(), 0, 2, easing::quartInOut, easing::quartInOut});
            const TweenPtr leave = tween::parallel({curtain.close(2), curtain.sweep(2, false), shrink});
            self.then(play(tween::parallel({hideName(), tween::delay(BEFORE_ZOOM, leave)}), useTransition));
        },
        [this] {
            _content.setVisible(false);
            destroy();
        });
}

CommandPtr MapArea::getShowFromAnotherStageMode(Place target, bool useTransition) {
    return CommandUtil::serial(
        false, *this,
        {buildCommand(),
         {zoomIn(target, false, useTransition), _manager.changeSeaColor(useTransition)},
         [this, useTransition](FunctionCommand& self) { self.then(play(showName(), useTransition)); },
         [this] { startScroll(); }});
}

// An area left for a play is still built and zoomed in on its target, so without a place the map
// draws back from that same point.
CommandPtr MapArea::getShowFromGame(Place place, bool useTransition) {
    return CommandUtil::serial(false, *this, buildCommand(), [this, place, useTransition](FunctionCommand& self) {
        stopScroll();
        const Point point = place.value_or(underCenter());
        MapCurtain& curtain = _manager.curtain();
        _manager.view().setVisible(true);
        _content.setVisible(true);
        _content.setAlpha(1);
        curtain.setCover(1);
        // Both points are the same, so nothing pans: the scale alone falls from 12 to 1.
        const TweenPtr retreat = zoom({point, 12, point, 1, 1, easing::expoOut, easing::expoOut});
        self.then(
            play(tween::parallel({curtain.open(1), curtain.sweep(1, false), retreat, showName()}), useTransition));
    });
}

CommandPtr MapArea::getHideToGame(Place place, bool useTransition) {
    return CommandUtil::serial(
        false, *this,
        [this, place, useTransition](FunctionCommand& self) {
            stopScroll();
            // Read before zoom changes the pose. Without a place it is the target too, and the map
            // only grows.
            const Point from = underCenter();
            const TweenPtr approach =
                zoom({from, _content.scaleX(), place.value_or(from), 20, 0.8, easing::expoIn, easing::quartOut});
            // The pause lets the full white reach the screen before the view is made invisible.
            self.then({play(tween::parallel({_manager.curtain().close(0.8), approach, hideName()}), useTransition),
                       useTransition ? PAUSE : 0});
        },
        [this] { _manager.view().setVisible(false); });
}

// Starts from the present scale, so nothing jumps: a map at 0.5 grows to 1 while the place moves
// to the middle.
CommandPtr MapArea::getMoveToSpecifiedLevel(Point place, bool useTransition) {
    return CommandUtil::serial(false, *this, [this, place, useTransition](FunctionCommand& self) {
        stopScroll();
        const TweenPtr pan =
            zoom({underCenter(), _content.scaleX(), place, 1, 1.5, easing::quartInOut, easing::quartInOut});
        self.then(play(pan, useTransition));
    });
}

// Does nothing before the first build, which makes the scroll. The tweens have moved the content
// without the scroll, so it is given the present pose to go on from.
void MapArea::startScroll() {
    if (!_scroll) return;
    _scroll->start({.maxScale = 1});
    _scroll->setTargetRect(_content.x(), _content.y(), _content.scaleX());
    _scroll->update(false);
}

void MapArea::stopScroll() {
    if (_scroll) _scroll->stop(true);
}

// Drops the fractions towards zero, so that the map rests on whole positions: -12.7 becomes -12.
void MapArea::onScrollEnd() {
    _content.moveTo(std::trunc(_content.x()), std::trunc(_content.y()));
}

void MapArea::notifyLevelTap(const std::shared_ptr<LevelContext>& level) {
    _manager.notifyLevelTap(level);
}

void MapArea::notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint) {
    _manager.notifyCheckPointTap(checkPoint);
}
