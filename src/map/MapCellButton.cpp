/*
 * Holds what all cells of the way share: the present record, whether a tap counts, and the icons
 * of player and friends. updateContext is the centre: it puts in the new record, sets whether the
 * cell can be touched, and hands the old and new records to the derived class, which returns the
 * motion to play. The icons are owned here but are children of the scroll content, so they are
 * placed in its coordinates and don't scale with the button.
 */
#include "map/MapCellButton.h"

#include <array>

#include "api/ApiUtil.h"
#include "api/LevelAPI.h"
#include "data/CheckPointContext.h"
#include "data/LevelContext.h"
#include "data/MapType.h"
#include "data/UserContext.h"
#include "map/MapFriendIcon.h"
#include "map/MapPlayerIcon.h"
#include "map/MapScrollContent.h"
#include "session/effects/EffectUser.h"

namespace {

constexpr double MARKER_ABOVE = 80, MARKER_PIVOT = 32;
constexpr std::array FRIEND_PLACES{Point{70, -22}, Point{90, -2}, Point{80, 20}};

// Added light would vanish on snow.
constexpr std::string_view BLEND_MODE = "normal";

bool isLevel(const IMapContext& context) {
    return context.mapType == MapType::LEVEL;
}

}  // namespace

MapCellButton::MapCellButton(MapScrollContent& manager, const MapCellGeometory& geometory)
    : _manager(manager), _geometory(geometory) {
    moveTo(geometory.position.x, geometory.position.y);
    tapSoundId = "effect_submit_0";
}

MapCellButton::~MapCellButton() = default;

// With the head at 12, level 12 can be tapped and level 13 cannot; checkpoint 12 can be tapped
// only while it is closed.
bool MapCellButton::getTouchable(const IMapContext& context, int headMapId) {
    return context.mapID <= headMapId && (isLevel(context) || !context.isOpened);
}

// Unlike getTouchable, this stays true for an opened checkpoint, even one beyond the head.
bool MapCellButton::getActived(const IMapContext& context, int headMapId) {
    return context.mapID <= headMapId || (!isLevel(context) && context.isOpened);
}

bool MapCellButton::getTouchable() const {
    return getTouchable(*_context, ApiUtil::headMapIdFor(_geometory.areaId));
}

// The first record comes without a transition and with no last one, so the cell simply takes on
// its state.
void MapCellButton::_implInitialize() {
    updateContext(_geometory.initContext, false)->execute();
}

CommandPtr MapCellButton::updateContext(std::shared_ptr<IMapContext> context, bool useTransition) {
    return CommandUtil::serial(false, *this,
                               [this, context = std::move(context), useTransition](FunctionCommand& self) {
                                   // This copy keeps the old record alive while the derived class
                                   // reads it through a bare pointer, after _context has been
                                   // replaced.
                                   const std::shared_ptr<IMapContext> last = _context;
                                   _context = context ? context : LevelAPI::getFromMapID(_geometory.mapId);
                                   // Must come before _implUpdateContext, since a checkpoint picks
                                   // its picture by isTouchable().
                                   setTouchable(getTouchable());
                                   self.then(_implUpdateContext(last.get(), *_context, useTransition));
                               });
}

void MapCellButton::burst(Point fromMiddle) {
    const Point at{place().x + fromMiddle.x, place().y + fromMiddle.y};
    EffectUser::instance().radialEffect(_manager.blendEffectLayer(), at, BLEND_MODE);
    _manager.addEffectLayerAtFront();
}

void MapCellButton::burstOpen(double spread) {
    EffectUser::instance().radialEffects(_manager.blendEffectLayer(), place(), 3, {spread, spread}, BLEND_MODE);
    burst();
}

// A record of neither kind, or none yet, makes the tap do nothing.
void MapCellButton::_implTap() {
    if (const auto level = std::dynamic_pointer_cast<LevelContext>(_context)) {
        _manager.notifyLevelTap(level);
    } else if (const auto checkPoint = std::dynamic_pointer_cast<CheckPointContext>(_context)) {
        _manager.notifyCheckPointTap(checkPoint);
    }
}

void MapCellButton::showPlayerProgress(bool useTransition) {
    if (_playerIcon) return;
    _playerIcon = make<MapPlayerIcon>();
    // Comes to 48 above the cell's position.
    _playerIcon->moveTo(x(), y() - MARKER_ABOVE + MARKER_PIVOT);
    _manager.addChild(*_playerIcon);
    if (!useTransition) return;
    _playerIcon->setScale(0);
    _playerIcon->setRotation(20);
    tween::parallel({tween::to(*_playerIcon, {tween::scale(1)}, 0.3, easing::backOut),
                     tween::to(*_playerIcon, {tween::rotation(0)}, 0.4, easing::elasticOut(600, 10))})
        ->play();
}

void MapCellButton::hidePlayerProgress(bool useTransition) {
    if (!_playerIcon) return;
    const TweenPtr shrink = tween::to(*_playerIcon, {tween::scale(0)}, useTransition ? 0.4 : 0, easing::backIn);
    // The icon is let go only when the tween is complete; without a transition it takes the same
    // path in zero seconds.
    shrink->onComplete(*this, [this] { _playerIcon.reset(); });
    shrink->play();
}

void MapCellButton::updateFriendProgress(const std::vector<std::shared_ptr<UserContext>>& friends) {
    // Old icons go first, so repeated calls don't pile them up. At most three friends are shown,
    // and the second stands at x + 90, y - 2.
    _friendsImage.clear();
    for (std::size_t i = 0; i < std::min(friends.size(), FRIEND_PLACES.size()); ++i) {
        MapFriendIcon& icon = *_friendsImage.emplace_back(make<MapFriendIcon>(*friends[i]));
        icon.moveTo(x() + FRIEND_PLACES[i].x, y() + FRIEND_PLACES[i].y);
        _manager.addChild(icon);
    }
}
