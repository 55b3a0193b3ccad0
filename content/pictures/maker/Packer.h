#pragma once

#include <string>
#include <vector>

#include "platform/drawing/Bitmap.h"

// A picture on its way into an atlas. Its empty border is cut off, unless others rely on its exact layout.
struct Piece {
    std::string name;
    Bitmap picture;
    bool isTrimmed = true;
    int x = 0, y = 0;              // in the atlas
    int offsetX = 0, offsetY = 0;  // of the trimmed part in the whole
    int fullWidth = 0, fullHeight = 0;
};

void trim(Piece& piece);

// Finds a place for each piece and draws them all; throws where they don't fit a side of 4096.
Bitmap pack(std::vector<Piece>& pieces);

// The list of regions that goes with the picture.
std::string describe(const std::vector<Piece>& pieces);
