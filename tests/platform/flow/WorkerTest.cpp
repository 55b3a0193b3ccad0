/*
 * Notes a letter for each piece of work the Worker does, to check how pieces of a long job, new
 * jobs for later and ordinary work take turns.
 */
#include "platform/flow/Worker.h"

#include <gtest/gtest.h>

#include <string>

namespace {

TEST(Worker, OtherWorkGoesBetweenThePiecesOfWhatIsForLater) {
    Worker& worker = Worker::instance();
    std::string order;
    const auto note = [&order](char letter) {
        order += letter;
        return false;
    };
    worker.addForLater([&, pieces = 3]() mutable {
        if (pieces == 3) {
            worker.addForLater([&] { return note('l'); });
            worker.addForLater([&] { return note('u'); }, true);
            worker.add([&] { note('w'); });
        }
        note('p');
        // True asks for another turn, so this job writes p three times.
        return --pieces > 0;
    });
    worker.finish();
    EXPECT_EQ(order, "") << "the game has to show itself first";
    worker.finishAll();
    EXPECT_EQ(order, "pwuppl");
}

}  // namespace
