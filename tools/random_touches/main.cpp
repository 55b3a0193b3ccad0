// Fumbles with a stage: random touches, chains, keys and interruptions, and then an end at whatever moment it is.

#include <cstdio>
#include <cstdlib>

#include "host/Content.h"
#include "host/FirstLevels.h"
#include "platform/AlertDialogs.h"
#include "platform/Clock.h"
#include "platform/KeyEvent.h"
#include "platform/MissingContent.h"
#include "platform/Random.h"
#include "platform/RunLoop.h"
#include "player/Finger.h"
#include "player/Player.h"
#include "player/PlayerFolder.h"
#include "puzzle/model/GameGlobal.h"
#include "session/GameManager.h"

namespace {

class Fumbler {
public:
    explicit Fumbler(unsigned seed) { _random.seed(seed); }

    void act(WindowManager& windows) {
        RunLoop& loop = RunLoop::instance();
        loop.advanceFrames(below(below(40) + 1));
        windows.answerNext(below(2) == 0);
        const int kind = below(100);
        if (kind < 40) {
            Finger::drag(walk());
        } else if (kind < 60) {
            Finger::drag({anywhere()});
        } else if (kind < 70) {
            Finger::drag({anywhere(), anywhere(), anywhere()});
        } else if (kind < 90) {
            if (GameGlobal::puzzle) Player::playTurn();
        } else if (kind < 94) {
            loop.post([] { RunLoop::instance().pressKey(KeyEvent::BACK); });
        } else if (kind < 97) {
            loop.dispatchEventWith(RunLoop::DEACTIVATE);
            loop.advanceFrames(below(10));
            loop.dispatchEventWith(RunLoop::ACTIVATE);
        } else {
            AlertDialogs::instance().press(below(2));
        }
    }

private:
    int below(int limit) { return static_cast<int>(_random.between(0, limit)); }
    Point anywhere() { return {below(640) * 1.0, below(960) * 1.0}; }

    std::vector<Point> walk() {
        int column = below(7), row = below(7);
        std::vector<Point> places;
        for (int i = below(12); i >= 0; --i) {
            places.push_back(Finger::placeOfCell(column, row));
            column += below(3) - 1;
            row += below(3) - 1;
        }
        return places;
    }

    Random _random;
};

}  // namespace

// usage: random_touches LEVEL TOUCHES [SEED]
int main(int count, char** arguments) {
    if (count < 3) return 2;
    const int level = std::atoi(arguments[1]);
    const int touches = std::atoi(arguments[2]);
    const unsigned seed = count > 3 ? static_cast<unsigned>(std::atoi(arguments[3])) : 1;
    const PlayerFolder folder;
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    Random::instance().seed(seed);
    loadContent();

    Fumbler fumbler(seed);
    int plays = 0;
    bool isStuck = false;
    for (int left = touches; left > 0 && !isStuck; ++plays) {
        FirstLevels levels(level);
        levels.start();
        while (left-- > 0 && levels.level() == level) fumbler.act(levels.scenes().windowManager());
        if (plays % 2 == 1) continue;
        while (Player::playTurn()) {}  // whatever happened, a person can play to the end
        isStuck = GameManager::instance().isRunning();
    }
    freeReleased();
    for (const std::string& missing : MissingContent::all()) std::printf("missing %s\n", missing.c_str());
    std::printf("%3d  %d touches, %d plays%s\n", level, touches, plays, isStuck ? ", STUCK" : "");
    return isStuck ? 1 : 0;
}
