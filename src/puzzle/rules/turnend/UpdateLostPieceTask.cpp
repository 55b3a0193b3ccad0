/*
 * Calls updateMotion() on every cell of the map data, column by column.
 */
#include "puzzle/rules/turnend/UpdateLostPieceTask.h"

#include "puzzle/model/FieldData.h"

void UpdateLostPieceTask::act() {
    for (auto& column : FieldData::mapItemDataSet) {
        for (MapItemData& cell : column) {
            cell.updateMotion();
        }
    }
}
