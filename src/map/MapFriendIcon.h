#pragma once

#include "data/IPersonContext.h"
#include "platform/drawing/Sprite.h"

// A friend's picture in a small frame, beside the cell that he has reached. Pictures are fetched one after another, in the
// order in which their markers were made.
class MapFriendIcon : public Sprite {
public:
    explicit MapFriendIcon(const IPersonContext& person);

    static void forgetPictures();  // before all markers go

private:
    static void fetchNext();
    void updateVisible();  // only friends of the network that is linked now

    IPersonContext _person;
};
