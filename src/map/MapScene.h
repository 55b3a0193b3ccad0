/*
 * Joins the life of a scene, with its ready, show and hide steps, to the taps that the map
 * reports. The protected methods return commands for the scene's own course, while the public ones
 * answer taps and questions from outside and may be called before the map has been made.
 */
#pragma once

#include <memory>

#include "map/AfterPlay.h"
#include "map/Map.h"
#include "ui/BaseScene.h"
#include "ui/IMapScene.h"
#include "ui/ISceneManager.h"

// The map, where the player lives between two plays: how it comes and goes, and what a tap on it does.
class MapScene : public BaseScene, public IMapScene {
public:
    explicit MapScene(ISceneManager& manager) : BaseScene(SceneId::MAP), _manager(manager) {}

    void notifyLevelTap(const std::shared_ptr<LevelContext>& level);
    void notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint);
    void notifyAreaButtonTap(int areaId, std::optional<bool> isExtraStageMode = {}) override;
    // Gives -1 as long as _map hasn't been made.
    int getCurrentAreaID() const override;
    void updateCurrentMap() override;

protected:
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    CommandPtr hearNews();
    void showFromTitle(CommandList& list, bool useTransition);
    void showFromGame(CommandList& list, const PlayEnd& end, bool isFirstShow, bool useTransition);
    void activateInterface(bool useTransition, std::string_view gameStageType = {});
    void loadAdvertising();
    CommandPtr offerBeginnersSet();

    ISceneManager& _manager;
    // Members are destroyed in reverse order of declaration. _afterPlay and _wayOn are both made
    // from *_map, so they must stay declared below it.
    Owned<Map> _map;
    Owned<WayOn> _wayOn;
    Owned<AfterPlay> _afterPlay;  // of the last play
};
