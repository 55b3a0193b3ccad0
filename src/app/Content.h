#pragma once

void loadFirstPictures();  // those of the title and of dialogs
void loadSounds();
void loadCommonContent();  // what every screen needs besides

// All of it, with the levels, for what begins without a title.
void loadContent();
