#pragma once

#include <string>

#include "platform/drawing/DisplayObject.h"

class AbstractResourceFactory;

// What a factory owns and lends out. Whoever takes one gives it back with `restore`, once for each use.
class IGameResource {
public:
    virtual ~IGameResource() = default;

    virtual DisplayObject& display() = 0;
    virtual void restore();  // to its pool; it stays where it is on the display

    std::string resourceId;                      // names the pool to which it returns
    AbstractResourceFactory* factory = nullptr;  // who owns it; null for one that goes back to no pool
};
