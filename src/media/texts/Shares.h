#pragma once

#include <string>
#include <string_view>

#include "media/texts/Join.h"

// What the player posts. A post on Facebook has fields of its own; a tweet and a message for LINE are one text each.
namespace StringBuilder {

inline std::string shareName() { return "ロメカ〜爽快パズルゲーム"; }
inline std::string shareMessage() { return ""; }
inline std::string shareCopy() { return "シェアするSNSを選択してね！"; }
inline Lines shareAttention() { return {"※アイコンをタップすると", "投稿画面が開きます。"}; }

// A cleared stage of the map.
std::string shareCaptionGame(int levelID);
std::string shareDescriptionGame(int levelID, double score);
std::string shareTwitter(int levelID, double score);
std::string shareLine(int levelID, double score);

// A cleared special stage.
std::string shareDescriptionGameSpecialStage(std::string_view stageName, double score);
std::string shareTwitterSpecialStage(std::string_view stageName, double score);
std::string shareLineSpecialStage(std::string_view stageName, double score);

// A result of the weekly stage: a time in hundredths of a second, or a sum in a money week.
inline std::string shareCaptionWeeklyGame() { return "億万長者ステージ"; }
std::string shareDescriptionGameWeeklyGame(std::string_view weekStageMode, double score, int time);
std::string shareTwitterWeeklyGame(std::string_view weekStageMode, double score, int time, int weeklyMissionID);
std::string shareLineWeeklyGame(std::string_view weekStageMode, double score, int time, int weeklyMissionID);

// A friend overtaken in the weekly ranking.
std::string weeklyFriendOvertakeShareFacebook(std::string_view weekStageMode, double time, double score, int rank);
std::string weeklyFriendOvertakeShareTwitter(std::string_view weekStageMode, double time, double score, int rank);
std::string weeklyFriendOvertakeShareLine(std::string_view weekStageMode, double time, double score, int rank);

// A place in the national ranking.
std::string shareWeeklyNationalRankingFacebookDescription(std::string_view weekName, double score, int myNationalRank);
std::string shareWeeklyNationalRankingTwitterDescription(std::string_view weekName, double score, int myNationalRank);
std::string shareWeeklyNationalRankingLineDescription(std::string_view weekName, double score, int myNationalRank);

// Posts that earn a life.
struct LifeShare {
    std::string variant;
    std::string message;
};
LifeShare shareTwitterForLife(int levelId, double score, int forceTweetNum = -1);
LifeShare shareLineForLife();

}  // namespace StringBuilder
