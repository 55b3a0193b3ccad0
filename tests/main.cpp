#include <gtest/gtest.h>
#include <openssl/rand.h>
#include <pthread.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <iostream>
#include <thread>

#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/flow/Clock.h"
#include "platform/flow/Owner.h"
#include "player/ChildProcess.h"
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

namespace {

// Shows a test as the library does, without the lines that it puts around all of them.
class OneOfMany : public testing::EmptyTestEventListener {
public:
    explicit OneOfMany(testing::TestEventListeners& all) : _printer(all.Release(all.default_result_printer())) {}

private:
    void OnTestStart(const testing::TestInfo& test) override { _printer->OnTestStart(test); }
    void OnTestPartResult(const testing::TestPartResult& result) override { _printer->OnTestPartResult(result); }
    void OnTestEnd(const testing::TestInfo& test) override { _printer->OnTestEnd(test); }

    std::unique_ptr<testing::TestEventListener> _printer;
};

// Only the library's own list applies the filter.
std::vector<std::string> chosenTests() {
    GTEST_FLAG_SET(list_tests, true);
    testing::internal::CaptureStdout();
    (void)RUN_ALL_TESTS();
    testing::internal::GetCapturedStdout();
    GTEST_FLAG_SET(list_tests, false);

    std::vector<std::string> names;
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    for (int i = 0; i < all.total_test_suite_count(); ++i) {
        const testing::TestSuite& suite = *all.GetTestSuite(i);
        for (int j = 0; j < suite.total_test_count(); ++j) {
            const testing::TestInfo& test = *suite.GetTestInfo(j);
            if (test.should_run()) names.push_back(std::string(suite.name()) + "." + test.name());
        }
    }
    return names;
}

int run() {
    settleTimeAndChance(static_cast<unsigned>(GTEST_FLAG_GET(random_seed)));
    const PlayerFolder folder;
    testing::UnitTest::GetInstance()->listeners().Append(std::make_unique<NothingMissing>().release());
    return RUN_ALL_TESTS();
}

ChildProcess runApart(const std::string& name) {
    return ChildProcess::start([&name](int out) {
        for (const int stream : {STDOUT_FILENO, STDERR_FILENO}) dup2(out, stream);
        GTEST_FLAG_SET(filter, name);
        testing::TestEventListeners& all = testing::UnitTest::GetInstance()->listeners();
        all.Append(std::make_unique<OneOfMany>(all).release());
        std::exit(run());
    });
}

// The game keeps its state as long as its process lives, so each test gets one of its own, and their order makes no
// difference. What they say comes one after another.
int runAll(const std::vector<std::string>& names) {
    const std::size_t atOnce = std::thread::hardware_concurrency();
    std::vector<ChildProcess> processes;
    std::vector<std::string> failed;
    for (std::size_t i = 0; i < names.size(); ++i) {
        while (processes.size() < std::min(i + atOnce + 1, names.size())) {
            processes.push_back(runApart(names[processes.size()]));
        }
        int status = -1;
        std::cout << processes[i].readAll(&status) << std::flush;
        if (status != 0) failed.push_back(names[i]);
    }
    std::cout << names.size() << " tests ran, each in a process of its own; " << failed.size() << " failed\n";
    for (const std::string& name : failed) std::cout << "  " << name << '\n';
    return failed.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    std::filesystem::current_path(PROJECT_FOLDER);  // files of the project are named from here
    if (GTEST_FLAG_GET(list_tests)) return RUN_ALL_TESTS();
    const std::vector<std::string> names = chosenTests();
    return names.size() > 1 ? runAll(names) : run();
}
