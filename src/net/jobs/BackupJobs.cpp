/*
 * Compares the progress kept here with the server's copy, and sends back what the server lacks.
 * The check job walks through the levels, raises the local records where the server has better
 * ones and collects those that are better here. It also compares the total score and the latest
 * open checkpoint. Its event carries the collected levels and a body with the server's token;
 * LevelBackupAPIJob joins the two into one request.
 */
#include "net/jobs/BackupJobs.h"

#include <algorithm>
#include <map>

#include "data/Fields.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Level.h"
#include "net/APIURLEnum.h"
#include "net/TaskQueue.h"

namespace {

// Stands for a missing number. It lies below 0, so checkpoint 0 or a total of 0 still counts as
// more than nothing.
constexpr int NONE = -1;

// Goes through the levels of both copies, and brings this one to the best of them.
class Comparison {
public:
    explicit Comparison(const Json& eachStage) {
        for (const Json& entry : eachStage.elements()) _told[entry["stage_id"].toInt()] = entry;
    }

    // Score and stars are judged apart, so one level can be better on both sides. With 500 points
    // and 1 star here against 400 and 3 there, it goes into betterHere, and the row here becomes
    // 500 and 3.
    void compare(const LevelContext& level, bool isExtra) {
        // The extra mode shares its level's row here, but has a stage number of its own at the
        // server, higher by LEVELID_DIFF_EXTRA.
        const int stage = level.levelID + (isExtra ? Param::LEVELID_DIFF_EXTRA : 0);
        const int score = isExtra ? level.extraHighScore : level.normalHighScore;
        const int stars = isExtra ? level.extraMaxStar : level.normalMaxStar;
        const int toldScore = _told[stage]["high_score"].toInt();
        const int toldStars = fields::count(_told[stage], {"stars"}, Param::MOST_STARS);
        totalStars += std::max(stars, toldStars);
        if (score > toldScore || stars > toldStars) {
            // A copy, because it gets the server's stage number while the update below needs the
            // local one. withLevels tells the mode by that number.
            betterHere.push_back(std::make_shared<LevelContext>(level));
            dynamic_cast<LevelContext&>(*betterHere.back()).levelID = stage;
        }
        if (score < toldScore || stars < toldStars) {
            const std::string mode = isExtra ? "extra_" : "";
            Level().update({{"level_id", level.levelID}}, {{mode + "high_score", std::max(score, toldScore)},
                                                           {mode + "max_star", std::max(stars, toldStars)}});
        }
    }

    GameAPIEvent::Collection betterHere;
    int totalStars = 0;

private:
    std::map<int, Json> _told;
};

std::int64_t numberOr(const Json& number, std::int64_t missing) {
    return number.isNull() ? missing : number.toInt64();
}

// The last opened one in the order that CheckPoint::fetch gives, or NONE.
int latestOpenCheckPoint() {
    int latest = NONE;
    for (const auto& checkPoint : CheckPoint::fetch()) {
        if (checkPoint->isOpened) latest = checkPoint->checkPointID;
    }
    return latest;
}

// What the server lacks beside the levels, under the token that it wants back.
Json bodyOf(const Json& told) {
    // The token is put in unconditionally; a body of size 1 therefore has nothing to tell.
    Json body = Json::object({{"onetime_token", told["onetime_token"]}});
    // With no open checkpoint here and none told, -1 is compared with -1 and nothing is set.
    if (const int latest = latestOpenCheckPoint(); latest > numberOr(told["latest_unlock_id"], NONE)) {
        body.set("latest_unlock_id", latest);
    }
    if (const std::int64_t score = SelfStatus::getInstance().fetch().totalScore;
        score > numberOr(told["total_score"], NONE)) {
        body.set("total_score", score);
    }
    return body;
}

Json withLevels(Json body, const GameAPIEvent::Collection& levels) {
    Json stages = Json::array();
    for (const auto& record : levels) {
        const auto& level = dynamic_cast<const LevelContext&>(*record);
        // The opposite of the shift in Comparison: a number from LEVELID_DIFF_EXTRA upwards takes
        // the extra fields of the record.
        const bool isExtra = level.levelID >= Param::LEVELID_DIFF_EXTRA;
        stages.push(Json::object({{"area", level.areaID},
                                  {"stage_id", level.levelID},
                                  {"high_score", isExtra ? level.extraHighScore : level.normalHighScore},
                                  {"cleared", isExtra ? level.isExtraCleared : level.isNormalCleared},
                                  {"stars", isExtra ? level.extraMaxStar : level.normalMaxStar}}));
    }
    if (stages.size() > 0) body.set("backup_stage", stages);
    return body;
}

}  // namespace

CheckAllLevelLocalAndServerAPIJob::CheckAllLevelLocalAndServerAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::LEVEL_FETCH_INFO) {}

void CheckAllLevelLocalAndServerAPIJob::_fetchedHandler(const Json& data) {
    // Without the list the job fails before anything here is changed.
    if (!data["each_stage"].isArray()) {
        _dataIsMissing();
        return;
    }
    Comparison levels(data["each_stage"]);
    for (const auto& level : Level::fetch(0, PlayerProgress().getNormalCleardLevel() + 1)) {
        levels.compare(*level, false);
        levels.compare(*level, true);
    }
    const Json body = bodyOf(data);
    SelfStatus& self = SelfStatus::getInstance();
    const UserContext player = self.fetch();
    const std::int64_t told = numberOr(data["total_score"], NONE);
    // Told 900 against 700 here, with nothing waiting, the total becomes 900 and the recovery
    // begins. With a task still waiting, both stay as they are.
    const bool hasLess = told > player.totalScore || numberOr(data["latest_unlock_id"], NONE) > latestOpenCheckPoint();
    // What waits may be missing there, or be counted there and not yet here: then neither total holds the other.
    if (hasLess && TaskQueue::isAllTold()) {
        self.setTotalScoreToLocal(std::max(player.totalScore, told));
        PlayerProgress().setRecovering(true);  // levels and items are missing here, too
    }
    // The sum counts the better stars of both copies for the levels walked through; a higher total
    // kept here stays.
    self.setTotalStarsToLocal(std::max(player.totalStars, levels.totalStars));

    // Has to be worked out before betterHere is moved into the event.
    const bool isNeeded = !levels.betterHere.empty() || body.size() > 1;
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, nullptr, std::move(levels.betterHere), false, false,
                               isNeeded ? body : Json()));
}

LevelBackupAPIJob::LevelBackupAPIJob(const GameAPIEvent::Collection& levels, Json body)
    : BaseAPIJob(Send::SEND, APIURLEnum::LEVEL_BACKUP, withLevels(std::move(body), levels)) {}
