#include "platform/data/ProtectedStore.h"

#include <gtest/gtest.h>

#include "platform/data/Files.h"

namespace {

constexpr bool KEYRING = true;

struct ProtectedStoreTest : testing::Test {
    const std::filesystem::path folder = Files::player().folder() / "secrets";
    const Files files{folder};
};

TEST_F(ProtectedStoreTest, KeepsSecretsThatOnlyThePlayerCanRead) {
    {
        ProtectedStore store(folder, !KEYRING);
        EXPECT_EQ(store.get("session"), "");
        store.put("session", "abc円");
        store.put("token", "gone");
        store.remove("token");
        EXPECT_EQ(store.get("session"), "abc円");
    }
    ProtectedStore store(folder, !KEYRING);
    EXPECT_EQ(store.get("session"), "abc円");
    EXPECT_EQ(store.get("token"), "");
    EXPECT_EQ(files.read("secrets")->find("abc"), std::string::npos);
    for (const char* name : {"secrets", "secrets.key"}) {
        EXPECT_EQ(std::filesystem::status(folder / name).permissions(),
                  std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    }
}

TEST_F(ProtectedStoreTest, StartsEmptyWhenItsFileWasChanged) {
    { ProtectedStore(folder, !KEYRING).put("session", "abc"); }
    std::string content = *files.read("secrets");
    content.back() ^= 1;
    ASSERT_TRUE(files.write("secrets", content));
    {
        ProtectedStore store(folder, !KEYRING);
        EXPECT_EQ(store.get("session"), "");
        store.put("session", "new");
    }
    EXPECT_EQ(ProtectedStore(folder, !KEYRING).get("session"), "new");
}

}  // namespace
