/*
 * Keeps a row for an area's extra stage and answers questions from it. setExtraStageInfoData joins
 * the received list with the player's stars and head map, and decides which areas are openable and
 * what has to be announced. ANNOUNCE_RESERVATION marks news still to be told: the announce lists
 * collect the areas that have it, and the status setters move them on. The getters for a single
 * value fall back on the defaults of ExtraStageInfoContext when an area has no row.
 */
#include "api/ExtraStageInfoAPI.h"

#include <algorithm>

#include "data/AnnounceData.h"
#include "data/MapPoints.h"
#include "data/PlayerProgress.h"
#include "data/tables/ExtraStageInfo.h"

namespace {

void write(int areaID, const char* column, int value) {
    ExtraStageInfo().update({{"area_id", areaID}}, {{column, value}});
}

// areaID indexes stars unchecked, so callers test it with getIsValidAreaID first. With 30 stars
// asked for, a cleared area opens at 30 and not at 29; a demand of 0 or less never opens it.
bool isOpenable(int areaID, int necessityStars, const MapPoints::AreaStars& stars) {
    return necessityStars > 0 && MapPoints::isNormalAreaCleared(areaID) &&
           stars[static_cast<std::size_t>(areaID)] >= necessityStars;
}

// The head map is capped before the lookup, and an ID without a map point gives area 0, which has
// no area before it to announce.
int headArea() {
    const auto head =
        MapPoints::getFromMapID(std::min(PlayerProgress().getNormalHeadMapID(), CoreConfig::MAX_HEAD_MAP_ID));
    return head ? head->areaID : 0;
}

// What is kept of an area that has a hard mode.
Json::Members rowOf(int areaID, int necessityStars, int head, const MapPoints::AreaStars& stars,
                    const std::optional<ExtraStageInfoContext>& old) {
    Json::Members row{{"existence", 1}, {"necessity_stars", necessityStars}};
    if (isOpenable(areaID, necessityStars, stars)) {
        // An area that the player has opened already needs no news of it. The existence
        // announcement is finished in both cases, which keeps an openable area out of that list.
        const bool isOpened = PlayerProgress().getIsOpenedExtraArea(areaID);
        row.emplace_back("openable", 1);
        row.emplace_back("openable_announce_status",
                         isOpened ? AnnounceData::ANNOUNCE_FINISH : AnnounceData::ANNOUNCE_RESERVATION);
        row.emplace_back("existence_announce_status", AnnounceData::ANNOUNCE_FINISH);
        return row;
    }
    row.emplace_back("openable", 0);
    const bool isUntold = !old || old->existenceAnnounceStatus == AnnounceData::NO_ANNOUNCE;
    // With the head in area 3, areas 0 to 2 can be reserved, but 3 can't. Otherwise the column is
    // left out of the row, so news already reserved or finished isn't reserved again.
    if (areaID < head && isUntold) row.emplace_back("existence_announce_status", AnnounceData::ANNOUNCE_RESERVATION);
    return row;
}

// The member pointer chooses which of the two statuses is read, so both lists share this loop.
std::vector<int> areasWith(int ExtraStageInfoContext::* status) {
    std::vector<int> areas;
    for (const ExtraStageInfoContext& area : ExtraStageInfo::fetch()) {
        if (area.*status == AnnounceData::ANNOUNCE_RESERVATION) areas.push_back(area.areaID);
    }
    return areas;
}

}  // namespace

ExtraStageInfoAPI& ExtraStageInfoAPI::getInstance() {
    static ExtraStageInfoAPI api;
    return api;
}

void ExtraStageInfoAPI::setExtraStageInfoData(const Json& data) {
    const MapPoints::AreaStars stars = MapPoints::getAllNormalAreaStarsNum();
    const int head = headArea();
    ARModel::Transaction transaction;
    for (const Json& entry : data.elements()) {
        const int areaID = entry.contains("area_id") ? entry["area_id"].toInt() : -1;
        if (!MapPoints::getIsValidAreaID(areaID)) continue;
        const auto old = getFromAreaID(areaID);
        Json::Members row{{"existence", 0}};
        if (entry["existence"].toInt() == 1) {
            const int necessityStars = entry.contains("necessity_stars") ? entry["necessity_stars"].toInt() : -1;
            // Leaves before release, so the rows written for earlier entries are undone too: a bad
            // third entry also discards the first two. An invalid area ID, in contrast, skips just
            // its own entry.
            if (necessityStars < 0) return;
            row = rowOf(areaID, necessityStars, head, stars, old);
        }
        ExtraStageInfo().keep({"area_id", areaID}, row);
    }
    transaction.release();
}

std::optional<ExtraStageInfoContext> ExtraStageInfoAPI::getFromAreaID(int areaID) const {
    return ExtraStageInfo::getCtx(areaID);
}

std::vector<ExtraStageInfoContext> ExtraStageInfoAPI::getContextList() const {
    return ExtraStageInfo::fetch();
}

int ExtraStageInfoAPI::getNecessityStars(int areaID) const {
    return getFromAreaID(areaID).value_or(ExtraStageInfoContext()).necessityStars;
}

bool ExtraStageInfoAPI::getIsExistence(int areaID) const {
    return getFromAreaID(areaID).value_or(ExtraStageInfoContext()).existence;
}

int ExtraStageInfoAPI::getExistenceAnnounceStatus(int areaID) const {
    return getFromAreaID(areaID).value_or(ExtraStageInfoContext()).existenceAnnounceStatus;
}

int ExtraStageInfoAPI::getOpenableAnnounceStatus(int areaID) const {
    return getFromAreaID(areaID).value_or(ExtraStageInfoContext()).openableAnnounceStatus;
}

// Works from the present stars and not from the stored openable flag, so it can turn true before
// the next list arrives. The ID is tested first because isOpenable uses it as an index.
bool ExtraStageInfoAPI::checkExtraAreaOpenable(int areaID) const {
    return MapPoints::getIsValidAreaID(areaID) && getIsExistence(areaID) &&
           isOpenable(areaID, getNecessityStars(areaID), MapPoints::getAllNormalAreaStarsNum());
}

bool ExtraStageInfoAPI::checkHasAnnounce() const {
    return !getExistenceAnnounceAreaList().empty() || !getOpenableAnnounceAreaList().empty();
}

std::vector<int> ExtraStageInfoAPI::getExistenceAnnounceAreaList() const {
    return areasWith(&ExtraStageInfoContext::existenceAnnounceStatus);
}

std::vector<int> ExtraStageInfoAPI::getOpenableAnnounceAreaList() const {
    return areasWith(&ExtraStageInfoContext::openableAnnounceStatus);
}

// A status that AnnounceData doesn't know is dropped without a report, and the row keeps its old
// one.
void ExtraStageInfoAPI::setExistenceAnnounceStatus(int areaID, int announceStatus) {
    if (AnnounceData::isValidStatus(announceStatus)) write(areaID, "existence_announce_status", announceStatus);
}

void ExtraStageInfoAPI::setOpenableAnnounceStatus(int areaID, int announceStatus) {
    if (AnnounceData::isValidStatus(announceStatus)) write(areaID, "openable_announce_status", announceStatus);
}

// Writes the flag alone: the announcement statuses stay, and checkExtraAreaOpenable doesn't read
// it.
void ExtraStageInfoAPI::setOpenable(int areaID, bool openable) {
    write(areaID, "openable", openable ? 1 : 0);
}
