/*
 * Reads a script line by line and turns the lines into calls on the running game, its server, its
 * clock and its stage. run() hands each line to perform(), which picks a branch by the first word;
 * false or an exception from there ends the script. A film or a recording is only begun by its
 * line and grows while later lines let frames pass. Small pictures gather in _film, whether from
 * look(), film() or a journey, until saveStrip() lays them out and empties it.
 */
#include "Script.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <functional>
#include <iostream>
#include <map>
#include <sstream>
#include <stdexcept>
#include <utility>
#include <vector>

#include "AreaPicture.h"
#include "ControlsPage.h"
#include "ServerWords.h"
#include "WeeklyWindows.h"
#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/ScratchAPI.h"
#include "data/ItemID.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/motion/Tween.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "player/ChainFinder.h"
#include "player/EventResult.h"
#include "player/Finger.h"
#include "player/IdleGpu.h"
#include "player/PlayWindows.h"
#include "player/Player.h"
#include "player/TestBrowser.h"
#include "player/Tool.h"
#include "player/Traveller.h"
#include "puzzle/model/GameGlobal.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/BaseWindow.h"
#include "ui/FramesGateway.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "windows/SkinApiUtil.h"

namespace {

// A small picture is 256 by 384 pixels, and a full page of a strip holds 6 × 4 = 24 of them, which
// makes it 1536 by 1536.
constexpr double SCALE = 0.4;
constexpr int WIDTH = static_cast<int>(640 * SCALE), HEIGHT = static_cast<int>(960 * SCALE), COLUMNS = 6, ROWS = 4;

// Gives false for a name it doesn't know, and perform() passes that on, so a misspelt name stops
// the script. "retry" is a window and not a tween, so it leaves cutin null and has to be asked
// about separately.
bool announce(const std::string& name) {
    IGameCutin& cutins = *GameGlobal::cutInEffect;
    const TweenPtr cutin = name == "clear"          ? cutins.showClear()
                           : name == "resource_end" ? cutins.showResourceEnd()
                           : name == "shuffle"      ? cutins.showShuffle()
                           : name == "flip_coin"    ? cutins.showFlipCoin()
                           : name == "all_erase"    ? cutins.showAllErase()
                           : name == "first_item"   ? cutins.showFirstItem(ItemID::GRATE_COIN, 0)
                           : name == "bonus_money"  ? cutins.showBonusMoney()
                           : name == "lose"         ? cutins.showLose()
                                                    : nullptr;
    if (cutin) cutin->play();
    if (name == "retry") GameGlobal::retryMessageWindow->show();
    return cutin || name == "retry";
}

// Switches off the groups that were not named and never switches one on, so a second call with
// another group leaves silence. A name that is none of the three silences them all.
void hearOnly(const std::string& group) {
    SoundManager& sounds = SoundManager::instance();
    if (group != "music") sounds.setMusicEnabled(false, false);
    if (group != "effects") sounds.setSoundEffectEnabled(false, false);
    if (group != "voices") sounds.setVoiceSoundEnabled(false, false);
}

// A scratch card with the number of its prizes, and how rare they are.
void openCard(WindowManager& windows, const std::string& text) {
    const auto prize = std::make_shared<DailyScratchPlayContext>();
    std::istringstream(text) >> prize->itemSetId >> prize->rare;
    prize->itemSetName = "スペシャルカラーコイン ×3";
    prize->itemSetDesc = "通貨の種類が1つ少ない状態で\nパズルがはじまります。";
    prize->items.resize(1);
    windows.showDailyScratchMainWindow(prize);
}

// Over a play that has run out of turns or time: the missing money and tiles.
void openContinue(const std::string& text) {
    // The stream skips the space that text begins with. " moves 1200 3" gives the type "moves", a
    // score of 1200 and 3 tiles; numbers left out at the end stay 0.
    std::string type;
    int score = 0, tiles = 0;
    std::istringstream(text) >> type >> score >> tiles;
    FramesGateway::instance().openContinueWindow({}, type, score, tiles);
}

// After a play of a level, counted from 0: its stars, or none for a lost one, and the money.
void openResult(WindowManager& windows, const std::string& text) {
    // Reads level, stars and score in this order: " 4 3 1200" is the fifth level won with three
    // stars, " 4 0 1200" the same level lost.
    const auto result = std::make_shared<LevelResultContext>();
    std::istringstream(text) >> result->levelID >> result->getStar >> result->score;
    if (result->getStar > 0) return windows.showGameClearedWindow(result);
    windows.showGameFailedWindow(result);
}

// Those that need no record of a play or a person.
bool openWindow(WindowManager& windows, const std::string& name, const std::string& text) {
    TextureManager::instance().loadTextureAtlas("Common");
    // The openers hold windows and text by reference, which is fine as the map is gone when this
    // call returns. The text still begins with the space after the name: atoi skips it and "page"
    // cuts it off. With no text at all, "page" and "unlock_success" throw from substr, and run()
    // reports the line.
    const std::map<std::string, std::function<void()>, std::less<>> openers = {
        {"message", [&] { windows.showMessageReceivedWindow(text); }},
        {"question", [&] { windows.showMessageReceivedRequestWindow(text); }},
        {"error", [&] { windows.showErrorDialog(text); }},
        {"page",
         [&] { windows.showMajorVersionUpdateWindow(Settings::instance().text("server.data") + text.substr(1)); }},
        {"howto", [&] { windows.showHowtoWindow(); }},
        {"setting", [&] { windows.showSettingWindow(); }},
        {"others", [&] { windows.showOthersWindow(); }},
        {"shop", [&] { windows.showShopWindow(); }},
        {"status", [&] { windows.showStatusWindow(); }},
        {"release", [&] { windows.showReleaseItemWindow(); }},
        {"limited", [&] { windows.showLimitedItemWindow(); }},
        {"life", [&] { windows.showLifeWindow(); }},
        {"map", [&] { windows.showMapWindow(); }},
        {"skin", [&] { SkinApiUtil::getSkinList(windows); }},
        {"inbox", [&] { windows.showMessageWindow(); }},
        {"sns", [&] { windows.showSNSConnectWindow(RouteId::MAP); }},
        {"sns_choice", [&] { windows.showSNSReconnectConfirmWindow(text); }},
        {"facebook", [&] { windows.showFacebookConnectWindow(RouteId::CAMPAIGN); }},
        {"invite", [&] { windows.showLifeInviteWindow(); }},
        {"invite_select", [&] { windows.showLifeInviteSelectWindow(); }},
        {"unlock",
         [&] { windows.showUnlockWindow(LevelAPI::getInstance().getCheckPoint(std::atoi(text.c_str())), nullptr); }},
        {"unlock_star", [&] { windows.showUnlockStarWindow(std::atoi(text.c_str())); }},
        {"unlock_success", [&] { windows.showUnlockSuccessWindow(0, text.substr(text.size() - 1)); }},
        {"specialStage", [&] { SpecialStageApiUtil::openSpecialStageWindow(windows); }},
        {"starLevelUp", [&] { windows.showStarLevelUpWindow(std::atoi(text.c_str())); }},
        {"areas", [&] { ApiUtil::openMapWindow(windows); }},
        {"exsplash", [&] { windows.showExSplashWindow(); }},
        {"exsplash_clear", [&] { windows.showExClearSplashWindow(); }},
        {"clear_extra_stage", [&] { windows.showClearExtraStageWindow(std::atoi(text.c_str())); }},
        {"game_all_cleared", [&] { windows.showGameAllClearedWindow(); }},
        {"try_item", [&] { windows.showTryItemWindow(ItemAPI::getInstance().getItem(std::atoi(text.c_str()))); }},
        {"area_skin", [&] { SkinApiUtil::openAreaSkin(windows, std::atoi(text.c_str()), [] {}); }},
        {"scratch", [&] { ScratchAPI::getInstance().checkAndOpenDailyScratch(windows); }},
        {"card", [&] { openCard(windows, text); }},
        {"review", [&] { ApiUtil::checkAndOpenReviewWindow(windows); }},
        {"news", [&] { ApiUtil::checkAndOpenNews(windows, true); }},
        {"campaign", [&] { ApiUtil::checkAndOpenCampaignEvent(windows, true); }},
        {"share", [&] { windows.showGeneralShareWindow({"LINE", "Twitter", "Facebook", {}}); }},
        {"continue", [&] { openContinue(text); }},
        {"result", [&] { openResult(windows, text); }},
    };
    const auto opener = openers.find(name);
    // Names that are not in the map go to the weekly windows first, and to the pages of controls
    // only if those decline. False from both makes the line fail.
    if (opener == openers.end()) return openWeeklyWindow(windows, name, text) || openControls(windows, name);
    opener->second();
    return true;
}

}  // namespace

// Takes the stage's present function away and keeps it inside _present, which the line "frames"
// puts back. The lambda shares the counter through its own shared_ptr, so copies of it count into
// the same number and don't depend on this object being alive.
Script::Script(WindowManager& windows, TestServer& server) : _windows(windows), _server(server) {
    // Until each frame is asked for nothing is presented, so that plays don't draw either.
    _present = [drawn = _drawn, present = std::exchange(Stage::instance().present, {})] {
        ++*drawn;
        if (present) present();
    };
}

// Stops at the first line that fails; what earlier lines did to the game stays done.
bool Script::run(std::istream& lines) {
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Counted before empty lines and remarks are skipped, so that the number in the message is
        // the one an editor shows.
        ++number;
        if (line.empty() || line.front() == '#') continue;
        std::string reason;
        try {
            if (perform(line)) continue;
        } catch (const std::exception& error) {
            reason = std::string(": ") + error.what();
        }
        std::cerr << "line " << number << ": can't do '" << line << "'" << reason << '\n';
        return false;
    }
    return true;
}

// A branch that needs words asks for them in its condition, so "picture" without a file falls
// through to the last else and fails like an unknown verb.
bool Script::perform(const std::string& line) {
    std::istringstream words(line);
    std::string verb, word;
    words >> verb;
    std::vector<std::string> rest;
    while (words >> word) rest.push_back(word);
    // A number that was left out counts as 0, so optional ones need no check of their own: "event"
    // without stars passes on 0.
    const auto number = [&](std::size_t i) { return i < rest.size() ? tool::number(rest[i]) : 0; };

    RunLoop& loop = RunLoop::instance();
    if (verb == "wait") {
        wait(static_cast<int>(number(0)));
    } else if (verb == "frames") {
        // The copy of _present given to the stage adds to the same counter that is read and set
        // back here. Nothing is counted before the first such line, so that one prints 0 and the
        // slowest turn so far.
        Stage::instance().present = _present;
        loop.draw = [] { Stage::instance().drawIfDue(); };
        std::cout << std::exchange(*_drawn, 0) << ' ' << std::exchange(_slowest, 0) << std::endl;
    } else if (verb == "later") {
        // An hour is 3'600'000 milliseconds, so "later 24" puts the clock forward by 86'400'000.
        Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() +
                                        static_cast<std::int64_t>(number(0) * 3'600'000));
    } else if (verb == "touch" || verb == "drag") {
        std::vector<Point> places;
        // Words are taken in pairs and an odd one at the end is dropped: "10 20 30" touches only
        // 10, 20. A single number leaves no place at all, and the line fails.
        for (std::size_t i = 0; i + 1 < rest.size(); i += 2) places.push_back({number(i), number(i + 1)});
        if (places.empty()) return false;
        finger::drag(places);
    } else if ((verb == "hold" || verb == "lift") && rest.size() == 2) {
        (verb == "hold" ? finger::hold : finger::lift)({number(0), number(1)});
    } else if (verb == "trace") {
        std::vector<Point> cells;
        for (std::size_t i = 0; i + 1 < rest.size(); i += 2) {
            cells.push_back(finger::placeOfCell(static_cast<int>(number(i)), static_cast<int>(number(i + 1))));
        }
        if (cells.empty()) return false;
        finger::drag(cells);
    } else if (verb == "play") {
        if (rest.size() > 1) ChainFinder::longest = static_cast<std::size_t>(number(1));
        // Ends early when playTurn() gives false, and the line still counts as done. The longest
        // chain set above is static and holds for later lines too, until another one is given.
        for (int turn = 0; turn < number(0) && player::playTurn(); ++turn) {}
    } else if (verb == "hand") {
        finger::framesAPlace = std::max(1, static_cast<int>(number(0)));
    } else if (verb == "key") {
        // The press is posted to the loop, and a frame follows at once so that the script needs no
        // "wait" after it.
        loop.post([] { RunLoop::instance().pressKey(KeyEvent::BACK); });
        loop.advanceFrame();
    } else if (verb == "dialog") {
        AlertDialogs::instance().press(static_cast<int>(number(0)));
    } else if (verb == "open" && !rest.empty()) {
        // Thrown instead of returning false, because run() adds the text of an exception to its
        // message.
        if (IRootView::instance().newSceneId() == SceneId::TITLE) {
            throw std::runtime_error("the title would hide it; the line 'map' leads on");
        }
        // Cut from the line itself and not put together from rest, which has lost the spacing
        // between words. "open message Hi\nyou" gives a space, "Hi", a real line break and "you".
        std::string text = line.substr(line.find(rest[0]) + rest[0].size());
        for (std::size_t at; (at = text.find("\\n")) != text.npos;) text.replace(at, 2, "\n");
        return openWindow(_windows, rest[0], text);
    } else if (verb == "lives") {
        LifeAPI::getInstance().setLife(static_cast<int>(number(0)));
    } else if (verb == "prize") {
        const ItemContext item = ItemAPI::getInstance().getItem(static_cast<int>(number(0)));
        ScratchAPI::getInstance().setOnetimeItem(item.id, unescapeText(item.name));
    } else if (verb == "window") {
        playWindows::answer(!rest.empty() && rest[0] == "yes");
    } else if (verb == "page") {
        if (number(0) > 0) return testBrowser::follow(_server, static_cast<int>(number(0)));
        std::cout << testBrowser::text(_server);
    } else if (verb == "away" || verb == "back") {
        loop.dispatchEventWith(verb == "away" ? RunLoop::DEACTIVATE : RunLoop::ACTIVATE);
    } else if (verb == "size" && rest.size() == 2) {
        Stage::instance().resize(static_cast<int>(number(0)), static_cast<int>(number(1)));
        loop.dispatchEventWith(RunLoop::RESIZE);
    } else if (verb == "gpu") {
        rest.empty() ? Graphics::instance().loseContext() : idleGpu::begin();
    } else if (verb == "server") {
        return tellServer(_server, rest);
    } else if (verb == "event" && rest.size() > 1) {
        SpecialStageApiUtil::sendSpecialStageResult(
            eventResult(rest[0], static_cast<int>(number(1)), static_cast<int>(number(2))), _windows);
    } else if (verb == "cutin" && !rest.empty()) {
        return announce(rest[0]);
    } else if (verb == "picture" && !rest.empty()) {
        // The file name is copied into the lambda, since a delayed call runs in the frames of
        // later lines, when rest is long gone. If no line lets enough frames pass, no picture is
        // written.
        const auto save = [file = rest[0]] { tool::save(file, Stage::instance().picture().toPng()); };
        if (rest.size() == 1) {
            save();
        } else {
            // Frames are turned into seconds at 60 a second: 30 of them make a delay of 0.5.
            tween::delayedCall(*this, number(1) / 60, save);
        }
    } else if (verb == "travel" && !rest.empty()) {
        Traveller player;
        if (rest.size() > 1 && rest[1] == "strip") {
            player.onWindow = [this](const BaseWindow&) { look(); };
        } else if (rest.size() > 1) {
            std::filesystem::create_directories(rest[1]);
            // Counting from 100 keeps the numbers at three digits for the first 900 windows, so
            // that the files sort in the order of the journey. rest may be held by reference here
            // because travelTo() is done before this function returns.
            player.onWindow = [&rest, count = 100](const BaseWindow& window) mutable {
                tool::save(rest[1] + "/" + std::to_string(count++) + "_" + std::string(window.windowId()) + ".png",
                           Stage::instance().picture().toPng());
            };
        }
        return player.travelTo(tool::level(rest[0]));
    } else if (verb == "map") {
        return Traveller().openMap();
    } else if (verb == "area") {
        if (!Traveller().openMap()) throw std::runtime_error("the map doesn't open");
        IRootView::instance().gotoSpecifiedArea(static_cast<int>(number(0)), rest.size() > 2 && rest[2] == "hard");
        Bitmap picture;
        // A picture without width is taken as not ready yet. The loop asks again after every 330
        // frames and gives up after 100 rounds, which is 33'000 frames.
        for (int patience = 100; picture.width() == 0 && patience > 0; --patience) {
            loop.advanceFrames(330);  // the way into the hard mode is the longest
            picture = pictureOfArea();
        }
        tool::save(rest.size() > 1 ? rest[1] : "area.png", picture.toPng());
    } else if (verb == "large" && !rest.empty()) {
        std::filesystem::create_directories(rest[0]);
        _largeFolder = rest[0];
    } else if (verb == "look") {
        look();
    } else if (verb == "film") {
        // At least 1, because film() divides by it. Both settings have to be in place before the
        // listener is added.
        _interval = std::max(1, static_cast<int>(number(0)));
        _folder = rest.size() > 1 ? rest[1] : "";
        loop.addEventListener(RunLoop::ENTER_FRAME, *this, &Script::film);
    } else if (verb == "strip" && !rest.empty()) {
        // Filming ends before the pictures are laid out; a film that went to a folder is ended by
        // this line as well.
        loop.removeEventListener(RunLoop::ENTER_FRAME, *this, &Script::film);
        saveStrip(rest[0]);
    } else if (verb == "listen") {
        // The other groups are silenced before the recorder starts, so that its first frame is
        // already without them.
        if (!rest.empty()) hearOnly(rest[0]);
        _recorder.start();
    } else if (verb == "sound" && !rest.empty()) {
        _recorder.save(rest[0]);
    } else {
        return false;
    }
    return true;
}

// Measures each turn in real time with the steady clock, whose alias hides the game's own Clock in
// here. The worst one is kept until "frames" prints it. Frames that other lines advance, such as
// those of "key" or "area", are not measured.
void Script::wait(int frames) {
    using Clock = std::chrono::steady_clock;
    for (int i = 0; i < frames; ++i) {
        const auto start = Clock::now();
        RunLoop::instance().advanceFrame();
        _slowest = std::max(_slowest, std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
}

void Script::film() {
    // _frames goes up on every call and is not set back when a new film begins. With an interval
    // of 10, the first film takes its pictures at counts 0, 10 and 20.
    if (_frames++ % _interval != 0) return;
    if (_folder.empty()) return look();
    // The count has already gone up by one, so those pictures are named 100001, 100011 and 100021.
    // The large base keeps the names equally long, and so in order.
    tool::save(_folder + "/" + std::to_string(100'000 + _frames) + ".png", Stage::instance().picture().toPng());
}

void Script::look() {
    Bitmap small(WIDTH, HEIGHT);
    const Bitmap picture = Stage::instance().picture();
    // The scale follows from the width alone, so that strips look alike whatever size the stage
    // has: 640 pixels give 0.4, and 1280 give 0.2.
    const double scale = double(WIDTH) / picture.width();
    small.draw(picture, 0, 0, scale, scale);
    _film.push_back(std::move(small));
    if (_largeFolder.empty()) return;
    const BaseWindow* window = _windows.topWindow();
    // _looks moves on only when a large picture is saved, so the numbers in the folder have no
    // gaps. topWindow() may give null, and the name then says "scene".
    tool::save(
        _largeFolder + "/" + std::to_string(100 + _looks++) + "_" + (window ? window->windowId() : "scene") + ".png",
        picture.toPng());
}

// Pages that are still read at a glance: "way.png", "way_2.png" and so on.
void Script::saveStrip(const std::string& file) {
    // Without a dot in the name, rfind gives npos and the stem is all of it.
    const std::string stem = file.substr(0, file.rfind('.'));
    for (int page = 1; !_film.empty(); ++page) {
        const int count = std::min(static_cast<int>(_film.size()), COLUMNS * ROWS);
        // The rows are rounded up. 30 pictures make a first page of 24 and a second of 6, which is
        // (6 + 5) / 6 = 1 row, 1536 by 384 pixels. A page of 3 is only 768 wide.
        Bitmap strip(std::min(count, COLUMNS) * WIDTH, (count + COLUMNS - 1) / COLUMNS * HEIGHT);
        for (int i = 0; i < count; ++i) {
            // The ninth picture, i = 8, goes to column 2 of row 1, at 512, 384.
            strip.draw(_film[static_cast<std::size_t>(i)], i % COLUMNS * WIDTH, i / COLUMNS * HEIGHT);
        }
        // Removing what was drawn is what ends the loop, and it leaves _film empty for the next
        // strip. If there were no pictures to begin with, no file is written.
        _film.erase(_film.begin(), _film.begin() + count);
        tool::save(page == 1 ? file : stem + "_" + std::to_string(page) + ".png", strip.toPng());
    }
}
