#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/flow/EventDispatcher.h"

class Bitmap;

// The phone's way to Facebook and to the tweet sheet. Here a dialog of the system
// stands for each page of Facebook, and the game's own server knows its members;
// there is no tweet sheet. Tests set what it can do and how the player answers.
class Sharing : public EventDispatcher {
public:
    static inline const EventType LOGGED_IN{"loggedIn"};
    static inline const EventType LOGGED_OUT{"loggedOut"};
    static inline const EventType LOGIN_CANCELLED{"loginCancelled"};
    static inline const EventType LOGIN_FAILED{"loginFailed"};  // its data is a `Failure`

    static inline const EventType REQUEST_FINISHED{"requestFinished"};  // its data is the list of invited Facebook ids
    static inline const EventType REQUEST_CANCELLED{"requestCancelled"};
    static inline const EventType REQUEST_FAILED{"requestFailed"};

    static inline const EventType TWEET_FINISHED{"tweetFinished"};
    static inline const EventType TWEET_FAILED{"tweetFailed"};
    static inline const EventType TWEET_CANCELLED{"tweetCancelled"};

    struct Failure {
        int code = 0;
        std::string message;
    };
    struct Post {
        std::string name, caption, message, description, linkUrl, imageUrl;
    };
    struct Request {
        std::string message, title;
        std::string to = {}, exclude = {};  // Facebook ids, joined with commas
    };

    static Sharing& instance();

    bool isSupported() const { return supported; }
    bool isFacebookSupported() const { return supported && facebookSupported; }
    bool isTweetSheetAvailable() const { return supported && tweetSheetAvailable; }
    bool isLoggedIn() const { return loggedIn; }

    void initFacebook(std::string_view applicationId) { _applicationId = applicationId; }

    void login();  // one of the login events follows
    void logout();
    std::string accessToken() const;

    void openFeedDialog(Post post);
    void openRequestDialog(Request request);  // one of the request events follows
    void showTweetSheet(std::string_view message, const Bitmap* picture = nullptr);  // one of the tweet events follows

    // For tests. Without an outcome the player is asked.
    bool supported = true, facebookSupported = true, tweetSheetAvailable = false, loggedIn = false;
    std::string token;  // in place of the one that names the player's account
    std::optional<EventType> loginOutcome, requestOutcome;
    Failure loginFailure{1, "there is no such service here"};
    std::vector<std::string> invited;
    EventType tweetOutcome = TWEET_CANCELLED;
    std::vector<Post> posts;
    std::vector<Request> requests;
    std::vector<std::string> tweets;

private:
    struct Person {
        std::string id, name;
    };
    void report(EventType outcome, std::any data = {});
    void ask(std::string title, std::string message, std::function<void(bool isYes)> answered);
    void askToInvite(const Request& request, const std::vector<Person>& persons);

    std::string _applicationId;
};
