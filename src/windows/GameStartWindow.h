#pragma once

#include <optional>
#include <vector>

#include "data/LevelContext.h"
#include "windows/RateStar.h"
#include "windows/StartItems.h"

// Between a tap on the map and the play: what the level asks for, and what the player takes along. It hands back the chosen
// items, a std::vector<ItemContext>.
class GameStartWindow : public BaseWindow {
public:
    GameStartWindow(WindowManager& manager, std::shared_ptr<LevelContext> level);

    static inline std::vector<int> autoSelectedItemId;  // what the next start window has chosen already

protected:
    void _onInit() override;
    void _showedParts() override { _items->acceptTaps(); }
    void _onFront(bool useTransition) override;
    void _onBack(bool useTransition) override;
    int _implRequireLevelId() override { return _level->levelID; }

private:
    void onPlay();
    void startGame(std::vector<ItemContext> items);

    std::shared_ptr<LevelContext> _level;
    std::optional<RateStar> _stars;
    std::optional<StartItems> _items;
};
