#pragma once

// The tables of the two databases. A column that is added here is added to older databases at the next start.
namespace DDL {

extern const char* const MAIN;   // what the player has reached and owns
extern const char* const QUEUE;  // what the server has still to be told

}  // namespace DDL
