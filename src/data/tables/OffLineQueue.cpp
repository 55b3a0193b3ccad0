#include "data/tables/OffLineQueue.h"

#include <algorithm>

Json OffLineQueue::taskOf(const Json& row) {
    return Json::parse(row["task"].toText()).value_or(Json());
}

Json OffLineQueue::contextOf(const Json& row) {
    return Json::parse(taskOf(row)["context"].toText()).value_or(Json());
}

std::map<int, int> OffLineQueue::itemUses() {
    std::map<int, int> uses;
    const auto add = [&uses](const Json& used) { uses[used["item_id"].toInt()] += used["use_count"].toInt(); };
    const auto isFree = [](const Json& used) { return used["free_use"].toBool(); };
    for (const Json& row : OffLineQueue().find()) {
        const Json context = contextOf(row);
        const Json::Array& ofPlay = context["use_items"].elements();
        if (!isFree(context)) add(context);
        if (context["try_item"].toInt() > 0 || std::ranges::any_of(ofPlay, isFree)) continue;
        for (const Json& used : ofPlay) add(used);
    }
    uses.erase(0);
    return uses;
}

std::int64_t OffLineQueue::score() {
    std::int64_t sum = 0;
    for (const Json& row : OffLineQueue().find()) sum += contextOf(row)["score"].toInt64();
    return sum;
}
