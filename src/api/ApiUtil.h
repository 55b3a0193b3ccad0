#pragma once

// Questions that many screens ask of several APIs at once. Its flows that open windows are defined in windows/.
namespace ApiUtil {

// The furthest point of the way: in the mode that the map is in, in the normal one, and in an area of the hard one.
int playerHeadMapId();
int getPlayerNormalStageHeadMapId();
int getPlayerExtraStageHeadMapId(int areaId);
int headMapIdFor(int areaId);  // of the mode that the map is in

bool isTutorialCompleted();

}  // namespace ApiUtil
