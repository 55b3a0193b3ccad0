#pragma once

#include "platform/drawing/Bitmap.h"

// The land that the map shows, whole, as large as the window allows.
Bitmap pictureOfArea();
