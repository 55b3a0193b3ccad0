#pragma once

#include <string>
#include <string_view>

class WindowManager;

// Links of a page that lead to the player's friends. The folder of the networks defines what they do.
namespace pageLinks {

struct Post {
    std::string name, caption, message, description, linkUrl, imageUrl;
};
void postToWall(WindowManager& windows, const Post& post);
bool tweet(std::string_view message);  // false while the last attempt is still waiting
void offerFacebook(WindowManager& windows);

}  // namespace pageLinks
