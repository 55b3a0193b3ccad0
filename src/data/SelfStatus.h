#pragma once

#include <string>
#include <string_view>

#include "data/Session.h"
#include "data/UserContext.h"
#include "platform/flow/EventDispatcher.h"

// The current player. Each setter of a total writes it at once; the star level follows the stars.
class SelfStatus : public EventDispatcher {
public:
    static inline const EventType STAR_LEVEL_UPDATED{"starLevelUpdated"};  // for the badge that shows it
    static inline const EventType MAX_LIFE_RAISED{"update_max"};

    // The first call decides whose it is; where it names nobody, the setting `player.id` does.
    static SelfStatus& getInstance(std::string_view memid = {});

    // The id as it is stored: a number gets the prefix of the platform's players, and all is escaped.
    static std::string _validateMemid(std::string_view id);

    const std::string& memid() const { return _memid; }
    bool isNewMember() const { return session.isNewUser(); }

    const UserContext& getContext() const { return _user; }  // as it was last read
    void update();                                           // reads it, and makes the row when there is none
    const UserContext& fetch();

    int MAX_LIFE();
    void updateMAXLife();  // once the life-time card is owned

    std::int64_t setTotalScoreToLocal(std::int64_t score);
    std::int64_t addTotalScoreToLocal(std::int64_t score);
    int setTotalStarsToLocal(int stars);
    int addTotalStarsToLocal(int stars);
    int setOnesideStageTotalStarsToLocal(bool isExtraMode, int stars);  // of one mode; the level stays
    int setSpecialStarsToLocal(int stars);

    int getStarLevel() const { return _user.starLevel; }
    int calcStarLevel() const;
    int calcNextStarLevel() const { return calcStarLevel() + 1; }
    int calcNecessityStarsToNextLevel() const;
    void updateStarLevel();

    void setRecoveryCheckpointId(int id);
    int getRecoveryCheckpointId() const;  // −1 for none

    void saveQarvelUserData(const std::string& age, const std::string& sex, const Json& status);

    bool getEnabledReviewWindow(bool checkLife = true) const;

    // What is known of the exchange with the server. A session outlives the run in which it was
    // obtained, the rest doesn't.
    Session session;
    bool isAuthed = false;                // a session was obtained in this run
    bool enabledXPromoPopup = false;      // until it was shown
    bool enabledXPromoOfferwall = false;  // as long as the game runs

private:
    explicit SelfStatus(std::string_view memid);

    void write(const Json::Members& columns);

    std::string _memid;
    UserContext _user;
    int _maxLife = 0;
};
