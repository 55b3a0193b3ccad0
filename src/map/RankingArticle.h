#pragma once

#include <functional>

#include "data/RankingContext.h"
#include "map/RankingCoinButton.h"
#include "ui/LightSprite.h"

// The card of one friend: his place, picture, name and best, and a coin while he can be given a life. It is selected as long
// as that is on offer.
class RankingArticle : public LightSprite {
public:
    struct Look {
        int index = 0;           // the place in the row
        bool isOwn = false;      // the player's
        bool hasPicture = true;  // only friends of a linked network have one
    };
    RankingArticle(const Look& look, const RankingContext& entry, std::function<void()> onCoinTap);

protected:
    void _implShow(bool useTransition) override;
    void _implHide(bool useTransition) override;
    void _implDispose() override;
    void _implSelectEffect(bool isSelected, bool useTransition = true) override;

private:
    void addPicture(std::string_view textureName, double y);
    void slideTo(double y, double delay, bool useTransition, std::function<void()> onArrival);

    int _index;
    Owned<RankingCoinButton> _coin;  // null when no life can be given
    TweenPtr _slide;
};
