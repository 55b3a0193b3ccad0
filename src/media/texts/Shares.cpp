/*
 * Composes the texts a player posts about cleared stages, weekly results, overtaken friends and
 * national rankings. Small helpers build the core sentence, and the public functions add the
 * ending of the network: twitterEnd() gives link and hashtag, lineEnd() the link alone. Facebook
 * descriptions get no ending, and several tweets and LINE messages are made by extending them, so
 * a change there reaches the other networks too. The nickname, the links and the mode for hard
 * stages are read from shared objects at the moment of the call.
 */
#include "media/texts/Shares.h"

#include "data/Param.h"
#include "data/SelfStatus.h"
#include "media/texts/Names.h"
#include "media/texts/ShareParts.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"

namespace StringBuilder {
namespace {

// The leading blank separates the tag from the text or link before it.
constexpr std::string_view HASHTAG = " #ロメカ";

std::string twitterEnd() { return join(link("share.twitterLink"), HASHTAG); }
std::string lineEnd() { return link("share.lineLink"); }

// hard() adds its words while the hard stages are played; levelID 0 then gives "激ムズのステージ1".
std::string stage(int levelID) { return join(hard(), "ステージ", levelID + 1); }

// gameArea() returns the bare name, so "エリア" has to be added here.
std::string clearedStage(int levelID, double score) {
    return join(hard(), gameArea(levelID), "エリアのステージ", levelID + 1, "をクリア！", yen(score), "稼いだよ！");
}

std::string clearedSpecialStage(std::string_view stageName, double score) {
    return join(stageName, "をクリア！", yen(score), "稼いだよ！");
}

// time goes to getTimeString() in hundredths of a second, and the word for seconds is added behind
// the result.
std::string weeklyTime(int time) {
    return join(shareCaptionWeeklyGame(), "を", getTimeString(time), "秒でクリアしたよ！");
}

std::string overtakeTime(double time, int rank) {
    return join("今週の", shareCaptionWeeklyGame(), "で", getTimeString(static_cast<int>(time)), "秒で", rank,
                "位になったよ！");
}

}  // namespace

// The blank is added here and not by the callers, so an empty setting leaves no stray blank at the
// end of the post.
std::string link(std::string_view setting) {
    const std::string address = Settings::instance().text(setting);
    return address.empty() ? "" : join(" ", address);
}

std::string hard() { return Param::extraStageMode ? "激ムズの" : ""; }

std::string shareCaptionGame(int levelID) { return stage(levelID); }

// The stage label takes the place of a special stage's name, so both kinds of stage share one
// sentence.
std::string shareDescriptionGame(int levelID, double score) {
    return shareDescriptionGameSpecialStage(stage(levelID), score);
}

std::string shareTwitter(int levelID, double score) { return join(clearedStage(levelID, score), twitterEnd()); }

std::string shareLine(int levelID, double score) { return join(clearedStage(levelID, score), lineEnd()); }

// The nickname is unescaped before it is shown. If it is empty, "さんが" goes with it and the
// sentence starts at the stage name.
std::string shareDescriptionGameSpecialStage(std::string_view stageName, double score) {
    const std::string name = unescapeText(SelfStatus::getInstance().getContext().nickname);
    return join(name.empty() ? "" : name + "さんが", stageName, "をクリアして", yen(score), "を稼ぎました！");
}

std::string shareTwitterSpecialStage(std::string_view stageName, double score) {
    return join(clearedSpecialStage(stageName, score), twitterEnd());
}

std::string shareLineSpecialStage(std::string_view stageName, double score) {
    return join(clearedSpecialStage(stageName, score), lineEnd());
}

// A money week reports the score and ignores time; other modes report time and ignore the score.
std::string shareDescriptionGameWeeklyGame(std::string_view weekStageMode, double score, int time) {
    return isMoneyWeek(weekStageMode) ? join("今週の", weekStageName(weekStageMode), "で", yen(score), "稼いだよ！")
                                      : join("今週の", weeklyTime(time));
}

std::string shareTwitterWeeklyGame(std::string_view weekStageMode, double score, int time, int /*weeklyMissionID*/) {
    return join(shareDescriptionGameWeeklyGame(weekStageMode, score, time), twitterEnd());
}

// A time result names the game in the sentence, since lineEnd() has no hashtag that would do so.
// The money text needs no addition, because weekStageName() contains the name.
std::string shareLineWeeklyGame(std::string_view weekStageMode, double score, int time, int /*weeklyMissionID*/) {
    return join(isMoneyWeek(weekStageMode) ? shareDescriptionGameWeeklyGame(weekStageMode, score, time)
                                           : join("今週のロメカの", weeklyTime(time)),
                lineEnd());
}

// Serves as the base of the Twitter and LINE versions below, so it must stay free of link and
// hashtag.
std::string weeklyFriendOvertakeShareFacebook(std::string_view weekStageMode, double time, double score, int rank) {
    return isMoneyWeek(weekStageMode)
               ? join("今週の", weekStageName(weekStageMode), "で", yen(score), "稼いで", rank, "位になったよ！")
               : overtakeTime(time, rank);
}

std::string weeklyFriendOvertakeShareTwitter(std::string_view weekStageMode, double time, double score, int rank) {
    return join(weeklyFriendOvertakeShareFacebook(weekStageMode, time, score, rank), twitterEnd());
}

// For a time result the name of the game goes before the whole sentence, which then starts with
// "ロメカの今週の".
std::string weeklyFriendOvertakeShareLine(std::string_view weekStageMode, double time, double score, int rank) {
    return join(isMoneyWeek(weekStageMode) ? "" : "ロメカの",
                weeklyFriendOvertakeShareFacebook(weekStageMode, time, score, rank), lineEnd());
}

// The score doubles as the switch between the two kinds of week: with a score of 0 the sentence
// goes straight from the ranking to the place.
std::string shareWeeklyNationalRankingFacebookDescription(std::string_view weekName, double score, int myNationalRank) {
    const std::string earned = score > 0 ? yen(score) + "稼いで" : "";  // nothing where time counts
    return join(weekName, "の億ステ全国ランキングで", earned, myNationalRank, "位になったよ！");
}

std::string shareWeeklyNationalRankingTwitterDescription(std::string_view weekName, double score, int myNationalRank) {
    return join(shareWeeklyNationalRankingFacebookDescription(weekName, score, myNationalRank), twitterEnd());
}

std::string shareWeeklyNationalRankingLineDescription(std::string_view weekName, double score, int myNationalRank) {
    return join(shareWeeklyNationalRankingFacebookDescription(weekName, score, myNationalRank), lineEnd());
}

}  // namespace StringBuilder
