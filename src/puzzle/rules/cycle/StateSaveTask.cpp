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
        FileUtil::savePlay(amf::write(GameStateData::getObj(_endType)));
    }
    executeComplete();
}
