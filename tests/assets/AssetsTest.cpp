/*
 * Runs the loading and storing of assets against a file server held in memory, with time moved on
 * by hand through the run loop. A test gives CacheData a manifest, fills server->files, starts a
 * manager or command and advances the clock before it looks at the outcome. The stamps in the
 * manifest decide whether a stored file still serves, and server->asked shows what was fetched
 * instead. Manifests, stored files and GameGlobal::bgTexture live outside the fixture, so the
 * order of steps within a test matters.
 */
#include <gtest/gtest.h>

#include <map>
#include <tuple>

#include "assets/AssetUrlUtil.h"
#include "assets/CacheData.h"
#include "assets/FileUtil.h"
#include "assets/LoadAssetManager.h"
#include "assets/LoadGameAssetCommand.h"
#include "assets/LoadMapAssetCommand.h"
#include "assets/PreloadSkinAssetUtil.h"
#include "media/TextureManager.h"
#include "media/texts/SystemDialogs.h"
#include "platform/data/Files.h"
#include "platform/drawing/PackedTexture.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "platform/network/Http.h"
#include "puzzle/model/GameGlobal.h"

namespace {

// A file server; what it doesn't have fails, at once or after a long silence.
class FileServer : public Http {
public:
    // From address to body. The requests made in load() carry the bare src, while the game and map
    // commands put AssetUrlUtil::getURLRoot() before it, so the keys have to differ in the same
    // way.
    std::map<std::string, std::string> files;
    std::string asked;  // by the ids of the files, one after another
    bool isSilent = false;

protected:
    void start(int, Owner& owner, HttpRequest request, Answered answered, Progress progress) override {
        HttpAnswer answer{HttpAnswer::Outcome::DONE, 200};
        // Noted before the file is looked up, so that failed requests and repeated attempts are
        // counted too.
        asked += request.address + " ";
        const auto file = files.find(request.address);
        if (file == files.end()) answer.outcome = HttpAnswer::Outcome::FAILED;
        if (file != files.end()) answer.body = file->second;
        // Only a missing file on a silent server uses up the patience of the request. Everything
        // else is answered with a delay of 0, but still through the run loop, so the clock has to
        // be advanced for it.
        const int delay = isSilent && !answer.isDone() ? request.patience : 0;
        RunLoop::instance().setTimer(owner, delay,
                                     [answered = std::move(answered), answer, progress = std::move(progress)] {
                                         // Every request reports one half before its answer, even
                                         // one that fails. The percentages expected further down
                                         // rest on this.
                                         if (progress) progress(1, 2);
                                         answered(answer);
                                     });
    }
};

class AssetsTest : public testing::Test, public Owner {
protected:
    AssetsTest() {
        auto http = std::make_unique<FileServer>();
        // Taken before the move, which leaves http empty. From then on Http owns the server and
        // the fixture only points to it.
        server = http.get();
        Http::replace(std::move(http));
    }

    // Each letter becomes one item, with the letter as its stamp. "aB" gives the ids a and b with
    // the stamps a and B, so a capital changes the stamp but neither the id nor the address.
    static std::string manifest(const std::string& items) {
        std::string text = "<update update='" + std::to_string(items.size()) + "'><cache>";
        for (const char item : items) {
            const std::string id(1, static_cast<char>(std::tolower(item)));  // a capital is a newer version
            text += "<item id='" + id + "' src='" + id + ".json' update='" + item + "'/>";
        }
        return text + "</cache></update>";
    }
    static bool update(const std::string& items) {
        return CacheData::setServerManifest(manifest(items), ManifestType::COMMON);
    }
    // Takes the manifest out of the store as a new start would, so one must have been stored by
    // then. The fatal assertion needs a function that returns void.
    static void startAgain() {
        const auto stored = FileUtil::loadAsset(CacheData::fileOf(ManifestType::COMMON));
        ASSERT_TRUE(stored && CacheData::setStoredManifest(*stored, ManifestType::COMMON));
    }

    // What came, in its order, and "!" at the end; "?" when the loading has not ended.
    std::string load(const std::string& ids, bool force = false, int milliseconds = 1000) {
        // The callbacks refer to these two locals. The manager is declared after them and so is
        // destroyed first, also when the time is over before the loading has ended.
        std::string came;
        bool isOver = false;
        const Owned<LoadAssetManager> manager = make<LoadAssetManager>(ManifestType::COMMON, force);
        manager->onAsset = [&](Asset& asset) { came += asset.name + asset.rootNode.toText(); };
        manager->onCompleteAll = [&](bool) { isOver = true; };
        std::vector<AssetURLRequest> requests;
        for (const char letter : ids) {
            const std::string id(1, letter);
            const ManifestItem* const item = CacheData::getManifestItemById(id, ManifestType::COMMON);
            // The address comes from the manifest, as several ids may share one file. An id the
            // manifest lacks is asked for under its own name.
            requests.push_back({id, item ? item->src : id + ".json"});
        }
        server->asked.clear();
        manager->load(requests);
        RunLoop::instance().advanceMilliseconds(milliseconds);
        return came + (isOver ? "!" : "?");
    }

    FileServer* server;
};

TEST_F(AssetsTest, FetchesWhatIsNewAndReadsTheRestFromHere) {
    server->files = {{"a.json", "1"}, {"b.json", "2"}};
    ASSERT_TRUE(update("ab"));
    EXPECT_EQ(load("ab"), "a1b2!");
    EXPECT_EQ(server->asked, "a.json b.json ");
    EXPECT_EQ(load("ab"), "a1b2!");
    EXPECT_EQ(server->asked, "");

    startAgain();
    server->files["b.json"] = "3";
    // The stamp of a is the stored one, so its 1 is read from here. Only b has a new stamp, and
    // only b.json is asked for.
    ASSERT_TRUE(update("aB"));
    EXPECT_EQ(load("ab"), "a1b3!");
    EXPECT_EQ(server->asked, "b.json ");
}

TEST_F(AssetsTest, AFileThatSeveralIdsStandForComesOnce) {
    // Hides the fixture's update(), whose items each have an address of their own. Here a, b and c
    // share a.json, and only the stamp of b can be changed.
    const auto update = [](const std::string& stampOfB) {
        const auto item = [](const std::string& id, const std::string& stamp) {
            return "<item id='" + id + "' src='a.json' update='" + stamp + "'/>";
        };
        const std::string items = item("a", "1") + item("b", stampOfB) + item("c", "1");
        return CacheData::setServerManifest("<update><cache>" + items + "</cache></update>", ManifestType::COMMON);
    };
    server->files = {{"a.json", "1"}};
    ASSERT_TRUE(update("1"));
    EXPECT_EQ(load("ab"), "a1b1!");
    EXPECT_EQ(server->asked, "a.json ");
    ASSERT_TRUE(update("2"));
    server->files = {{"a.json", "2"}};
    EXPECT_EQ(load("ab"), "a1b2!") << "b is newer now";
    EXPECT_EQ(server->asked, "a.json ");
    // c has the address and the stamp of a, so the stored file of a could serve it. As that is
    // broken now, c has to be fetched and gets the 2 that the server holds by this time.
    ASSERT_TRUE(FileUtil::saveAsset("a", "{"));
    EXPECT_EQ(load("c"), "c2!") << "what is damaged serves nobody";
}

TEST_F(AssetsTest, AnOlderFileDoesNotStandForOneThatCannotBeStored) {
    server->files = {{"a.json", "1"}};
    ASSERT_TRUE(update("a"));
    EXPECT_EQ(load("a"), "a1!");
    // The first version must have reached the disk before the way is blocked, or there would be no
    // older file to be mistaken for the new one.
    Worker::forDisk().finish();
    // This makes a directory of the name a.new, so the new version of a can't be stored and the
    // old 1 stays in its place.
    ASSERT_TRUE(Files::player().write("static/a.new/file", "in the way"));
    server->files["a.json"] = "2";
    ASSERT_TRUE(update("A"));
    // The second round follows a new start: the manifest already names the stamp A, but the file
    // on the disk is still the older one, so the server has to be asked again.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(load("a"), "a2!");
        EXPECT_EQ(server->asked, "a.json ");
        Worker::forDisk().finish();
        startAgain();
    }
}

TEST_F(AssetsTest, ADamagedFileIsFetchedAgain) {
    server->files = {{"a.json", "{"}};
    ASSERT_TRUE(update("a"));
    EXPECT_EQ(load("a"), "!");
    server->files["a.json"] = "1";
    EXPECT_EQ(load("a"), "a1!");
    // The server's content differs from what was stored before, so the 2 can only have been
    // fetched.
    server->files["a.json"] = "2";
    // One content can't be parsed, the other is a single byte longer than the largest file
    // allowed. Both have to be replaced within the same load.
    for (const std::string& damaged : {std::string("{"), std::string(Files::LARGEST + 1, '1')}) {
        ASSERT_TRUE(FileUtil::saveAsset("a", damaged));
        EXPECT_EQ(load("a"), "a2!") << "at once";
    }
}

TEST_F(AssetsTest, WhatIsStoredForLaterIsSound) {
    ASSERT_TRUE(CacheData::setServerManifest(
        "<update><cache><item id='game_bg3' src='3.png'/><item id='game_bgm_3' src='3.ogg'/></cache></update>",
        ManifestType::GAME_MAP));
    const std::string root = AssetUrlUtil::getURLRoot();
    // The login page of a network arrives with the status 200 in place of the picture, so a
    // successful request alone doesn't make a file fit to store.
    server->files = {{root + "3.png", "<html>Please log in to the network</html>"}, {root + "3.ogg", "music"}};
    // The first round asks for both files. The music is stored then, so the second asks for the
    // picture alone; the command completes in both.
    for (const std::string& asked : {root + "3.png " + root + "3.ogg ", root + "3.png "}) {
        server->asked.clear();
        const auto command = std::make_shared<LoadGameAssetCommand>(LoadGameAssetData{3}, false, false);
        command->execute();
        RunLoop::instance().advanceMilliseconds(1000);
        EXPECT_TRUE(command->completed());
        EXPECT_FALSE(FileUtil::existAsset("game_bg3"));
        EXPECT_TRUE(FileUtil::existAsset("game_bgm_3"));
        EXPECT_EQ(server->asked, asked) << "what wasn't sound is fetched again";
    }
}

TEST_F(AssetsTest, ASkinThatDoesNotComeLeavesTheBackgroundOfThePlay) {
    ASSERT_TRUE(CacheData::setServerManifest("<update><cache><item id='game_bg3' src='3.png'/></cache></update>",
                                             ManifestType::GAME_MAP));
    const auto load = [](int area) {
        // The temporary pointer is gone before the clock is advanced, so the command must be kept
        // alive by what it has started.
        std::make_shared<LoadGameAssetCommand>(LoadGameAssetData{area})->execute();
        RunLoop::instance().advanceMilliseconds(1000);
        return GameGlobal::bgTexture;
    };
    GameGlobal::bgTexture = nullptr;
    const TexturePtr builtIn = load(3);
    EXPECT_TRUE(builtIn) << "there is always one";
    server->files = {{AssetUrlUtil::getURLRoot() + "3.png", Bitmap(40, 30, 0xFFFFFFFF).toPng()}};
    const TexturePtr ofArea = load(3);
    EXPECT_NE(ofArea, builtIn);
    // The manifest has nothing for area 7, so the background that is already set stays, here that
    // of area 3.
    EXPECT_EQ(load(7), ofArea);
    EXPECT_NE(load(0), ofArea) << "that of the first area is built in";
    GameGlobal::bgTexture = nullptr;
}

TEST_F(AssetsTest, TellsWhatOfAnAreaIsOnItsWay) {
    const auto item = [](const std::string& id) { return "<item id='" + id + "' src='" + id + ".json'/>"; };
    // Each file reports one half, so the two files of the map give (0 + 1/2) / 2 = 25% and (1 +
    // 1/2) / 2 = 75%. The puzzle and the music have one file each and give 50%.
    for (const auto& [area, items, expected] : std::vector<std::tuple<int, std::string, std::string>>{
             {0, item("game_bgm_0"), ""},  // nobody waits for it
             {6, item("map_6_0_xml") + item("map_6_1_xml") + item("game_bg6") + item("game_bgm_6"),
              "マップアセットを取得しています (25%)マップアセットを取得しています (75%)"
              "パズルアセットを取得しています (50%)音楽アセットを取得しています (50%)"}}) {
        ASSERT_TRUE(
            CacheData::setServerManifest("<update><cache>" + items + "</cache></update>", ManifestType::GAME_MAP));
        // With the ending .json the body "1" is sound for every id, also for those that name a
        // picture or music.
        for (const std::string id : {"game_bgm_0", "map_6_0_xml", "map_6_1_xml", "game_bg6", "game_bgm_6"}) {
            server->files[AssetUrlUtil::getURLRoot() + id + ".json"] = "1";
        }
        std::string told;
        std::make_shared<LoadMapAssetCommand>(area, false, [&](const std::string& text) { told += text; })->execute();
        RunLoop::instance().advanceMilliseconds(1000);
        EXPECT_EQ(told, expected);
    }
}

TEST_F(AssetsTest, AnAreaWaitsForItsGroundAndForNothingElse) {
    const auto item = [](const std::string& id) { return "<item id='" + id + "' src='" + id + ".json'/>"; };
    ASSERT_TRUE(CacheData::setServerManifest("<update><cache>" + item("map_6_0_xml") + item("game_bg6") +
                                                 item("game_bgm_6") + item("game_bgm_0") + "</cache></update>",
                                             ManifestType::GAME_MAP));
    std::string told;
    const auto load = [&told](int area) {
        auto command =
            std::make_shared<LoadMapAssetCommand>(area, true, [&told](const std::string& text) { told = text; });
        command->execute();
        RunLoop::instance().advanceMilliseconds(1000);
        return command;
    };
    // Area 0 has only its music in this manifest, and although that is missing the command
    // completes.
    EXPECT_TRUE(load(0)->completed());
    const auto command = load(6);
    EXPECT_FALSE(command->completed());
    EXPECT_EQ(told, StringBuilder::serverErrorMessage());
    server->files[AssetUrlUtil::getURLRoot() + "map_6_0_xml.json"] = "1";
    // The ground is there from now on, while the background and the music fail only when their
    // patience is over. The same command has to go on without being executed again.
    server->isSilent = true;
    RunLoop::instance().advanceMilliseconds(15'000);
    EXPECT_TRUE(command->completed()) << "by itself, without its music";
}

TEST_F(AssetsTest, TheGroundOfAnAreaIsAPictureOrReadyForTheGpu) {
    const Bitmap ground(40, 30, 0xFFFFFFFF);
    // The cases use different areas, so the texture found in the second can't be one left by the
    // first.
    for (const auto& [area, file, content] : std::vector<std::tuple<int, std::string, std::string>>{
             {4, "ground.png", ground.toPng()}, {5, "ground.atf", packedTexture::pack(ground)}}) {
        const std::string name = "map_" + std::to_string(area), root = AssetUrlUtil::getURLRoot();
        ASSERT_TRUE(CacheData::setServerManifest("<update update='" + name + "'><cache><item id='" + name +
                                                     "_0_img' src='" + file + "'/><item id='" + name +
                                                     "_0_xml' src='list.xml'/></cache></update>",
                                                 ManifestType::GAME_MAP));
        server->files = {{root + file, content},
                         {root + "list.xml", "<TextureAtlas><SubTexture name='" + name +
                                                 "_7' x='2' y='2' width='20' height='10'/></TextureAtlas>"}};
        std::make_shared<LoadMapAssetCommand>(area, true)->execute();
        RunLoop::instance().advanceMilliseconds(1000);
        // The whole ground is 40 wide and the part named in the list is 20, so this width shows
        // that the part was cut out by its name.
        EXPECT_EQ(TextureManager::instance().getMapTexture(name + "_7", area)->width(), 20) << file;
    }
}

TEST_F(AssetsTest, WhatIsMissingIsLeftOutUnlessItIsForced) {
    server->files = {{"b.json", "2"}};
    ASSERT_TRUE(update("ab"));
    EXPECT_EQ(load("ab"), "b2!");
    // Nothing comes, not even b, which the load before has already brought: a forced file holds up
    // those behind it until it arrives. Three attempts fall within the first second.
    EXPECT_EQ(load("ab", true), "?");
    EXPECT_EQ(server->asked, "a.json a.json a.json ");
    EXPECT_EQ(load("ab", true, 3500), "?");
    EXPECT_EQ(server->asked, "a.json a.json a.json a.json ") << "then once in three seconds";
}

TEST_F(AssetsTest, FindsTheParserByTheEnding) {
    // The query is cut off before the last dot is sought, otherwise this would be an xml. The
    // ending is put in lower case, and a name without a dot is returned whole.
    EXPECT_EQ(ParserUtil::getExtention("x/y.PNG?v=1.xml"), "png");
    EXPECT_EQ(ParserUtil::getExtention("nothing"), "nothing");
    EXPECT_EQ(ParserUtil::getExtention(""), "");
}

TEST_F(AssetsTest, OpensPicturesAsTheyAreWanted) {
    const Bitmap white(2, 1, 0xFFFFFFFF);
    const std::string png = white.toPng(), packed = packedTexture::pack(white);
    // The new bitmap is given no colour, so its pixels are 0, which tells it from the white
    // original.
    const auto blacken = [](const Bitmap& picture) { return Bitmap(picture.width(), picture.height()); };
    struct Case {
        std::string bytes, extension;
        bool rawBitmap;
        std::string result;
    };
    // Packed bytes give a texture even when a raw bitmap is wanted. The bytes must also suit the
    // extension, or nothing comes of them.
    for (const auto& [bytes, extension, rawBitmap, result] : std::vector<Case>{{png, "png", false, "texture"},
                                                                               {png, "png", true, "black bitmap"},
                                                                               {packed, "atf", false, "texture"},
                                                                               {packed, "atf", true, "texture"},
                                                                               {packed, "png", false, "nothing"},
                                                                               {png, "atf", false, "nothing"}}) {
        std::string came;
        ParserUtil::parse(*this, bytes, extension, {.rawBitmap = rawBitmap, .operation = blacken},
                          [&](const std::optional<Asset>& asset) {
                              // The results are appended, so a second call of this callback would
                              // spoil the comparison as well.
                              if (!asset) came += "nothing";
                              if (asset && asset->texture) {
                                  came += asset->texture->width() == 2 ? "texture" : "another texture";
                              }
                              if (asset && asset->bitmap) {
                                  came += asset->bitmap->at(1, 0) == 0 ? "black bitmap" : "bitmap";
                              }
                          });
        EXPECT_EQ(came, "") << "it takes a while";
        RunLoop::instance().advanceFrames(3);
        EXPECT_EQ(came, result) << extension << rawBitmap;
    }
}

TEST_F(AssetsTest, TheMasterManifestServesTheNearestVersion) {
    ASSERT_TRUE(CacheData::setMasterManifest(
        R"({"items":[{"version":"2.6.0","area_manifest":"old"},{"version":"2.8.0",
        "skin_manifest_set":[{"skin_id":"x"},{"skin_id":"0_area_3","skin_name":"twice"}]}]})"));
    // The nearest version is the highest that isn't above the one asked for: 2.7.0 gets the entry
    // of 2.6.0, and 2.9.0 that of 2.8.0.
    EXPECT_EQ(CacheData::getMasterManifest("2.7.0")->area_manifest, "old");
    EXPECT_TRUE(CacheData::getSkinManifests("2.7.0").empty());
    const auto skins = CacheData::getSkinManifests("2.9.0");
    // These are x and 14 entries of the game's own, one of which replaces the served 0_area_3.
    ASSERT_EQ(skins.size(), 15U);
    EXPECT_TRUE(skins.at("0_area_3").isAreaContext());
    EXPECT_NE(skins.at("0_area_3").skin_name, "twice") << "the game's own entry comes last";
}

TEST_F(AssetsTest, ASecondMasterManifestBringsWhatBearsAnotherStamp) {
    ASSERT_TRUE(CacheData::setMasterManifest(R"({"update":"1","items":[
        {"version":"1.0.0","update":"a","area_manifest":"first"},{"version":"2.0.0","update":"b","area_manifest":"first"}]})"));
    ASSERT_TRUE(CacheData::setMasterManifest(R"({"update":"2","items":[
        {"version":"1.0.0","update":"a","area_manifest":"second"},{"version":"2.0.0","update":"c","area_manifest":"second"},
        {"version":"3.0.0","update":"d","area_manifest":"second"}]})"));
    // The stamp of 1.0.0 is a both times, so its first entry stays. That of 2.0.0 goes from b to c
    // and 3.0.0 is new, so both take the second content and count as updates.
    const std::vector<std::tuple<std::string, std::string, bool>> expected{
        {"1.0.0", "first", false}, {"2.0.0", "second", true}, {"3.0.0", "second", true}};
    for (const auto& [version, manifest, isUpdate] : expected) {
        const MasterManifestContext* entry = CacheData::getMasterManifest(version);
        // A version without an entry of its own would be served by a lower one, so the version is
        // compared too.
        ASSERT_TRUE(entry && entry->version == version);
        EXPECT_EQ(entry->area_manifest, manifest) << version;
        EXPECT_EQ(entry->isUpdate, isUpdate) << version;
    }
    ASSERT_TRUE(CacheData::setMasterManifest(R"({"update":"3","items":[]})"));
    EXPECT_TRUE(CacheData::getMasterManifest("3.0.0")) << "what isn't named any more stays for this run";
}

TEST_F(AssetsTest, ACourseMayBeDressedLikeAnArea) {
    ASSERT_TRUE(CacheData::setMasterManifest(R"({"items":[{"skin_manifest_set":[
        {"skin_id":"1_a_0","skin_manifest":"area13_extra"},{"skin_id":"1_a_1","skin_manifest":"area.xml"}]}]})"));
    // The skin is sought as "1_a_0", and its manifest "area13_extra" gives area 13 in the extra
    // mode. "area.xml" holds no number and "1_a_2" has no entry, so neither gives an area.
    const auto area = PreloadSkinAssetUtil::getLoadGameAssetData2("1_a", 0);
    ASSERT_TRUE(area);
    EXPECT_EQ(area->areaId, 13);
    EXPECT_TRUE(area->extraStageMode);
    EXPECT_FALSE(PreloadSkinAssetUtil::getLoadGameAssetData2("1_a", 1));
    EXPECT_FALSE(PreloadSkinAssetUtil::getLoadGameAssetData2("1_a", 2));
}

}  // namespace
