#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "server/Request.h"
#include "server/ServerAnswer.h"

// The members of the networks that this server plays. Each player has one account, under the same number in both
// networks.
namespace networks {

constexpr std::string_view TWITTER = "twitter", FACEBOOK = "facebook";

struct Account {
    std::string id, name;
};
std::vector<Account> accounts(SqlDatabase& database);  // one for each player, the oldest first
std::optional<Account> account(SqlDatabase& database, std::string_view id);
std::string pictureOf(const ServerSetup& setup, std::string_view id);  // its address

// Who could be invited to the game.
std::span<const Account> strangers();

// Where a player has tied his game account to one of these; each has one player, and each player one network.
std::string playerOf(SqlDatabase& database, std::string_view network, std::string_view id);  // empty for nobody
void unlink(ServerPlayer& player);

// Whose account a token stands for; nothing when it is not known.
std::optional<Account> twitterAccount(SqlDatabase& database, const std::string& token, const std::string& secret);
void sealOldKeys(SqlDatabase& database);  // earlier servers kept them as they are
std::optional<Account> facebookAccount(SqlDatabase& database, const std::string& token);

// A page for the browser, which says that its network is only played. The texts that go into it are escaped.
ServerAnswer page(std::string_view network, const std::string& body);
std::string paragraph(std::string_view text);
std::string link(std::string_view address, std::string_view text, std::string_view picture = {});
std::string quietLink(std::string_view address, std::string_view text);  // the way for who doesn't want to

}  // namespace networks
