#pragma once

#include <memory>

#include "map/AreaRewards.h"
#include "map/Map.h"
#include "ui/BaseScene.h"
#include "ui/IMapScene.h"
#include "ui/ISceneManager.h"

struct LevelResultContext;

// The map, where the player lives between two plays. When it comes back after a play, it shows what was reached, window by
// window, and leads on to the next cell.
class MapScene : public BaseScene, public IMapScene {
public:
    explicit MapScene(ISceneManager& manager) : BaseScene(SceneId::MAP), _manager(manager) {}

    void notifyLevelTap(const std::shared_ptr<LevelContext>& level);
    void notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint);
    void notifyAreaButtonTap(int areaId, std::optional<bool> isExtraStageMode = {}) override;
    int getCurrentAreaID() const override;
    void updateCurrentMap() override;

protected:
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    static inline const EventType RESULT_WINDOW_CLOSED{"resultWindowClosed"};

    CommandPtr askServer();
    void activateInterface(bool useTransition, std::string_view gameStageType = {});
    void showFromTitle(CommandList& list, bool useTransition);
    void showFromGame(CommandList& list, const PlayEnd& end, bool useTransition);

    // What follows a play: each ends with RESULT_WINDOW_CLOSED.
    void showResult(const std::shared_ptr<LevelResultContext>& result);
    void afterClear(const LevelResultContext& result, bool isNext);
    void retryGame(int levelId);
    void startPlay(const std::shared_ptr<LevelContext>& level, const std::any& items);

    // Brings the map to a point, opens it when it is new, and offers what comes next there.
    struct Advance {
        bool openGameStartWindow = false;
        EventType event = {};
        bool isFirstClear = false;
    };
    CommandPtr openCellButton(int mapId, Advance advance);
    void arrive(const std::shared_ptr<IMapContext>& point, Advance advance);
    void checkAndOpenUnlockWindow(int checkPointId, Advance advance);
    void finish(const Advance& advance) {
        if (advance.event != EventType()) dispatchEventWith(advance.event);
    }

    ISceneManager& _manager;
    Owned<Map> _map;
    Owned<AreaRewards> _rewards;  // of the last play
};
