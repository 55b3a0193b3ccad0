/*
 * Sends events through small nodes and compares the order in which listeners write them down. Each
 * listener notes its name and the type of the event, then may run an action, which lets a test
 * remove, add or release listeners, or send another event, in the middle of a dispatch. The tests
 * settle who is still called after such a change, how events climb to parents, and which sender an
 * event names.
 */
#include "platform/flow/EventDispatcher.h"

#include <gtest/gtest.h>

namespace {

struct Node : EventDispatcher {
    explicit Node(Node* parent = nullptr) : parent(parent) {}
    EventDispatcher* bubbleParent() const override { return parent; }
    Node* parent;
};

// As an Owner it can be released, which ends its listening. The pointer to the shared list has to
// be set before an event arrives.
struct Listener : Owner {
    std::vector<std::string>* heard = nullptr;
    std::function<void()> act;
    std::string name;

    void onEvent(const Event& event) {
        heard->push_back(name + ":" + event.type().name());
        // Runs after the entry is made, so whatever the action sets off appears later in the list.
        if (act) act();
    }
};

struct EventDispatcherTest : testing::Test {
    std::vector<std::string> heard;
    Node node;
    Listener first, second;

    EventDispatcherTest() {
        first.heard = second.heard = &heard;
        first.name = "1";
        second.name = "2";
    }
    using Names = std::vector<std::string>;
};

TEST_F(EventDispatcherTest, CallsListenersInOrderAndEachOnce) {
    node.addEventListener("tap", first, &Listener::onEvent);
    node.addEventListener("tap", second, &Listener::onEvent);
    // The second registration of the same method is dropped and the listener keeps its first
    // place. Removing it under another event type changes nothing.
    node.addEventListener("tap", first, &Listener::onEvent);
    node.removeEventListener("other", first, &Listener::onEvent);
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap", "2:tap"}));

    node.removeEventListener("tap", first, &Listener::onEvent);
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap", "2:tap", "2:tap"}));
}

TEST_F(EventDispatcherTest, ReachesThoseThatWereThereWhenItBegan) {
    Listener late;
    late.heard = &heard;
    late.name = "late";
    // The second listener is removed during the dispatch and still hears this event, while the
    // late one has to wait for the next. In the second round the action adds the late one again,
    // which does not make it hear twice.
    first.act = [&] {
        node.removeEventListener("tap", second, &Listener::onEvent);
        node.addEventListener("tap", late, &Listener::onEvent);
    };
    node.addEventListener("tap", first, &Listener::onEvent);
    node.addEventListener("tap", second, &Listener::onEvent);
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap", "2:tap"}));
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap", "2:tap", "1:tap", "late:tap"}));
}

TEST_F(EventDispatcherTest, NeverCallsWhoWasReleased) {
    // Release is stricter than removal: a removed listener still hears the event under way, a
    // released one does not, since its object may be gone.
    first.act = [&] { second.release(); };
    node.addEventListener("tap", first, &Listener::onEvent);
    node.addEventListener("tap", second, &Listener::onEvent);
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap"}));
    EXPECT_TRUE(node.hasEventListener("tap"));
}

TEST_F(EventDispatcherTest, ForgetsWhoWasReleasedAlsoWhenNothingIsSent) {
    // The function stored in the node holds a second reference. A count of 1 proves that the node
    // has destroyed it, though no "tap" was ever sent.
    const auto held = std::make_shared<int>();
    node.addEventListener("tap", first, [held](const Event&) {});
    first.release();
    node.addEventListener("other", second, &Listener::onEvent);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(EventDispatcherTest, WhoHearsTheFirstEventHearsNoOther) {
    first.act = [&] {
        if (heard.size() == 1) node.dispatchEventWith("cancel");  // which comes before the listener has heard the tap
    };
    node.addEventListener("tap", first, &Listener::onEvent);
    // The cancel is sent while the tap is still on its way, so the second listener hears it first.
    // The tap then goes on to the next entry, which must no longer answer.
    node.hearFirst({"tap", "cancel"}, second, [&](const Event& event) { heard.push_back("2:" + event.type().name()); });
    node.dispatchEventWith("tap");
    EXPECT_EQ(heard, (Names{"1:tap", "2:cancel"}));
}

TEST_F(EventDispatcherTest, ClimbsThroughTheParentsWhenItBubbles) {
    Node child(&node);
    child.addEventListener("touch", first, &Listener::onEvent);
    node.addEventListener("touch", second, &Listener::onEvent);
    // With true the event goes on to the parent node after the child; without it the child's own
    // listeners are the only ones to hear it.
    child.dispatchEventWith("touch", true);
    child.dispatchEventWith("touch");
    EXPECT_EQ(heard, (Names{"1:touch", "2:touch", "1:touch"}));
}

TEST_F(EventDispatcherTest, SendsAnEventOnWithoutDisturbingItsFirstSender) {
    Node relay;
    std::vector<EventDispatcher*> senders;
    std::optional<Event> kept;
    node.addEventListener("tap", first, [&](const Event& event) {
        // The cast hands on the very same event instead of a copy. The relay becomes its target
        // for the inner dispatch, and afterwards the node must be the target again, or the
        // listener that follows would see the wrong sender.
        Event& same = const_cast<Event&>(event);
        relay.dispatchEvent(same);
        kept.emplace(event);
    });
    node.addEventListener("tap", second, [&](const Event& event) { senders.push_back(event.target()); });
    relay.addEventListener("tap", second, [&](const Event& event) { senders.push_back(event.target()); });
    node.dispatchEventWith("tap");
    EXPECT_EQ(senders, (std::vector<EventDispatcher*>{&relay, &node}));

    // The copy was taken after the inner dispatch, so it names the node again.
    EXPECT_EQ(kept->target(), &node);
    relay.dispatchEvent(*kept);
    EXPECT_EQ(kept->target(), &relay) << "sent again later, it has a new sender";
}

}  // namespace
