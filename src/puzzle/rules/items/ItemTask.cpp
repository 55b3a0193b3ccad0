/*
 * Runs an item's steps strictly in order, and completes only after finish().
 */
#include "puzzle/rules/items/ItemTask.h"

void ItemTask::_implExecute() {
    prepare();
    play(cutin(), [this] {
        wait(apply(), [this] {
            finish();
            executeComplete();
        });
    });
}
