/*
 * Keeps the current player's User row and a copy of it in _user. The setters of totals go through
 * write(), which updates the row and reads it back, so that what is calculated from _user
 * afterwards sees the new values. The constructor only settles the id; update() or fetch() must
 * run before _user says anything about the player. The maximum of lives and the recovery
 * checkpoint lie in other tables and bypass write().
 */
#include "data/SelfStatus.h"

#include <algorithm>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "data/StarLevelUtil.h"
#include "data/tables/Life.h"
#include "data/tables/Status.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"

SelfStatus& SelfStatus::getInstance(std::string_view memid) {
    static SelfStatus self(memid);
    return self;
}

SelfStatus::SelfStatus(std::string_view memid)
    : _memid(_validateMemid(memid.empty() ? Settings::instance().text("player.id") : std::string(memid))) {}

std::string SelfStatus::_validateMemid(std::string_view id) {
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    // The empty id is tested by itself, because all_of is true of an empty text and would give a
    // bare prefix. With the prefix "p", "42" becomes "p:42" before it is escaped; an id with any
    // other character comes back unchanged.
    if (id.empty() || !std::ranges::all_of(id, isDigit)) return std::string(id);
    return escapeText(Settings::instance().text("player.prefix") + ":" + std::string(id));
}

void SelfStatus::update() {
    if (User().findone({{"memid", _memid}}).isNull()) User().insert({{"memid", _memid}});
    fetch();
}

const UserContext& SelfStatus::fetch() {
    return _user = User::getCtx(_memid);
}

void SelfStatus::write(const Json::Members& columns) {
    User().update({{"memid", _memid}}, columns);
    fetch();
}

int SelfStatus::MAX_LIFE() {
    // 0 means not read yet. While the table gives 0 too, each call looks again and
    // CoreConfig::MAX_LIFE is returned.
    if (_maxLife == 0) _maxLife = Life().findone({{"memid", _memid}})["max_life"].toInt();
    return _maxLife > 0 ? _maxLife : CoreConfig::MAX_LIFE;
}

void SelfStatus::updateMAXLife() {
    if (MAX_LIFE() == CoreConfig::INTERNAL_MAX_LIFE) return;
    _maxLife = CoreConfig::INTERNAL_MAX_LIFE;
    Life().update({{"memid", _memid}}, {{"max_life", _maxLife}});
    dispatchEventWith(MAX_LIFE_RAISED);
}

std::int64_t SelfStatus::setTotalScoreToLocal(std::int64_t score) {
    write({{"total_score", score}});
    return score;
}

std::int64_t SelfStatus::addTotalScoreToLocal(std::int64_t score) {
    // Adds to the stored total, not to an older copy: 1000 in the row and a score of 250 write
    // 1250.
    return setTotalScoreToLocal(fetch().totalScore + score);
}

int SelfStatus::setTotalStarsToLocal(int stars) {
    write({{"total_stars", stars}});
    // Must follow write(), since the level is calculated from the refreshed _user.
    updateStarLevel();
    return stars;
}

int SelfStatus::addTotalStarsToLocal(int stars) {
    return setTotalStarsToLocal(fetch().totalStars + stars);
}

int SelfStatus::setOnesideStageTotalStarsToLocal(bool isExtraMode, int stars) {
    // The star level counts totalStars and specialStageStars, neither of which changes here, so it
    // isn't calculated anew.
    write({{isExtraMode ? "extra_total_stars" : "normal_total_stars", stars}});
    return stars;
}

int SelfStatus::setSpecialStarsToLocal(int stars) {
    write({{"specialstage_stars", stars}});
    updateStarLevel();
    return stars;
}

int SelfStatus::calcStarLevel() const {
    return StarLevelUtil::getStarLevel(_user.totalStars + _user.specialStageStars);
}

int SelfStatus::calcNecessityStarsToNextLevel() const {
    return StarLevelUtil::getNecessityStars(_user.totalStars + _user.specialStageStars);
}

void SelfStatus::updateStarLevel() {
    // The level is stored before the event goes out, so a listener that calls getStarLevel() gets
    // the new one.
    write({{"star_level", calcStarLevel()}});
    dispatchEventWith(STAR_LEVEL_UPDATED);
}

void SelfStatus::setRecoveryCheckpointId(int id) {
    Status().update({{"memid", _memid}}, {{"recovery_checkpoint_id", id}});
}

int SelfStatus::getRecoveryCheckpointId() const {
    const Json id = Status().findone({{"memid", _memid}})["recovery_checkpoint_id"];
    return id.isNull() ? -1 : id.toInt();
}

void SelfStatus::saveQarvelUserData(const std::string& age, const std::string& sex, const Json& status) {
    write({{"age", age}, {"sex", sex}, {"status", status}});
}

// Who has taken the present or declined is not asked again, nor is anybody in the middle of things.
bool SelfStatus::getEnabledReviewWindow(bool checkLife) const {
    const int headMapID = std::min(Status::getCtx(_memid).normalHeadMapID, CoreConfig::MAX_HEAD_MAP_ID);
    // _user is as it was last read, while status and lives are looked up now. With checkLife the
    // window waits until no life is left.
    return _user.neverGetReviewPresent != 0 && _user.notWantReview == 0 &&
           (!checkLife || Life::getCtx(_memid).life == 0) && !Update::isInReview(_memid) &&
           headMapID >= Param::SHOW_REVIEW_CLEARD_LEVEL_ID;
}
