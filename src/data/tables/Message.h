#pragma once

#include "data/tables/ARModel.h"

// What is known of the messages in the inbox. The list itself is always the server's.
class Message : public ARModel {
public:
    Message() : ARModel("messages") {}
};
