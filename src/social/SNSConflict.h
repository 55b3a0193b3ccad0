#pragma once

#include <string>
#include <string_view>

#include "data/SettingContext.h"
#include "platform/data/Json.h"

// The rules by which a link that was changed on another device is noticed. A state is its own name.
namespace snsConflict {

constexpr std::string_view NONE = "NONE";
constexpr std::string_view TWITTER_ANOTHER = "STATE_TWITTER_ANOTHER", TWITTER_CANCEL = "STATE_TWITTER_CANCEL",
                           TWITTER_CONNECT = "STATE_TWITTER_CONNECT", TWITTER_FACEBOOK = "STATE_TWITTER_FACEBOOK";
constexpr std::string_view FACEBOOK_ANOTHER = "STATE_FACEBOOK_ANOTHER", FACEBOOK_CANCEL = "STATE_FACEBOOK_CANCEL",
                           FACEBOOK_CONNECT = "STATE_FACEBOOK_CONNECT", FACEBOOK_TWITTER = "STATE_FACEBOOK_TWITTER";

struct Ids {
    std::string twitter, facebook;
};

std::string_view between(const Ids& remembered, const Ids& row, const SettingContext& setting);

// The persons in a server's answer have ids of the one network that the server holds for the player.
struct Finding {
    enum class Kind { NONE, OTHER, OWN } kind = Kind::NONE;
    Ids ids;
    std::string iconUrl;
};
Finding findPerson(const Json& answer, std::string_view memid);
std::string_view withFriend(const Ids& ofFriend, const Ids& row, const SettingContext& setting);

// What the player is asked; some questions leave him the choice between the two networks.
struct Question {
    std::string text;
    bool isChoice = false;
};
Question question(std::string_view state);

}  // namespace snsConflict
