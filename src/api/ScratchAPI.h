#pragma once

#include "api/BaseAPI.h"

// The item that was won on the scratch card and waits for the next play.
class ScratchAPI : public BaseAPI {
public:
    static ScratchAPI& getInstance();

    int onetimeItemId() const;  // 0 when there is none
    void setOnetimeItem(int id);
    int consumeOnetimeItem();  // takes it for the play that starts

private:
    ScratchAPI() = default;
};
