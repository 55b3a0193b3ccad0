#pragma once

#include "data/ItemContext.h"
#include "net/BaseTask.h"

// Uses an item. The server says how many are left; without a network the game counts by itself, and tells it later. What
// the item gives is kept together with its use by who hears `TaskEvent::START`; a refusal takes both back.
class UseItemTask : public BaseTask {
public:
    static constexpr std::string_view TYPE = "useitem";

    explicit UseItemTask(const ItemContext& used);
    explicit UseItemTask(Json body);  // from the queue

    void execute(bool fromOffLine = false) override;

protected:
    void _accepted(const Json& data) override;
    void _refused(const APIErrorEvent& event) override;
    void _unreachable() override;

private:
    void countDown();

    Json _body;
    bool _isFromQueue = false;
    int _taken = 0;   // off the count here
    int _moment = 0;  // of the items, when it was sent
};
