#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/flow/EventDispatcher.h"

class Bitmap;

// The phone's way to Facebook and to the tweet sheet. Nothing of it is here: it says so at once, and what is asked for
// all the same fails or counts as cancelled on a later turn. Tests set what it can do and how the player answers.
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
        std::string to, exclude;  // Facebook ids, joined with commas
    };

    static Sharing& instance();

    bool isSupported() const { return supported; }
    bool isFacebookSupported() const { return supported && facebookSupported; }
    bool isTweetSheetAvailable() const { return supported && tweetSheetAvailable; }
    bool isLoggedIn() const { return loggedIn; }

    void initFacebook(std::string_view applicationId) { _applicationId = applicationId; }

    void login();  // one of the login events follows
    void logout();
    std::string accessToken() const { return loggedIn ? token : std::string(); }

    void openFeedDialog(Post post) { posts.push_back(std::move(post)); }
    void openRequestDialog(Request request);  // one of the request events follows
    void showTweetSheet(std::string_view message, const Bitmap* picture = nullptr);  // one of the tweet events follows

    // For tests.
    bool supported = false, facebookSupported = true, tweetSheetAvailable = true, loggedIn = false;
    std::string token = "facebook-token";
    EventType loginOutcome = LOGIN_FAILED;
    Failure loginFailure{1, "there is no such service here"};
    EventType requestOutcome = REQUEST_CANCELLED;
    std::vector<std::string> invited;
    EventType tweetOutcome = TWEET_CANCELLED;
    std::vector<Post> posts;
    std::vector<Request> requests;
    std::vector<std::string> tweets;

private:
    void report(EventType outcome, std::any data = {});

    std::string _applicationId;
};
