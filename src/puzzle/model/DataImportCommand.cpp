#include "puzzle/model/DataImportCommand.h"

#include "data/SelfStatus.h"
#include "data/tables/Update.h"
#include "platform/data/Files.h"
#include "puzzle/model/LevelDao.h"

void DataImportCommand::_implExecute() {
    const auto known = Update::getCtx(SelfStatus::getInstance().memid());
    const auto downloaded = known ? Files::player().read(known->gamedata) : std::nullopt;
    if (!downloaded || !LevelDao::load(*downloaded)) {
        LevelDao::loadBuiltIn();
    }
    executeComplete();
}
