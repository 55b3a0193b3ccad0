/*
 * Builds a row of condition items, passes updates on to them and animates them when the game
 * finishes. _initialized() fills _items in the order of the conditions. The other methods walk
 * that list, so they find nothing before it has run.
 */
#include "session/hud/ConditionBar.h"

#include <array>

#include "devkit/TweenUtil.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"

void ConditionBar::_initialized() {
    struct Row {
        double x, step;
    };
    static constexpr std::array<Row, 4> ROWS{{{214, 0}, {164, 86 * 1.3}, {104, 86 * 1.25}, {54, 86 * 1.2}}};
    const auto& conditions = PuzzleClearConditionInfo::getAllConditions();
    // One to four conditions have a row of their own: two stand at 164 and 275.8. More start at
    // 44, 86 apart.
    const Row row = conditions.size() <= ROWS.size() ? ROWS[conditions.size() - 1] : Row{44, 86};
    for (const ConditionItemData& condition : conditions) {
        const auto i = static_cast<double>(_items.size());
        auto& item = create<ConditionItem>(condition);
        // Puts a new item beneath the earlier ones.
        setChildIndex(item, 0);
        item.moveTo(row.x + row.step * i, 36);
        item.initialize();
        item.open(0.3 + 0.2 * i);
        _items.push_back(&item);
    }
}

void ConditionBar::update() {
    for (ConditionItem* item : _items) item->update();
}

void ConditionBar::onFinishGame() {
    TweenUtil::Images icons;
    double wait = 0;
    for (ConditionItem* item : _items) {
        // The effects fire 0.2 apart, while the wave starts without waiting for them.
        tween::delay(wait, tween::call(*item, [item] { item->fireEffect(); }))->play();
        wait += 0.2;
        icons.emplace_back(item->iconBase());
    }
    TweenUtil::getJumpWaveTween(icons, 0, 2, 25, 0.4, 0.7, 0.2, 0.12, 1)->play();
}
