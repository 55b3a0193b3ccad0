/*
 * Runs a failing operation through CallAPI, which must end inside execute, uncompleted, and keep
 * the error code.
 */
#include "api/CallAPI.h"

#include <gtest/gtest.h>

#include "api/LevelAPI.h"

TEST(CallAPI, GoesOnAfterAFailure) {
    LevelAPI& api = LevelAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&] { api.getLevel(600); });
    call->execute();
    EXPECT_FALSE(call->isExecuting());
    EXPECT_FALSE(call->isCompleted());
    EXPECT_EQ(call->errorCode(), "111");
}
