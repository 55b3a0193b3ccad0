#pragma once

// Why an operation failed, as its failure event says it.
struct GameError {
    static constexpr auto OFFLINE = "000";  // the server can't be reached
    static constexpr auto CANCEL = "100";
    static constexpr auto DATA_NOT_FOUND = "111";
    static constexpr auto LOGIN_FAILED = "400";
    static constexpr auto INSERT_FAILED = "401";
    static constexpr auto UDPATE_FAILED = "402";
    static constexpr auto DELETE_FAILED = "403";
    static constexpr auto FILE_WRITE_ERROR = "405";
    static constexpr auto DB_CREATE_FAILED = "443";
    static constexpr auto AUTH_OR_SEND_DATA_FAILED = "500";  // it answers, but with no sense
    static constexpr auto SESSION_EXPIRED = "501";
    static constexpr auto RESPONSE_STATUS_ERROR = "503";  // it refuses; the message is its reason
    static constexpr auto MAINTENANCE = "505";
    static constexpr auto RESPONSE_ERROR = "666";  // the answer lacks what is needed
    static constexpr auto FBID_HAS_ALREADY = "900";
    static constexpr auto TWID_HAS_ALREADY = "901";
    static constexpr auto TW_INVALID_TOKEN = "902";
    static constexpr auto TW_RATE_LIMIT = "903";
    static constexpr auto TW_NO_AUTH = "904";
    static constexpr auto SNS_CONFLICT = "905";
    static constexpr auto SCRATCH_ALREADY_PLAY = "1000";
    static constexpr auto ALREADY_GET_SKIN = "1100";
    static constexpr auto NO_SUCH_SKIN = "1101";
    static constexpr auto ALREADY_GET_INCENTIVE = "1102";
    static constexpr auto WEEKLY_NO_NICKNAME = "1200";
    static constexpr auto WEEKLY_NG_NICKNAME = "1201";
};

// An event that carries one of them.
struct IGameErrorEvent {
    virtual ~IGameErrorEvent() = default;
};
