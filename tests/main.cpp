#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "platform/Files.h"
#include "platform/MissingContent.h"

namespace {

// Every test has an empty player's folder of its own.
class PlayerFolder : public testing::Environment {
public:
    void SetUp() override {
        std::string name = (std::filesystem::temp_directory_path() / "game-test-XXXXXX").string();
        ASSERT_TRUE(mkdtemp(name.data()));
        _folder = name;
        Files::player().setFolder(_folder);
    }
    void TearDown() override {
        if (!_folder.empty()) std::filesystem::remove_all(_folder);
    }

private:
    std::filesystem::path _folder;
};

// What a test looks up has to be there, unless it is about what is missing and forgets it.
class NothingMissing : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override {
        for (const std::string& missing : MissingContent::all()) ADD_FAILURE() << "missing " << missing;
        MissingContent::forget();
    }
};

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::AddGlobalTestEnvironment(new PlayerFolder);
    testing::UnitTest::GetInstance()->listeners().Append(new NothingMissing);
    return RUN_ALL_TESTS();
}
