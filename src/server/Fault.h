#pragma once

#include <string>

// What a test makes the server do wrong, for one path or, without one, for all.
struct Fault {
    enum class Kind {
        REFUSED,      // `text` as the status, such as "errors.maintenance"
        DATA,         // `text`, which is JSON, in place of its own data
        STATUS,       // `number` as the HTTP status
        SLOW,         // the right answer after `number` milliseconds
        SILENT,       // none at all
        EMPTY,        // an answer without a body
        RUBBISH,      // a body that means nothing
        WRONG_KEY,    // data that does not decrypt
        CUT_SHORT,    // half of the announced body, then the connection ends
        WRONG_LENGTH  // half of the body, announced as the whole
    };

    Kind kind;
    std::string path = {};
    int times = -1;  // how often; without a number until it is taken back
    std::string text = {};
    int number = 0;
};
