/*
 * Keeps running jobs and tasks alive by holding a shared pointer to them from _begin to _end.
 */
#include "net/Todo.h"

#include <algorithm>
#include <vector>

#include "platform/flow/Lasting.h"

namespace {

std::vector<std::shared_ptr<Todo>>& running() {
    static auto& all = makeLasting<std::vector<std::shared_ptr<Todo>>>();
    return all;
}

}  // namespace

void Todo::_begin() {
    running().push_back(shared_from_this());
}

void Todo::_end() {
    const auto self = std::ranges::find(running(), this, &std::shared_ptr<Todo>::get);
    if (self == running().end()) return;
    // Moved out first, so the object isn't destroyed while the list is being changed.
    const std::shared_ptr<Todo> alive = std::move(*self);
    running().erase(self);
}
