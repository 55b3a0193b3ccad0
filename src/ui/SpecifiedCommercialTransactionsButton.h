#pragma once

#include "platform/services/PlatformScreens.h"
#include "ui/ImageBalloonButton.h"

// Opens the legal notice that must be reachable wherever something is sold.
class SpecifiedCommercialTransactionsButton : public ImageBalloonButton {
public:
    SpecifiedCommercialTransactionsButton() {
        simpleSetup("common_specified_commercial_transactions", 0, 0, nullptr, true, "effect_submit_0");
    }

protected:
    void _implTap() override { PlatformScreens::instance().open(PlatformScreen::LEGAL_NOTICE); }
};
