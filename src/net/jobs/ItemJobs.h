#pragma once

#include <string>

#include "net/BaseAPIJob.h"

// What the shop offers. Prices and places in the lists are kept; the answer also has the descriptions.
class ItemListFetchAPIJob : public BaseAPIJob {
public:
    explicit ItemListFetchAPIJob(const std::string& itemType);  // empty for all

    static inline bool canBuyLimitedBeginnerItem = false;  // as the last answer said

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;
    virtual void _report(GameAPIEvent::Collection offers) { _complete(nullptr, std::move(offers)); }
};

// One of the offers. After a refusal it is looked for among the items kept here.
class ItemFetchAPIJob : public ItemListFetchAPIJob {
public:
    explicit ItemFetchAPIJob(int itemId);

protected:
    void _report(GameAPIEvent::Collection offers) override;
    void _statusErrorHandler(const APIErrorEvent& event) override;

private:
    int _itemId;
};

// What the player holds, as the server counts it.
class ItemHaveItemListAPIJob : public BaseAPIJob {
public:
    ItemHaveItemListAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;
};

// One purchase unit of an item. The answer's records are the new counts of all that came with it.
class ItemGrantAPIJob : public BaseAPIJob {
public:
    ItemGrantAPIJob(int itemId, int checkPointId);  // −1 but for an item that opens a checkpoint

protected:
    void _fetchedHandler(const Json& data) override;

private:
    int _itemId, _checkPointId;
};
