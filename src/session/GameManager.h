#pragma once

#include "data/IContext.h"
#include "platform/flow/EventDispatcher.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/screen/IGameManager.h"
#include "session/PlayScreen.h"

// The one play that runs at a time: it is built, readied, started, paused, continued and ended here. Its end is
// reported as a GameSceneEvent.
class GameManager : public EventDispatcher, public IGameManager {
public:
    static GameManager& instance();

    void initializeCommonEffect();       // once, before the first play
    void initialize(Sprite& container);  // builds the screen of a play
    void readyGame(const GameStateData& start);
    void startGame();
    void disposeGame();

    void pauseGame() override;
    void resumeGame() override;
    void continueTurns() override;
    void clearOnetimeItem() override;
    void togglePauseGame() { getPaused() ? resumeGame() : pauseGame(); }
    void continueGame();
    bool isRunning() const { return _screen != nullptr; }
    bool isWaitingForTrail() const { return _screen && _screen->cycle().isWaitingForTrail(); }
    int framesOfWaiting() const { return _screen ? _screen->cycle().framesOfWaiting() : 0; }
    bool getPaused() const { return _screen && _screen->cycle().paused(); }

    void loseGame() override;
    void stopGame() override;  // won, or lost and perhaps continued
    void giveUpGame();         // costs a life
    void cancelGame();         // costs nothing

    // About the stages, before they are played.
    static std::shared_ptr<const LevelVo> getLevelData(int level);
    static unsigned getTargetScoreByLevel(int level);
    static bool existRollPieceByLevelVo(const LevelVo& stage);
    static bool existShutterByLevelVo(const LevelVo& stage);

private:
    GameManager() = default;

    void exitGame();
    void sendGameResult();
    void complete(std::shared_ptr<IContext> result, std::shared_ptr<IContext> registered = nullptr);

    Sprite _effectBase, _effectBaseTop, _effectBase2, _effectBase3;  // serve every play
    Owned<PlayScreen> _screen;
};
