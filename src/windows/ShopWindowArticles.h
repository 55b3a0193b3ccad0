#pragma once

#include "data/ItemContext.h"
#include "ui/BitmapTextBalloonButton.h"
#include "ui/ImageBalloonButton.h"
#include "ui/ScrollListArticle.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"

// The heading of one kind of items.
class ShopWindowLabel : public ScrollListArticle {
public:
    ShopWindowLabel(double top, std::string_view itemType);
};

// One offered item with its price.
class ShopWindowArticle : public ScrollListArticle {
public:
    ShopWindowArticle(double top, const ItemContext& item, std::function<void(const ItemContext&)> onBuy);

    void visibleBuyButton(const ItemContext& held);  // does nothing for other items
    void hideLine() { _line->setVisible(false); }

protected:
    void _implDispose() override;

private:
    ItemContext _item;
    Owned<Image> _icon, _line;
    BitmapTextBalloonButton _buyButton;
    TweenPtr _rocking;
};

// The way to the offers of others.
class ShopWindowOfferwall : public ScrollListArticle {
public:
    explicit ShopWindowOfferwall(double top);

private:
    ImageBalloonButton _button;
};

// What stands below all offers.
class ShopWindowNote : public ScrollListArticle {
public:
    explicit ShopWindowNote(double top);
};

class ShopWindowNotice : public ScrollListArticle {
public:
    explicit ShopWindowNotice(double top);

private:
    SpecifiedCommercialTransactionsButton _button;
};
