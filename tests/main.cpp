#include <gtest/gtest.h>
#include <openssl/rand.h>
#include <pthread.h>

#include <atomic>
#include <filesystem>
#include <iostream>

#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/flow/Owner.h"
#include "player/PlayerFolder.h"

namespace {

std::atomic<std::uint64_t> secretChance;  // behind sessions, keys and prizes

// What a test looks up has to be there, unless it is about what is missing and forgets it.
class NothingMissing : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        for (const std::string& missing : missingContent::all()) ADD_FAILURE() << "missing " << missing;
        missingContent::forget();
        freeReleased();
    }
};

// One run is like the next: the time and all that chance decides are the same on each machine and each day, since on some
// days other windows open. --gtest_random_seed=NUMBER gives another chance, and other boards.
void settleTimeAndChance(unsigned seed) {
    constexpr std::int64_t WEDNESDAY_NOON = 1'417'575'600'000;
    Clock::instance().setTimeZone(9 * 60);
    Clock::instance().setSinceEpoch(WEDNESDAY_NOON + seed);
    Random::instance().seed(seed);
    secretChance = seed;
    // Each process has secrets of its own, and the same ones in each run.
    pthread_atfork([] { secretChance += 1ULL << 32; }, nullptr, [] { secretChance += 1ULL << 63; });
}

}  // namespace

// In place of the library's own: a SplitMix64 generator, which threads may share.
extern "C" int RAND_bytes(unsigned char* bytes, int count) {
    for (int i = 0; i < count; ++i) {
        std::uint64_t number = secretChance += 0x9E37'79B9'7F4A'7C15;
        number = (number ^ (number >> 30)) * 0xBF58'476D'1CE4'E5B9;
        number = (number ^ (number >> 27)) * 0x94D0'49BB'1331'11EB;
        bytes[i] = static_cast<unsigned char>(number >> 56);
    }
    return 1;
}

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    std::filesystem::current_path(PROJECT_FOLDER);  // files of the project are named from here
    settleTimeAndChance(static_cast<unsigned>(GTEST_FLAG_GET(random_seed)));
    const PlayerFolder folder;
    testing::UnitTest& tests = *testing::UnitTest::GetInstance();
    tests.listeners().Append(std::make_unique<NothingMissing>().release());
    const int result = RUN_ALL_TESTS();
    if (result != 0 && tests.test_to_run_count() > 1) {
        std::cerr << "Each test counts on a process of its own: ./check WORD gives it one.\n";
    }
    return result;
}
