#include "puzzle/rules/cycle/StateSaveTask.h"

#include "assets/FileUtil.h"
#include "platform/data/Amf.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"

void StateSaveTask::_implExecute() {
    if (_endType == GameStateData::NORMAL_END) {
        PuzzleRetryInfo::gameStateData = nullptr;
    }
    if (!FieldData::columnSet.empty()) {
        FileUtil::saveAsset(PuzzleRetryInfo::FILE_NAME, amf::write(GameStateData::getObj(_endType)));
    }
    executeComplete();
}
