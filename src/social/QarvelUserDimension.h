#pragma once

// Copies what the platform knows of the player into his record.
struct QarvelUserDimension {
    static void initialize();  // the answer comes later
};
