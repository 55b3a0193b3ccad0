/*
 * Secrets go to a file in the player's folder or, when one is given, to a keyring that may answer,
 * refuse or stay silent. Each store stands for one run of the program, so the tests end it and
 * open another to see what was really kept. The keyring tests follow a secret that had to wait in
 * the file until a later run could hand it over. All of them share the test keyring's content
 * through held.
 */
#include "platform/data/ProtectedStore.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "../../TestKeyring.h"
#include "platform/data/Files.h"

namespace {

struct ProtectedStoreTest : testing::Test {
    const std::filesystem::path folder = Files::player().folder() / "secrets";
    const Files files{folder};
};

TEST_F(ProtectedStoreTest, KeepsSecretsThatOnlyThePlayerCanRead) {
    {
        ProtectedStore store(folder);
        EXPECT_EQ(store.get("session"), "");
        store.put("session", "abc円");
        store.put("token", "gone");
        store.remove("token");
        EXPECT_EQ(store.get("session"), "abc円");
    }
    // The first store is gone by now, so this one knows only what is on the disk.
    ProtectedStore store(folder);
    EXPECT_EQ(store.get("session"), "abc円");
    EXPECT_EQ(store.get("token"), "");
    EXPECT_EQ(files.read("secrets")->find("abc"), std::string::npos);
    for (const char* name : {"secrets", "secrets.key"}) {
        EXPECT_EQ(std::filesystem::status(folder / name).permissions(),
                  std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    }
}

TEST_F(ProtectedStoreTest, StartsEmptyWhenItsFileWasChanged) {
    { ProtectedStore(folder).put("session", "abc"); }
    std::string content = *files.read("secrets");
    // One changed bit is enough for the whole file to be refused; the store then works on as an
    // empty one.
    content.back() ^= 1;
    ASSERT_TRUE(files.write("secrets", content));
    {
        ProtectedStore store(folder);
        EXPECT_EQ(store.get("session"), "");
        store.put("session", "new");
    }
    EXPECT_EQ(ProtectedStore(folder).get("session"), "new");
}

// Keeps one secret in a run, and gives what another run knows of both.
struct KeyringTest : ProtectedStoreTest {
    // Waits for the first reading to end, except with a silent keyring, where that would never
    // happen. The store ends with the function, so the caller can look at held and the files
    // afterwards.
    void run(TestKeyring::Mood mood, std::string_view name, std::string_view secret) {
        held.mood = mood;
        ProtectedStore store(folder, std::make_unique<TestKeyring>(held));
        while (mood != TestKeyring::IS_SILENT && store.isReading()) std::this_thread::yield();
        // As long as the keyring hasn't been read, a missing secret may still turn up there.
        EXPECT_EQ(store.mayComeBack("unheard"), mood != TestKeyring::ANSWERS);
        store.put(name, secret);
        EXPECT_FALSE(store.mayComeBack(name)) << "this one is newer, even if it was removed";
        EXPECT_EQ(store.get(name), secret);
    }

    TestKeyring::Held held{R"({"session":"old","token":"kept"})"};
};

TEST_F(KeyringTest, WhatCouldNotBeReadIsThereInTheNextRun) {
    for (const TestKeyring::Mood mood : {TestKeyring::REFUSES, TestKeyring::IS_SILENT}) {
        run(mood, "session", "new");
        // Putting an empty text has to be remembered too, or an old value in the keyring would
        // return.
        run(mood, "gone", "");
        EXPECT_EQ(held.text, R"({"session":"old","token":"kept"})");
        EXPECT_TRUE(files.exists("secrets"));
        run(TestKeyring::ANSWERS, "other", "1");
        // Both runs are merged in: "new" wins over "old", "token" was never touched and stays, and
        // the emptied name is kept as empty.
        EXPECT_EQ(held.text, R"({"gone":"","other":"1","session":"new","token":"kept"})");
        EXPECT_FALSE(files.exists("secrets")) << "the keyring has taken it";
        held.text = R"({"session":"old","token":"kept"})";
    }
}

TEST_F(KeyringTest, OneThatFallsSilentLaterHoldsNobodyUp) {
    using namespace std::chrono;
    const auto start = steady_clock::now();
    {
        ProtectedStore store(folder, std::make_unique<TestKeyring>(held));
        while (store.isReading()) std::this_thread::yield();
        // Only after the reading has ended, so the silence hits the writing.
        held.mood = TestKeyring::IS_SILENT;
        store.put("session", "new");
        store.put("token", "newer");
        EXPECT_LT(steady_clock::now() - start, 1s);
    }
    // This includes the end of the store, which may wait a little for the keyring but not for
    // long.
    EXPECT_LT(steady_clock::now() - start, 4s);
    // Without a keyring, so both secrets must have reached the file.
    ProtectedStore store(folder);
    EXPECT_EQ(store.get("session"), "new");
    EXPECT_EQ(store.get("token"), "newer");
}

}  // namespace
