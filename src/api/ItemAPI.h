#pragma once

#include <optional>
#include <string>
#include <vector>

#include "api/BaseAPI.h"
#include "data/ItemContext.h"

// The items of the player, and what the shop offers.
class ItemAPI : public BaseAPI {
public:
    static ItemAPI& getInstance();

    ItemContext getItem(int itemId) const;  // with a count of 0 when the player never had any
    struct FromRemote {};
    void getItem(int itemId, FromRemote);  // as the shop offers it now
    void setTotalCount(int itemId, int count);
    void addItemCount(int itemId, int count);

    // The items that one of the places in `ItemSituationType` lists, in its order.
    std::vector<ItemContext> getSituationItemList(unsigned situation, bool freeUse = false) const;
    static std::vector<ItemContext> getSituationItemList(unsigned situation, std::vector<ItemContext> items);

    // The offers of one kind, or of all. Unforced they are asked for at most once in half an hour, and "complete" comes
    // without any when it was not due.
    void getItemList(const std::string& itemType = "instant", bool force = true);
    bool canBuyLimitedBeginnerItem() const;

    void getHaveItemList();                             // as the server counts them, for a new installation
    void grantItem(int itemId, int checkPointId = -1);  // one purchase unit; windows run `CallItemGrantAPI`

private:
    ItemAPI() = default;

    std::optional<std::int64_t> _listAsked;
};
