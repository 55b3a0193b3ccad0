#pragma once

#include <optional>

#include "devkit/QztTouchScroll.h"
#include "map/MapScrollContent.h"

class Map;

// One of the lands. Only the one that is shown has its pictures and cells. It slides to and fro between areas, and zooms
// between map and play.
class MapArea : public Owner {
public:
    MapArea(Map& manager, int areaId) : _manager(manager), _areaId(areaId), _content(*this) {
        _content.setVisible(false);
    }

    int areaId() const { return _areaId; }
    MapScrollContent& content() { return _content; }
    bool isBuilt() const { return _isBuilt; }
    void build();
    void rebuildButtons();
    void destroy();

    // Without a point the middle of the area, or what is in the middle now.
    using Place = std::optional<Point>;
    CommandPtr getShowFromOtherArea(Place target, bool isForward, bool useTransition);
    CommandPtr getHideToOtherArea(bool isForward, bool useTransition);
    CommandPtr getShowFromTitle(Place place, bool useTransition);
    CommandPtr getShowFromGame(Place place, bool useTransition);
    CommandPtr getHideToGame(Place place, bool useTransition);
    CommandPtr getHideToAnotherStageMode(bool useTransition);
    CommandPtr getShowFromAnotherStageMode(Place target, bool useTransition);
    CommandPtr getMoveToSpecifiedLevel(Point place, bool useTransition);

    void startScroll();
    void stopScroll();

    void notifyLevelTap(const std::shared_ptr<LevelContext>& level);
    void notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint);

private:
    struct Zoom {
        Point from;
        double fromScale;
        Point to;
        double toScale;
        double seconds;
        Easing easing, moveEasing;
    };
    CommandPtr buildCommand();
    TweenPtr zoom(const Zoom& zoom);  // its first pose is taken at once
    CommandPtr zoomIn(Place place, bool isFromTitle, bool useTransition);
    Point middle() const { return {_content.originalWidth() / 2, _content.originalHeight() / 2}; }
    Point underCenter() const;
    TweenPtr showName();
    TweenPtr hideName();
    void onScrollEnd();

    Map& _manager;
    int _areaId;
    MapScrollContent _content;
    Owned<QztTouchScroll> _scroll;
    Owned<Sprite> _name;  // on its plate
    bool _isBuilt = false;
};
