#include "Figure.h"
#include "devkit/CommandUtil.h"
#include "platform/motion/Tween.h"

namespace {

struct Thing : Owner {
    double x() const { return _x; }
    void setX(double x) { _x = x; }

private:
    double _x = 0;
};

const Figure COMMANDS("100,000 immediate commands in a list", 10, "ms", [] {
    Owner owner;
    const auto list = CommandUtil::serial(false, owner, CommandItems(100'000, CommandItem([] {})));
    return millisecondsOf([&] { list->execute(); });
});

const Figure TWEENS("one frame of 10,000 running tweens", 10, "ms", [] {
    std::vector<Owned<Thing>> things;
    for (int i = 0; i < 10'000; ++i) {
        things.push_back(make<Thing>());
        tween::to(*things.back(), {toValue<&Thing::x, &Thing::setX>(100)}, 10, easing::quadOut)->play();
    }
    return millisecondsOf([] { TweenClock::realTime().update(); });
});

}  // namespace
