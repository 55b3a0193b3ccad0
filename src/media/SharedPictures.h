#pragma once

#include <functional>
#include <memory>
#include <utility>

// Pictures that windows which follow one another share with the loads that bring them. Each holds them as long as it
// needs them; they go with the last.
class SharedPictures {
public:
    using Hold = std::shared_ptr<const void>;

    explicit SharedPictures(std::function<void()> dispose) : _dispose(std::move(dispose)) {}

    Hold hold() {
        Hold hold = _last.lock();
        if (!hold) _last = hold = Hold(this, [dispose = _dispose](const void*) { dispose(); });
        return hold;
    }

private:
    std::function<void()> _dispose;
    std::weak_ptr<const void> _last;
};
