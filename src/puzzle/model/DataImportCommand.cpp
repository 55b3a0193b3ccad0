#include "puzzle/model/DataImportCommand.h"

#include "data/LocalTables.h"
#include "platform/data/Files.h"
#include "puzzle/model/LevelDao.h"

void DataImportCommand::_implExecute() {
    const auto downloaded = Files::player().read(LocalTables::instance().gameData);
    if (!downloaded || !LevelDao::load(*downloaded)) {
        LevelDao::loadBuiltIn();
    }
    executeComplete();
}
