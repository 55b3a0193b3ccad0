#pragma once

#include <cstddef>
#include <functional>

// Calls the job for every number below the count, on all cores, and passes on an error.
void forEach(std::size_t count, const std::function<void(std::size_t)>& job);
