#pragma once

#include <any>
#include <functional>
#include <memory>

#include "data/IMapContext.h"
#include "platform/flow/Command.h"
#include "ui/ISceneManager.h"
#include "ui/OnResult.h"

class FunctionCommand;
class Map;
struct CheckPointContext;
struct LevelContext;

// Leads the player on along the way: the map moves to a point, opens it when it is new, and offers what comes next there.
class WayOn : public Owner {
public:
    struct Options {
        bool opensStartWindow = false;
        bool isFirstClear = false;  // reached before there was a map: the point is new, and its start window follows
        bool useTransition = true;
        bool keepsRecovery = false;  // a paid gate is still being opened
        OnResult end = {};           // not called when a play begins
    };

    // The function gives the map back to the player when nobody else waits for the end.
    WayOn(Map& map, ISceneManager& scenes, std::function<void(bool useTransition)> activate)
        : _map(map), _scenes(scenes), _activate(std::move(activate)) {}

    CommandPtr to(int mapId, Options options);
    void openCheckPoint(int checkPointId, Options options);

    // Finishes a gate that was paid for before the game ended. False when there is none.
    bool recoverCheckPoint();

    void startPlay(const std::shared_ptr<LevelContext>& level, std::vector<ItemContext> items);

private:
    using Point = std::shared_ptr<IMapContext>;
    void endBehind(int mapId, const Options& options);
    void walkTo(const Point& point, Options options, FunctionCommand& step);
    void open(const Point& point, const Options& options, CommandList& list);
    void arrive(const Point& point, const Options& options);
    void offerWeeklyStage();
    void passGate(const std::shared_ptr<CheckPointContext>& gate, const Options& options);

    Map& _map;
    ISceneManager& _scenes;
    std::function<void(bool)> _activate;
};
