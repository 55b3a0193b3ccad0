#pragma once

#include <string>

#include "platform/data/Json.h"

// What a path answers: the data, or a text that refuses. Who sends something to several players may also get a list of
// those that it did not reach.
struct Answer {
    Answer(Json data = Json::object(), Json errors = {}) : data(std::move(data)), errors(std::move(errors)) {}

    static Answer refusal(std::string text) {
        Answer answer;
        answer.status = std::move(text);
        return answer;
    }

    std::string status = "0";
    Json data;
    Json errors;
};
