#pragma once

// Pictures come and go by megabytes; where the processor draws, those of the GPU do, too. To get as much anew from the
// system, page by page, can take longer than a frame.
namespace pictureMemory {

// Keeps what was used for the next picture, and gets more in large pages. Only before other threads begin.
void prepare();

// Gets room for some of the largest pictures, once nothing else is to be done, and lets go of it for those that come.
void fetchForLater(int pictures);

}  // namespace pictureMemory
