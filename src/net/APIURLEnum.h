/*
 * Holds the server paths as compile-time constants, so that a request names a constant instead of
 * spelling out its path. `APIConnecter::start` joins the path to the prefix from `CoreConfig`,
 * which is why no host or prefix stands here. The characters live as long as the program, and
 * `BaseAPIJob` relies on that: it keeps a view of its path, not a copy. For jobs that give once,
 * the path is also part of the key handed to `ItemExchange`, so changing one changes that key too.
 */
#pragma once

#include <string_view>

// The paths of the game server.
struct APIURLEnum {
    // `Auther` asks for these in order: first the temporary credential, then the session in
    // exchange for it. In test mode the second step goes to `AUTH_TEST_SESSION` instead. None of
    // the three requests requires a session, since they are what obtains one.
    static constexpr std::string_view AUTH_TEMP_CREDENTIAL = "/auth/tempcredential";
    static constexpr std::string_view AUTH_GET_SESSION = "/auth/session";
    static constexpr std::string_view AUTH_TEST_SESSION = "/debug/createsession";
    static constexpr std::string_view SERVER_TIME = "/common/getservertime";

    static constexpr std::string_view UPDATE = "/app/update";
    static constexpr std::string_view SETTING_SYNC = "/setting/update";
    // The skin is read and set under "/setting", but opened under "/member" by `OPEN_SKIN` below.
    static constexpr std::string_view GET_SKIN = "/setting/getskin";
    static constexpr std::string_view SET_SKIN = "/setting/setskin";

    static constexpr std::string_view USER_GET_MEMBER = "/member/getmember";
    static constexpr std::string_view USER_GET_STATUS = "/member/getstatus";
    static constexpr std::string_view USER_SET_FACEBOOK = "/member/facebookid";
    static constexpr std::string_view USER_SET_TWITTER = "/member/twitterid";
    // Lies under "/twitter", unlike `USER_SET_TWITTER`, which lies under "/member".
    static constexpr std::string_view USER_UPDATE_TWITTER = "/twitter/update";
    static constexpr std::string_view OPEN_SKIN = "/member/openskin";
    static constexpr std::string_view OPEN_INCENTIVE = "/member/openincentive";
    static constexpr std::string_view REVIEW = "/member/review";
    static constexpr std::string_view REVIEW_GET_TEXT = "/member/getreviewtext";

    static constexpr std::string_view INVITE_LIST = "/facebook/invitelist";
    static constexpr std::string_view INVITE_EX_LIST = "/facebook/inviteexlist";
    static constexpr std::string_view INVITE_SEND = "/facebook/sendinvite";
    static constexpr std::string_view FRIEND_PROGRESS = "/friend/progress";

    // The prefix `LEVEL` doesn't tell the server's section: these constants are spread over
    // "/game", "/stage" and "/map". Take the path from the constant rather than deriving it from
    // the name.
    static constexpr std::string_view LEVEL_REGISTER = "/game/registgame";
    static constexpr std::string_view LEVEL_START = "/game/start";
    static constexpr std::string_view LEVEL_CONTINUE = "/game/continuegame";
    static constexpr std::string_view LEVEL_GET_HIGHSCORE = "/stage/highscore";
    static constexpr std::string_view RANKING_FETCH = "/stage/rank";

    static constexpr std::string_view LEVEL_OPEN_LEVEL = "/map/openstage";
    static constexpr std::string_view LEVEL_FETCH_INFO = "/map/eachstage";
    static constexpr std::string_view LEVEL_BACKUP = "/map/backup";
    // The constant and its path are spelled differently; the server sees only the path.
    static constexpr std::string_view LEVEL_OPEN_EXSTRA_STAGE = "/map/openextrastage";
    static constexpr std::string_view CLEAR_EXTRA_STAGE = "/map/clearextrastage";

    static constexpr std::string_view ITEM_REMAINS = "/item/getitem";
    static constexpr std::string_view ITEM_LIST_FETCH = "/item/itemlist";
    static constexpr std::string_view ITEM_GRANT = "/item/grant";
    static constexpr std::string_view ITEM_USE = "/item/useitem";

    static constexpr std::string_view MESSAGE_LIST = "/message/inbox";
    static constexpr std::string_view MESSAGE_GET_ITEM = "/message/getitem";
    static constexpr std::string_view MESSAGE_HELP_LIST = "/message/helplist";
    static constexpr std::string_view MESSAGE_REQUEST_LIST = "/message/requestlist";
    static constexpr std::string_view MESSAGE_SEND_HELP = "/message/sendhelp";
    static constexpr std::string_view MESSAGE_SEND_LIFE = "/message/sendlife";
    static constexpr std::string_view MESSAGE_SEND_REQUEST = "/message/sendrequest";
    // The return paths drop the word "send" that the other sending paths have:
    // "/message/sendunlock" is answered by "/message/returnunlock".
    static constexpr std::string_view MESSAGE_SEND_RETURN_GIFT = "/message/returngift";
    static constexpr std::string_view MESSAGE_SEND_UNLOCK = "/message/sendunlock";
    static constexpr std::string_view MESSAGE_SEND_RETURN_UNLOCK = "/message/returnunlock";
    static constexpr std::string_view MESSAGE_FETCH_UNLOCK_LIST = "/message/unlocklist";
    static constexpr std::string_view MESSAGE_FETCH_UNLOCK_PROGRESS = "/message/unlockprogress";

    static constexpr std::string_view NEWS_FETCH_LIST = "/information/info";
    static constexpr std::string_view CAMPAIGN_EVENT_STATUS = "/event/getstatus";
    static constexpr std::string_view SCRATCH_CHECK = "/scratch/check";
    static constexpr std::string_view SCRATCH_PLAY = "/scratch/play";

    static constexpr std::string_view WEEKLY_DISPLAY = "/weekly/display";
    static constexpr std::string_view WEEKLY_LAST_WEEK_RANK = "/weekly/lastweekrank";
    // Ends in the same word as `LEVEL_REGISTER`, "registgame", so the section in front is what
    // tells the two apart.
    static constexpr std::string_view WEEKLY_REGIST_GAME = "/weekly/registgame";
    static constexpr std::string_view WEEKLY_SET_NAME = "/weekly/setname";
    static constexpr std::string_view WEEKLY_THIS_WEEK_NATIONAL_RANK = "/weekly/thisweeknationalrank";
    static constexpr std::string_view WEEKLY_LAST_WEEK_NATIONAL_RANK = "/weekly/lastweeknationalrank";

    static constexpr std::string_view SPECIAL_STAGE_DISPLAY = "/specialstage/display";
};
