#pragma once

// A record that crosses layers.
struct IContext {
    virtual ~IContext() = default;
};
