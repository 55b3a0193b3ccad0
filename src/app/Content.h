#pragma once

void loadFirstContent();   // sounds, and the pictures that the title and dialogs need
void loadCommonContent();  // what every screen needs besides

// All of it, with the levels, for what begins without a title.
void loadContent();
