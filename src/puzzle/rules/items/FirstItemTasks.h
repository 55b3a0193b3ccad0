#pragma once

#include "puzzle/rules/items/ItemTask.h"

class BasicPiece;

// The items that were chosen for the start of a play. Each acts once, in its opening.

// Three coins become double bills.
class MoneyCoinTask : public ItemTask {
protected:
    TweenPtr cutin() override;
    double apply() override;
};

// A coin becomes a great person.
class GreatCoinTask : public ItemTask {
protected:
    void prepare() override;
    TweenPtr cutin() override;
    double apply() override;

private:
    BasicPiece* _coin = nullptr;
};

// The second most frequent color takes the most frequent one.
class SpecialColorCoinTask : public ItemTask {
protected:
    TweenPtr cutin() override;
    double apply() override;
    void finish() override;
};

// An item of which only the cut-in is left to show, or one that adds turns or seconds.
class OnetimeItemTask : public ItemTask {
public:
    explicit OnetimeItemTask(int itemId) : _itemId(itemId) {}

protected:
    TweenPtr cutin() override;
    double apply() override;
    void finish() override;

private:
    int _itemId;
};
