#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/data/Json.h"

// How far the player has come, in his status row. What has two modes follows the one that the map is in. Lists by area have
// an entry for each; an area that there is not is passed over.
class PlayerProgress {
public:
    int getCleardLevel() const;
    int getNormalCleardLevel() const;
    int getClearedStageNum() const;                                                 // of both modes
    void updateCleared(int cleared, const Json& extraCleared, bool synced = true);  // as the server lists it

    int getHeadMapID() const;
    int getNormalHeadMapID() const;
    void setHeadMapID(int mapID);
    void setNormalHeadMapID(int mapID);

    int getlastPlayLevelID() const;
    int getLastPlayStageMode() const;
    void setLastPlayLevel(int levelID, bool synced = false);
    void setNormalLastPlayLevel(int levelID, bool synced = false);
    void setExtraLastPlayLevel(int levelID, bool synced = false);
    void setLastPlayStageMode(bool isExtraStageMode, bool synced = false);

    std::vector<int> getExtraClearedLevelInfo() const;  // −1 where nothing was won
    void setExtraClearedLevelInfo(const std::vector<int>& list);
    void setExtraClearedLevelIDOfArea(int levelID, int areaID);
    int getExtraClearedLevelofCurrentArea() const;

    std::vector<int> getExtraHeadMapIDofAreaInfo() const;
    void setExtraHeadMapIDofAreaInfo(const std::vector<int>& list);
    int getExtraHeadMapIDofArea(int areaID) const;  // the area's begin where nothing was reached
    void setExtraHeadMapIDOfArea(int mapID, int areaID);

    std::vector<bool> getOpendExtraAreaIDInfo() const;
    void setOpendExtraIDAreaInfo(const std::vector<bool>& list, bool synced = false);
    bool getIsOpenedExtraArea(int areaID) const;
    void setIsOpenedExtraArea(int areaID, bool isOpened, bool synced = false);

    void reformExtraAreaOpenInfo();  // each list gets an entry for every area
    void reformExtraClearInfo();
    void reformExtraHeadMapIDofAreaInfo();

    // After three failures of the next level an item is offered on trial. The play that begins with it uses it up.
    void updateLatestStageFlaild(int levelID, bool synced = true);  // −1 after a win
    int checkTryItem(int levelID) const;                            // the place of the item in the list; 0 for none
    void useTryItem(int tryItem);
    void updateTryItem(int count, bool synced = true);

    // A play, by its start time, that is over and can't be resumed, whatever its file says. Written together with what
    // it won or cost, so that a sudden end between them neither loses nor repeats that. Those before it are over, too: a
    // slow disk may still hold an older play's file.
    bool hasEnded(std::int64_t play) const;
    void setEnded(std::int64_t play, bool hasEnded);

    int addRegisterScoreFailed();
    int getRegisterScoreFailed() const;  // results that the server has not heard of; −1 before the first comparison
    void clearRegisterScoreFailed();
    void compareAgain();  // with the server, which may lack what it was told

    bool hasPlayed() const;
    bool isRecovering() const;  // a new installation hasn't fetched yet all that the server knows
    void setRecovering(bool isRecovering);

    int getUnReadMessageCount() const;
    void setUnReadCount(int count);

    bool getUseGoogleAutoLogin() const;
    void saveUseGoogleAutoLogin(bool autoLogin);

    // The area that the map shows; −1 while it doesn't. The map says it.
    int getCurrentAreaID() const { return _shownArea; }
    void setCurrentAreaID(int areaID) { _shownArea = areaID; }

protected:
    void write(std::string_view column, Json value, bool synced) const;

private:
    static inline int _shownArea = -1;
};
