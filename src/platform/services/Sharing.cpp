/*
 * Plays the social networks with dialogs of the system and tells each outcome as an event. Login,
 * requests and tweets end in report(), which dispatches on a later turn, so a caller can still add
 * its listeners after the call. Outcomes that are set beforehand skip the dialogs of login and
 * requests. Only the list of friends comes over Http.
 */
#include "platform/services/Sharing.h"

#include <algorithm>

#include "platform/data/Json.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/Http.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr std::size_t MOST_INVITED = 3;  // at once
constexpr std::string_view TITLE = "このパソコンの中のFacebook";

// Whether an id stands in a list that is joined with commas.
bool holds(const std::string& ids, const std::string& id) {
    // The commas around both keep an id from matching a part of another: "12" isn't found in
    // "112,5", as ",112,5," has no ",12,".
    return ("," + ids + ",").find("," + id + ",") != std::string::npos;
}

std::string lines(std::initializer_list<std::string> texts) {
    std::string all;
    for (const std::string& text : texts) {
        if (!text.empty()) all += (all.empty() ? "" : "\n") + text;
    }
    return all;
}

}  // namespace

Sharing& Sharing::instance() {
    static Sharing sharing;
    return sharing;
}

void Sharing::report(EventType outcome, std::any data) {
    RunLoop::instance().later(*this, [this, outcome, data = std::move(data)] {
        // The state changes right before the event, not at the call, so listeners find
        // accessToken() in step with what they hear.
        if (outcome == LOGGED_IN) loggedIn = true;
        if (outcome == LOGGED_OUT) loggedIn = false;
        dispatchEventWith(outcome, false, data);
    });
}

void Sharing::ask(std::string title, std::string message, std::function<void(bool isYes)> answered) {
    AlertDialogs::instance().show(
        *this,
        {.title = std::move(title), .message = std::move(message), .cancelLabel = "いいえ", .otherLabels = {"はい"}},
        [answered = std::move(answered)](const AlertAnswer& answer) { answered(answer.button == "1"); });
}

void Sharing::login() {
    if (loginOutcome) return report(*loginOutcome, *loginOutcome == LOGIN_FAILED ? std::any(loginFailure) : std::any());
    ask(std::string(TITLE), "あなたのアカウントで\nロメカにログインしますか？\n\nパスワードはいりません。",
        [this](bool isYes) { report(isYes ? LOGGED_IN : LOGIN_CANCELLED); });
}

void Sharing::logout() {
    report(LOGGED_OUT);
}

std::string Sharing::accessToken() const {
    if (!loggedIn) return "";
    // A made-up token depends on the player's id alone, so it stays the same from one login to the
    // next.
    return token.empty() ? "facebook-" + Settings::instance().text("player.id") : token;
}

void Sharing::openFeedDialog(Post post) {
    // Put together before post is moved into the list, which would leave its texts empty.
    const std::string text = lines({post.name, post.caption, post.message, post.description, post.linkUrl});
    posts.push_back(std::move(post));
    AlertDialogs::instance().show(*this,
                                  {.title = std::string(TITLE),
                                   .message = text + "\n\n本物のFacebookには、\n投稿されません。",
                                   .cancelLabel = "閉じる"},
                                  [](const AlertAnswer&) {});
}

void Sharing::openRequestDialog(Request request) {
    requests.push_back(request);
    TouchInput::instance().noteChange();  // the dialog comes a moment later
    if (requestOutcome) {
        return report(*requestOutcome, *requestOutcome == REQUEST_FINISHED ? std::any(invited) : std::any());
    }
    Http::instance().send(
        *this, {Settings::instance().text("facebook.host") + "/friends"}, [this, request](const HttpAnswer& answer) {
            const auto list = answer.isDone() ? Json::parse(answer.body) : std::nullopt;
            // A failed answer and one that is no JSON end alike; without this report the caller
            // would wait forever.
            if (!list) return report(REQUEST_FAILED);
            std::vector<Person> persons;
            for (const Json& entry : list->elements()) {
                const std::string id = entry["id"].toText();
                // An empty to means everybody, and exclude wins over it. With to "1,2,3,4,5" and
                // exclude "2", a list in that order gives 1, 3 and 4, where MOST_INVITED ends it.
                const bool isMeant = (request.to.empty() || holds(request.to, id)) && !holds(request.exclude, id);
                if (isMeant && persons.size() < MOST_INVITED) persons.push_back({id, entry["name"].toText()});
            }
            askToInvite(request, persons);
        });
}

void Sharing::askToInvite(const Request& request, const std::vector<Person>& persons) {
    std::string text = request.message + "\n";
    std::vector<std::string> ids;
    for (const Person& person : persons) {
        text += "\n" + person.name;
        ids.push_back(person.id);
    }
    // The ids go along with a yes, so the listener learns who was invited. With nobody left there
    // is nothing to confirm, and closing the notice counts as cancelled.
    if (!ids.empty()) {
        return ask(request.title, text, [this, ids](bool isYes) {
            report(isYes ? REQUEST_FINISHED : REQUEST_CANCELLED, isYes ? std::any(ids) : std::any());
        });
    }
    AlertDialogs::instance().show(
        *this, {.title = request.title, .message = "招待できる友だちは、もういません。", .cancelLabel = "閉じる"},
        [this](const AlertAnswer&) { report(REQUEST_CANCELLED); });
}

void Sharing::showTweetSheet(std::string_view message, const Bitmap*) {
    tweets.emplace_back(message);
    // No dialog and no picture here: the text is noted, and the outcome is the one set in
    // tweetOutcome.
    report(tweetOutcome);
}
