#pragma once

#include <gtest/gtest.h>

#include "api/BaseAPI.h"
#include "api/CallAPI.h"
#include "data/tables/ARDatabase.h"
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
        for (int second = 0; call->isExecuting() && second < 60; ++second)
            RunLoop::instance().advanceMilliseconds(1000);
        EXPECT_FALSE(call->isExecuting()) << "no outcome";
        return call;
    }
    template <class Context>
    static Context contextOf(const std::shared_ptr<CallAPI>& call) {
        const auto& event = call->completeEvent();
        const auto context = event ? std::dynamic_pointer_cast<Context>(event->context()) : nullptr;
        EXPECT_TRUE(context) << call->errorCode();
        return context ? *context : Context();
    }

    TestServer server;
};
