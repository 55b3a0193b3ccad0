#pragma once

// Loads what every screen needs: levels, fonts, common pictures and sounds.
void loadContent();
