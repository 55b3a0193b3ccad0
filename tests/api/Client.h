#pragma once

#include <gtest/gtest.h>

#include "api/BaseAPI.h"
#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "data/tables/ARDatabase.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "player/NewPlayer.h"
#include "player/TestServer.h"

// A new player with the real client and the real server.
struct Client : testing::Test, Owner {
    Client() { ARDatabase::instance().open(); }

    // Calls an operation and waits for its first outcome.
    static std::shared_ptr<CallAPI> ask(EventDispatcher& api, std::function<void()> method) {
        const auto call = std::make_shared<CallAPI>(api, std::move(method));
        call->execute();
        for (int second = 0; call->isExecuting() && second < 60; ++second) {
            RunLoop::instance().advanceMilliseconds(1000);
        }
        EXPECT_FALSE(call->isExecuting()) << "no outcome";
        return call;
    }
    template <class Context>
    static Context contextOf(const std::shared_ptr<CallAPI>& call) {
        const auto context = call->context<Context>();
        EXPECT_TRUE(context) << call->errorCode();
        return context ? *context : Context();
    }

    // A level that was won; the server has heard of it.
    static void play(int level, int stars, int score) {
        const auto result = std::make_shared<LevelResultContext>();
        result->levelID = level;
        result->getStar = stars;
        result->score = score;
        result->status = LevelResultType::CLEAR;
        result->startTime = Clock::instance().sinceEpoch() + level;
        result->endTime = result->startTime + 1;
        LevelAPI::getInstance().registerResult(result);
        RunLoop::instance().advanceMilliseconds(5000);
    }

    TestServer server;
};
