#pragma once

#include "platform/drawing/Sprite.h"

// Sixteen rays of light that turn both ways about a prize. The rarer it is, from 1 to 5, the longer they are.
class PrizeRays : public Sprite {
public:
    explicit PrizeRays(int rarity = 4);

    void close();  // they narrow away

private:
    void turn();

    Sprite _white, _yellow;
};
