#pragma once

#include "platform/flow/CommandItem.h"
#include "puzzle/rules/items/ItemTask.h"

// What was chosen or won for a play acts in its opening.
namespace firstItemTasks {

CommandItems ofThePlay();

}  // namespace firstItemTasks

// An item of which only the cut-in is left to show, or one that adds turns or seconds.
class OnetimeItemTask : public ItemTask {
public:
    explicit OnetimeItemTask(int itemId) : _itemId(itemId) {}

protected:
    TweenPtr cutin() override;
    double apply() override;
    void finish() override;

private:
    int _itemId;
};
