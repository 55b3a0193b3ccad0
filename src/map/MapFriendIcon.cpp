/*
 * Loads friends' pictures one at a time through a queue that the markers share. A new marker goes
 * to the back, and fetchNext() loads for the front one; its callback drops that entry and calls
 * fetchNext() again until none is left. Visibility is separate from loading and is judged anew
 * when a network connects or closes.
 */
#include "map/MapFriendIcon.h"

#include <deque>

#include "media/ImageUtil.h"
#include "net/ISNSConnectionObserver.h"
#include "social/FacebookManager.h"
#include "social/TwitterManager.h"

namespace {

constexpr double PICTURE = 32;

// Those whose picture is still to come. The first one's is on its way, also when the marker has gone meanwhile.
struct Queue : Owner {
    std::deque<Ref<MapFriendIcon>> waiting;
};

Queue& queue() {
    static Queue queue;
    return queue;
}

}  // namespace

MapFriendIcon::MapFriendIcon(const IPersonContext& person) : _person(person) {
    for (EventDispatcher* network : {&FacebookManager::dispatcher(), &TwitterManager::dispatcher()}) {
        network->addEventListener(FacebookManager::CONNECT, *this, &MapFriendIcon::updateVisible);
        network->addEventListener(FacebookManager::CLOSE, *this, &MapFriendIcon::updateVisible);
    }
    updateVisible();
    queue().waiting.emplace_back(*this);
    // A size of 1 means that no load was under way. A third marker finds a size of 3 and just
    // waits, since the callbacks lead on to it.
    if (queue().waiting.size() == 1) fetchNext();
}

void MapFriendIcon::updateVisible() {
    const std::string_view network = ISNSConnectionObserver::instance().currentConnection();
    const bool isOfFacebook = !_person.fbID.empty();
    setVisible(isOfFacebook ? network == ISNSConnectionObserver::CURRENT_CONNECTION_FACEBOOK
                            : network == ISNSConnectionObserver::CURRENT_CONNECTION_TWITTER);
}

void MapFriendIcon::fetchNext() {
    auto& waiting = queue().waiting;
    while (!waiting.empty() && !waiting.front()) waiting.pop_front();
    if (waiting.empty()) return;
    MapFriendIcon& next = *waiting.front();
    const MergedTextureCreator::Task task{
        .basePicture = "MapFriendBase", .contentWidth = PICTURE, .contentHeight = PICTURE};
    ImageUtil::createMergedTextureWithContext(next._person, task, &next, queue(), [](Image*) {
        queue().waiting.pop_front();
        fetchNext();
    });
}

void MapFriendIcon::forgetPictures() {
    // Both steps belong together: a callback that came after the clear would pop an entry that
    // isn't its own.
    queue().waiting.clear();
    ImageUtil::clearMergedTextureLoadingTasks();
}
