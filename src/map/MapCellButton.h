#pragma once

#include <memory>

#include "devkit/CommandUtil.h"
#include "map/MapGeometry.h"
#include "ui/ImageBalloonButton.h"

class MapFriendIcon;
class MapPlayerIcon;
class MapScrollContent;
struct LevelContext;
struct UserContext;

// A point of the way that can be tapped. It shows its record, and plays what has changed when it gets a new one.
class MapCellButton : public ImageBalloonButton {
public:
    MapCellButton(MapScrollContent& manager, const MapCellGeometory& geometory);
    ~MapCellButton() override;

    // A level is within reach up to the head of the way; a checkpoint too, until it is opened.
    static bool getTouchable(const IMapContext& context, int headMapId);
    static bool getActived(const IMapContext& context, int headMapId);

    bool getTouchable() const;
    const MapCellGeometory& geometory() const { return _geometory; }

    // With the record of the cell as it stands now, unless one is given. Ends once the change has been played.
    CommandPtr updateContext(std::shared_ptr<IMapContext> context = nullptr, bool useTransition = true);

    void showPlayerProgress(bool useTransition = true);
    void hidePlayerProgress(bool useTransition = true);
    void updateFriendProgress(const std::vector<std::shared_ptr<UserContext>>& friends);  // shows the first of them

protected:
    void _implInitialize() override;
    void _implTap() override;
    void _implTouchableEffect(bool, bool) override {}  // one out of reach stays as it is

    // The change from one record to the next; the first has none before it.
    virtual CommandPtr _implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) = 0;

    Point place() const { return _geometory.position; }
    void burst(Point fromMiddle = {});  // of small stars, in front of the whole map
    void burstOpen(double spread);      // one, and three more around it
    MapScrollContent& _manager;

private:
    MapCellGeometory _geometory;
    std::shared_ptr<IMapContext> _context;
    Owned<MapPlayerIcon> _playerIcon;
    std::vector<Owned<MapFriendIcon>> _friendsImage;
};
