#include "app/FirstLevels.h"

#include <algorithm>

#include "api/LevelAPI.h"
#include "data/LevelResultContext.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"

FirstLevels::FirstLevels(int level)
    : _level(level), _scenes([this](const std::string&, const IContext* result) {
          const auto* played = dynamic_cast<const LevelResultContext*>(result);
          if (played && played->isCleared()) _level = std::min(played->levelID + 1, LevelDao::getItemNum() - 1);
          return request();
      }) {}

PlayRequest FirstLevels::request() const {
    return {.level = LevelAPI::getInstance().getLevel(_level)};
}

void FirstLevels::start() {
    std::make_shared<SetPuzzleRetryInfoTask>()->execute();
    if (PuzzleRetryInfo::enabled()) {
        _level = static_cast<int>(PuzzleRetryInfo::gameStateData->levelVo->level);
        _scenes.gotoGameScene({});
    } else {
        _scenes.gotoGameScene(request());
    }
}
