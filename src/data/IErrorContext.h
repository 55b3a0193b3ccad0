#pragma once

// What went wrong with one of several receivers.
struct IErrorContext {
    virtual ~IErrorContext() = default;
};
