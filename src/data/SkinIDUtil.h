#pragma once

#include <string>
#include <string_view>

// The ids of skins: "default_skin", "weekly", "0_area_3" for an area, "1_spring_0" for a course of the event "1_spring"
// and "1_spring_complete" for all of its stars.
namespace SkinIDUtil {

constexpr std::string_view DEFAULT_SKIN_ID = "default_skin";
constexpr std::string_view WEEKLY_SKIN_ID = "weekly";
constexpr std::string_view AREA_SKIN_ID_PREFIX = "0_area";
constexpr std::string_view SECRET_SKIN_SUFFIX = "complete";
constexpr std::string_view SKINTHUMB_ID_PREFIX = "skin_thumb";

std::string getSkinIDFromAreaID(int areaID);
unsigned getAreaIDFromSkinID(std::string_view skinID);  // 0 when it names none
std::string getSkinIDFromCourseID(bool isSecret, std::string_view eventID, int courseID = -1);
std::string getSkinIDForSplashVoiceFromEventID(std::string_view eventID);
std::string getEventIDFromSkinID(std::string_view skinID);    // empty for other skins
std::string getPresentIDFromSkinID(std::string_view skinID);  // the same
std::string getSkinThumbTextureAtlasIDFromSkinID(std::string_view skinID);
std::string getItemIDOfOpenAreaSkinFromAreaID(int areaID);

bool isNormalStage(std::string_view skinID);
bool isWeeklyStage(std::string_view skinID);
bool isSpecialStage(std::string_view skinID);
bool isCompleteStage(std::string_view skinID);

}  // namespace SkinIDUtil
