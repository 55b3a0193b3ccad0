/*
 * Chains the steps of an item through callbacks, so that finish has run before completion is
 * reported.
 */
#include "puzzle/rules/ItemTask.h"

void ItemTask::_implExecute() {
    prepare();
    play(cutin(), [this] {
        wait(apply(), [this] {
            finish();
            executeComplete();
        });
    });
}
