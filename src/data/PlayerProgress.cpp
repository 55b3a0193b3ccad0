/*
 * Reads and writes how far the player has come, in his row of the status table. Getters read the
 * row anew at each call and keep no copy, so a value just written is what the next one starts
 * from. Most setters go through write, which sets the synced mark along with the column. What is
 * kept for each area of the hard mode is a list stored as text, so changing one entry means
 * reading the list, altering it and writing it whole.
 */
#include "data/PlayerProgress.h"

#include <algorithm>
#include <utility>

#include "data/Fields.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Status.h"

namespace {

// Level ids begin at 0, so 0 can't stand for an area without a cleared level.
constexpr int NOTHING = -1;
constexpr int FAILURES_BEFORE_A_TRIAL = 3;
constexpr int TRIALS = 4;  // the items that are offered are those before it

// Gives a copy of the row. Methods that compare several fields take it once, so that the values
// belong together.
StatusContext status() {
    return Status::getCtx(SelfStatus::getInstance().memid());
}

// Ids outside 0 to MAX_MAP_ID become level 0, so a stored last level stays in that range.
int levelOrFirst(int levelID) {
    return levelID >= 0 && levelID <= CoreConfig::MAX_MAP_ID ? levelID : 0;
}

// Sets one area's entry, lengthening the list when it is too short: with 2 entries and area 4 it
// grows to 5, and entries 2 and 3 get the filling. An invalid area changes nothing and gives
// false, on which callers skip the write.
template <class T>
bool setEntry(std::vector<T>& list, int areaID, T value, T filling) {
    if (!MapPoints::getIsValidAreaID(areaID)) return false;
    const auto place = static_cast<std::size_t>(areaID);
    if (list.size() <= place) list.resize(place + 1, filling);
    list[place] = value;
    return true;
}

// Only lengthens: a list that already has AREA_NUM entries or more comes back unchanged.
template <class T>
std::vector<T> filledUp(std::vector<T> list, T filling) {
    if (list.size() < CoreConfig::AREA_NUM) list.resize(CoreConfig::AREA_NUM, filling);
    return list;
}

}  // namespace

// Both columns go into one update, so the mark always describes the latest write to the row,
// whichever column that was.
void PlayerProgress::write(std::string_view column, Json value, bool synced) const {
    Status().update({{"memid", SelfStatus::getInstance().memid()}},
                    {{std::string(column), std::move(value)}, {"synced", synced ? 1 : 0}});
}

int PlayerProgress::getCleardLevel() const {
    return status().clearedLevel;
}

int PlayerProgress::getNormalCleardLevel() const {
    return status().normalClearedLevel;
}

int PlayerProgress::getClearedStageNum() const {
    const StatusContext now = status();
    // Ids begin at 0, so having cleared up to level 9 means 10 levels, and -1 means none. A hard
    // area that begins with level 15 and is cleared up to 17 adds 17 - 15 + 1 = 3.
    int count = now.normalClearedLevel + 1;
    for (int area = 0; area < static_cast<int>(now.extraClearedLevelInfo.size()); ++area) {
        const int cleared = now.extraClearedLevelInfo[static_cast<std::size_t>(area)];
        if (cleared > NOTHING) count += cleared - MapPoints::getFirstLevelIDOfArea(area) + 1;
    }
    return count;
}

void PlayerProgress::updateCleared(int cleared, const Json& extraCleared, bool synced) {
    write("cleared_stage", std::max(cleared, 0), synced);  // as for a new player
    std::vector<int> list = getExtraClearedLevelInfo();
    for (const Json& area : extraCleared.elements()) {
        // Hard levels arrive with an offset: 100025 is level 25.
        const int levelID = area["cleared_stage"].toInt() - Param::LEVELID_DIFF_EXTRA;
        // An entry without an area gets -1, which setEntry refuses. Areas that aren't mentioned
        // keep their old entry.
        setEntry(list, fields::number(area, {"area"}, NOTHING), levelID, NOTHING);
    }
    setExtraClearedLevelInfo(list);
}

int PlayerProgress::getHeadMapID() const {
    return status().headMapID;
}

int PlayerProgress::getNormalHeadMapID() const {
    return status().normalHeadMapID;
}

// The hard mode notes the position twice, once overall and once for the area of the point. If the
// map has no such point, only the overall one is written.
void PlayerProgress::setHeadMapID(int mapID) {
    write(Param::extraStageMode ? "extra_head_map_id" : "head_map_id", mapID, true);
    if (!Param::extraStageMode) return;
    if (const auto point = MapPoints::getFromMapID(mapID)) setExtraHeadMapIDOfArea(mapID, point->areaID);
}

// Writes the normal column whatever the current mode is, unlike setHeadMapID.
void PlayerProgress::setNormalHeadMapID(int mapID) {
    write("head_map_id", mapID, true);
}

int PlayerProgress::getlastPlayLevelID() const {
    return levelOrFirst(status().lastPlayLevel);
}

int PlayerProgress::getLastPlayStageMode() const {
    return status().lastPlayStagemode;
}

void PlayerProgress::setLastPlayLevel(int levelID, bool synced) {
    Param::extraStageMode ? setExtraLastPlayLevel(levelID, synced) : setNormalLastPlayLevel(levelID, synced);
}

void PlayerProgress::setNormalLastPlayLevel(int levelID, bool synced) {
    write("last_play_level", levelOrFirst(levelID), synced);
}

void PlayerProgress::setExtraLastPlayLevel(int levelID, bool synced) {
    write("extra_last_play_level", levelOrFirst(levelID), synced);
}

void PlayerProgress::setLastPlayStageMode(bool isExtraStageMode, bool synced) {
    write("last_play_stagemode", isExtraStageMode ? 1 : 0, synced);
}

std::vector<int> PlayerProgress::getExtraClearedLevelInfo() const {
    return status().extraClearedLevelInfo;
}

// Marks the row as not synced, also when an earlier write had marked it otherwise.
void PlayerProgress::setExtraClearedLevelInfo(const std::vector<int>& list) {
    write("extra_cleared_stage_info", StatusContext::getInfoStringFromArray(list), false);
}

// Overwrites even a higher level, so a caller that wants to keep the furthest one compares first,
// as keepResult does.
void PlayerProgress::setExtraClearedLevelIDOfArea(int levelID, int areaID) {
    std::vector<int> list = getExtraClearedLevelInfo();
    if (setEntry(list, areaID, levelID, NOTHING)) setExtraClearedLevelInfo(list);
}

int PlayerProgress::getExtraClearedLevelofCurrentArea() const {
    const std::vector<int> list = getExtraClearedLevelInfo();
    const auto area = static_cast<std::size_t>(_shownArea);
    // The sign is tested before the index is used, because a negative area turns into a huge
    // number when cast.
    return _shownArea >= 0 && area < list.size() ? list[area] : NOTHING;
}

std::vector<int> PlayerProgress::getExtraHeadMapIDofAreaInfo() const {
    return status().extraHeadMapIDInfo;
}

void PlayerProgress::setExtraHeadMapIDofAreaInfo(const std::vector<int>& list) {
    write("extra_head_map_id_of_area_info", StatusContext::getInfoStringFromArray(list), false);
}

int PlayerProgress::getExtraHeadMapIDofArea(int areaID) const {
    if (!MapPoints::getIsValidAreaID(areaID)) return NOTHING;
    const std::vector<int> list = getExtraHeadMapIDofAreaInfo();
    const auto area = static_cast<std::size_t>(areaID);
    const int head = area < list.size() ? list[area] : NOTHING;
    // An area without a noted position starts at its first level.
    return head != NOTHING ? head : MapPoints::mapIDOfLevel(MapPoints::getFirstLevelIDOfArea(areaID));
}

void PlayerProgress::setExtraHeadMapIDOfArea(int mapID, int areaID) {
    std::vector<int> list = getExtraHeadMapIDofAreaInfo();
    if (setEntry(list, areaID, mapID, NOTHING)) setExtraHeadMapIDofAreaInfo(list);
}

std::vector<bool> PlayerProgress::getOpendExtraAreaIDInfo() const {
    return status().opendExtraAreaIDInfo;
}

void PlayerProgress::setOpendExtraIDAreaInfo(const std::vector<bool>& list, bool synced) {
    write("opend_extra_area_id_info", StatusContext::getInfoStringFromArray(list), synced);
}

bool PlayerProgress::getIsOpenedExtraArea(int areaID) const {
    const std::vector<bool> list = getOpendExtraAreaIDInfo();
    // An area beyond the end of the list counts as closed.
    return areaID >= 0 && static_cast<std::size_t>(areaID) < list.size() && list[static_cast<std::size_t>(areaID)];
}

void PlayerProgress::setIsOpenedExtraArea(int areaID, bool isOpened, bool synced) {
    std::vector<bool> list = getOpendExtraAreaIDInfo();
    if (setEntry(list, areaID, isOpened, false)) setOpendExtraIDAreaInfo(list, synced);
}

// This and the next two methods bring stored lists up to the present number of areas. The added
// areas count as closed here, and as having no level or position there.
void PlayerProgress::reformExtraAreaOpenInfo() {
    setOpendExtraIDAreaInfo(filledUp(getOpendExtraAreaIDInfo(), false));
}

void PlayerProgress::reformExtraClearInfo() {
    setExtraClearedLevelInfo(filledUp(getExtraClearedLevelInfo(), NOTHING));
}

void PlayerProgress::reformExtraHeadMapIDofAreaInfo() {
    setExtraHeadMapIDofAreaInfo(filledUp(getExtraHeadMapIDofAreaInfo(), NOTHING));
}

void PlayerProgress::updateLatestStageFlaild(int levelID, bool synced) {
    const StatusContext now = status();
    // Only losses in the level right after the furthest cleared one count. With level 9 cleared, a
    // loss in 10 turns 2 into 3, while a loss in any other level sets the count to 0.
    write("latest_stage_failed", levelID == now.clearedLevel + 1 ? now.latestStageFailed + 1 : 0, synced);
}

int PlayerProgress::checkTryItem(int levelID) const {
    const StatusContext now = status();
    // With level 9 cleared, the item is due in level 10 from the third loss in a row. Once tryItem
    // has reached 4, the answer stays 0, which means no item.
    const bool isDue = levelID == now.clearedLevel + 1 && now.latestStageFailed >= FAILURES_BEFORE_A_TRIAL;
    return isDue && now.tryItem < TRIALS ? now.tryItem : 0;
}

void PlayerProgress::useTryItem(int tryItem) {
    // Moves on to the next item, then clears the losses, so that it takes three new ones before
    // that item is offered. The -1 is no level, hence never the next one, and so resets the count.
    updateTryItem(tryItem + 1);
    updateLatestStageFlaild(-1);
}

void PlayerProgress::updateTryItem(int count, bool synced) {
    // The number only rises, so an older value can't bring back an item that was already tried.
    if (count > status().tryItem) write("try_item", count, synced);
}

bool PlayerProgress::hasEnded(std::int64_t play) const {
    // Compares by order, not equality: with 500 stored, play 400 has ended as well, but 600 has
    // not.
    return Status().findone({{"memid", SelfStatus::getInstance().memid()}})["ended_play"].toInt64() >= play;
}

void PlayerProgress::setEnded(std::int64_t play, bool hasEnded) {
    // Writes only when the answer would change. Taking an end back stores -1, which also forgets
    // the end of earlier plays.
    if (hasEnded != this->hasEnded(play)) write("ended_play", hasEnded ? play : NOTHING, true);
}

int PlayerProgress::addRegisterScoreFailed() {
    const int failed = getRegisterScoreFailed() + 1;
    write("register_score_failed", failed, true);
    return failed;
}

int PlayerProgress::getRegisterScoreFailed() const {
    return status().registerScoreFailed;
}

void PlayerProgress::clearRegisterScoreFailed() {
    write("register_score_failed", 0, true);
}

// Stores -1 rather than the 0 of clearRegisterScoreFailed, so the two states can be told apart.
void PlayerProgress::compareAgain() {
    write("register_score_failed", NOTHING, true);
}

// Who lost his first play has a score, but no best one.
bool PlayerProgress::hasPlayed() const {
    // The score is fetched first, and the database is asked only if it is 0.
    return SelfStatus::getInstance().fetch().totalScore > 0 || !DBInitializer::isFirstPlay();
}

bool PlayerProgress::isRecovering() const {
    return Status().findone({{"memid", SelfStatus::getInstance().memid()}})["recovering"].toBool();
}

void PlayerProgress::setRecovering(bool isRecovering) {
    write("recovering", isRecovering ? 1 : 0, true);
}

int PlayerProgress::getUnReadMessageCount() const {
    return status().unreadCount;
}

void PlayerProgress::setUnReadCount(int count) {
    write("unread_count", count, true);
}

bool PlayerProgress::getUseGoogleAutoLogin() const {
    return status().useGoogleAutoLogin;
}

void PlayerProgress::saveUseGoogleAutoLogin(bool autoLogin) {
    write("use_google_auto_login", autoLogin ? 1 : 0, true);
}
