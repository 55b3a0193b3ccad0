#pragma once

#include "data/tables/ARModel.h"

// What the server has still to be told.
class OffLineQueue : public ARModel {
public:
    OffLineQueue() : ARModel("offlinequeues") {}
};
