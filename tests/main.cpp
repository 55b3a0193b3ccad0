#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "platform/Files.h"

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

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::AddGlobalTestEnvironment(new PlayerFolder);
    return RUN_ALL_TESTS();
}
