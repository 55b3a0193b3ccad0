#pragma once

class Piece;

// The debris of blocks. A block that has already left the board breaks without any.
namespace EffectUtil {

void fireLockEffect(const Piece& piece, int frame);   // by the frame that the stone shows
void fireGlassEffect(const Piece& piece, int frame);  // by the frame that the glass shows
void firePowerDownEffect(const Piece& piece);         // the first hit on a hard stone

}  // namespace EffectUtil
