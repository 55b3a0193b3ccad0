#pragma once

class BasicPiece;

// What flies about when money is erased or a great person fires.
namespace moneyEffects {

void burst(const BasicPiece& piece);                     // more for a higher rank, and late in the chain
void firePerson(const BasicPiece& piece, bool isAlone);  // rays and particles; fewer when others fire beside it

}  // namespace moneyEffects
