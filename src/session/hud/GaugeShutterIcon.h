#pragma once

#include "platform/drawing/FrameClip.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"
#include "puzzle/view/pieces/BigstarIcon.h"

// Marks on the score gauge where the shutters of the field open.
class GaugeShutterIcon : public AbstructGamePartsContainer {
public:
    void initAchieve();
    void onStartGame();  // drops in
    void achieve();      // drops away, once

protected:
    void _initialized() override;
    void _disposed() override;

private:
    bool _achieved = false;
    Sprite _shutterBase;  // what moves
    Owned<BigstarIcon> _glow;
};
