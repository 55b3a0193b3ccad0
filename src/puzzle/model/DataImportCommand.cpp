/*
 * Three failures lead to the built-in stages: no Update record for this memid, no file read, or a
 * load that fails. The command completes either way.
 */
#include "puzzle/model/DataImportCommand.h"

#include "data/SelfStatus.h"
#include "data/StageFiles.h"
#include "data/tables/Update.h"
#include "puzzle/model/LevelDao.h"

void DataImportCommand::_implExecute() {
    const auto known = Update::getCtx(SelfStatus::getInstance().memid());
    const auto downloaded = known ? stageFiles::read(known->gamedata) : std::nullopt;
    if (!downloaded || !LevelDao::loadOverBuiltIn(*downloaded)) LevelDao::loadBuiltIn();
    executeComplete();
}
