#pragma once

// What the game hands to the GPU counts, but not the drawing, which takes as long as the machine wants.
namespace idleGpu {

void begin();  // from now on, in the current window

}  // namespace idleGpu
