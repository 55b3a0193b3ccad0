#include <gtest/gtest.h>

#include <filesystem>

#include "platform/drawing/MissingContent.h"
#include "platform/flow/Owner.h"
#include "player/PlayerFolder.h"

namespace {

// What a test looks up has to be there, unless it is about what is missing and forgets it.
class NothingMissing : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        for (const std::string& missing : MissingContent::all()) ADD_FAILURE() << "missing " << missing;
        MissingContent::forget();
        freeReleased();
    }
};

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    std::filesystem::current_path(PROJECT_FOLDER);  // files of the project are named from here
    const PlayerFolder folder;
    testing::UnitTest::GetInstance()->listeners().Append(new NothingMissing);
    return RUN_ALL_TESTS();
}
