// Films each announcement of a play, a picture every few frames on one strip: cutins FOLDER [LEVEL]

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "data/ItemID.h"
#include "host/FirstLevels.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "platform/Files.h"
#include "platform/Random.h"
#include "platform/RunLoop.h"
#include "platform/Stage.h"
#include "platform/TouchInput.h"
#include "platform/Window.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelDao.h"

namespace {

constexpr int COLUMNS = 9;
constexpr int FRAMES = 9;  // between two pictures
// A screen of 640 by 960 becomes a picture of 192 by 288.
constexpr double SCALE = 0.3;

// Plays a tween that hasn't been started yet and draws the whole stage every nine frames, the
// first time after nine frames rather than at once. At 60 frames a second, 2.2 seconds are 132
// frames, which gives 15 + 1 pictures in two rows.
Bitmap film(const TweenPtr& cutin, double seconds) {
    const int pictures = static_cast<int>(std::ceil(seconds * RunLoop::FRAMES_PER_SECOND / FRAMES)) + 1;
    const int rows = (pictures + COLUMNS - 1) / COLUMNS;
    const int width = static_cast<int>(640 * SCALE), height = static_cast<int>(960 * SCALE);
    Bitmap strip(COLUMNS * width, rows * height);
    cutin->play();
    for (int i = 0; i < pictures; ++i) {
        RunLoop::instance().advanceFrames(FRAMES);
        strip.draw(Stage::instance().picture(), i % COLUMNS * width, i / COLUMNS * height, SCALE, SCALE);
    }
    return strip;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) {
        std::fputs("usage: cutins FOLDER [LEVEL]\n", stderr);
        return 1;
    }
    // mkdtemp writes the unique ending over the six X in place, so the string can't be const. What
    // the player saves goes into this folder, which is removed at the end.
    std::string folder = (std::filesystem::temp_directory_path() / "cutins-XXXXXX").string();
    if (!mkdtemp(folder.data())) return 1;
    Files::player().setFolder(folder);
    // A fixed seed repeats the same random numbers in every run, so that the films of two runs can
    // be compared.
    Random::instance().seed(1);

    const Window window({.isHidden = true});
    TextureManager::instance().loadTextureAtlas("Init");
    TextureManager::instance().loadTextureAtlas("ItemIcon");
    SoundManager::instance().load();
    LevelDao::loadBuiltIn();
    {
        // The block around the levels ends them before the folder is removed. Without a second
        // argument it is level 8, and atoi makes 0 of a word that has no number.
        FirstLevels levels(count > 2 ? std::atoi(arguments[2]) : 8);
        levels.start();
        RunLoop& loop = RunLoop::instance();
        loop.advanceFrames(200);
        // Left to the loop, which makes the tap while the 300 frames below run.
        loop.post([] {
            TouchInput::instance().began(0, {320, 500});  // the goal has been read
            TouchInput::instance().ended(0, {320, 500});
        });
        loop.advanceFrames(300);
        IGameCutin& cutins = *GameGlobal::cutInEffect;
        // The arguments are evaluated first, so the announcement has been made before film() plays
        // it. The seconds only set how long is filmed: with too few, the strip would break off and
        // the rest would run on into the next one.
        const auto save = [&](const char* name, const TweenPtr& cutin, double seconds) {
            std::ofstream(std::string(arguments[1]) + "/" + name + ".png", std::ios::binary) << film(cutin, seconds).toPng();
        };
        GameGlobal::retryMessageWindow->show();
        // The message is already shown by its own show(), so the tween to be filmed is a mere
        // wait.
        save("retry_message", tween::wait(0.4), 0.4);
        GameGlobal::retryMessageWindow->hide();
        save("resource_end", cutins.showResourceEnd(), 2.2);
        save("bonus_money", cutins.showBonusMoney(), 1.7);
        save("shuffle", cutins.showShuffle(), 1.5);
        save("flip_coin", cutins.showFlipCoin(), 1.7);
        save("all_erase", cutins.showAllErase(), 2.4);
        save("first_item", cutins.showFirstItem(ItemID::GRATE_COIN, 0), 2.6);
        save("clear", cutins.showClear(), 3);
        save("lose", cutins.showLose(), 2.8);
    }
    freeReleased();
    std::filesystem::remove_all(folder);
}
