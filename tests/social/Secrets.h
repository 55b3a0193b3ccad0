/*
 * Gathers the session, keys and tokens in use into one set and searches texts, database rows and
 * files for them. learn() adds to the set and takes nothing out, so calling it again and again
 * during a login also keeps values that are replaced later. The searches compare with what has
 * been learned so far, so learn() has to run before them.
 */
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <set>
#include <string>

#include "api/UserAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "player/TestServer.h"
#include "server/Sessions.h"

// Collects all that nobody but the game and its server may know, and looks where it could have been left.
class Secrets {
public:
    explicit Secrets(TestServer& server) : _server(server) {}

    // What is in use at this moment.
    void learn() {
        const UserAPI::Token token = UserAPI::getInstance().getAccessToken();
        for (const std::string& secret : {SelfStatus::getInstance().session.sessionID(), token.key, token.secret,
                                          Settings::instance().text("twitter.consumerSecret")}) {
            // An empty value is left out, because an empty string is found at position 0 of any
            // text and would fail each search.
            if (!secret.empty()) _all.insert(secret);
        }
        if (Sharing::instance().isLoggedIn()) _all.insert(Sharing::instance().accessToken());
        for (const std::string& address : Browser::instance().opened) {
            // From "page?oauth_token=k" this reads "oauth_token=k". Without a question mark find()
            // gives npos, npos + 1 wraps to 0 and the whole address is read.
            const std::string question =
                readValues(std::string_view(address).substr(address.find('?') + 1))["oauth_token"];
            // The row is found by the fingerprint of the token, and the token is needed again to
            // turn the stored secret into the form that is learned.
            const Json sealed = _server.server.database().value("SELECT secret FROM twitter_keys WHERE token = ?",
                                                                {sessions::fingerprint(question)});
            if (!sealed.isNull()) _all.insert({question, sessions::sealed(sealed.toText(), question)});
        }
    }
    std::size_t count() const { return _all.size(); }

    void expectNoneIn(const std::string& text, const std::string& place) const {
        for (const std::string& secret : _all) {
            EXPECT_EQ(text.find(secret), std::string::npos) << secret << " in " << place;
        }
    }
    // Files and tables; what the protected store has written is encrypted.
    void expectNoneKept() const {
        const std::string tables = rowsOf(ARDatabase::instance().open()) + rowsOf(_server.server.database());
        // With empty text expectNoneIn() would pass without having looked at anything, so a known
        // word has to turn up first.
        EXPECT_NE(tables.find("player"), std::string::npos) << "the search finds nothing";
        expectNoneIn(tables, "the tables");
        for (const auto& file : std::filesystem::recursive_directory_iterator(Files::player().folder())) {
            if (!file.is_regular_file()) continue;
            const std::filesystem::path& path = file.path();
            expectNoneIn(Files(path.parent_path()).read(path.filename().string()).value_or(""), path.string());
        }
    }

private:
    static std::string rowsOf(SqlDatabase& database) {
        std::string all;
        for (const Json& schema : database.rows("PRAGMA database_list")) {
            const std::string name = schema["name"].toText();
            for (const Json& table :
                 database.rows("SELECT name FROM " + name + ".sqlite_master WHERE type = 'table'")) {
                for (const Json& row : database.rows("SELECT * FROM " + name + ".\"" + table["name"].toText() + "\"")) {
                    all += row.write() + "\n";
                }
            }
        }
        return all;
    }

    TestServer& _server;
    std::set<std::string> _all;
};
