#pragma once

#include <memory>

// For what may still wait when the program ends. It is never destroyed, since all that it holds may use what is gone by then.
template <class T>
T& makeLasting() {
    return *std::make_unique<T>().release();
}
