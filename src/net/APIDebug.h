#pragma once

#include "platform/data/Json.h"

// In a test run on the desktop some questions are answered here, so that what follows on them can be played through.
namespace APIDebug {

bool isTestRun();

Json getClearExtraStageDummyData();
Json getSpecialStageRegisterdData();

}  // namespace APIDebug
