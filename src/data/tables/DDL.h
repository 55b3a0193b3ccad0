#pragma once

// The tables of the two databases.
namespace DDL {

extern const char* const MAIN;   // what the player has reached and owns; older ones get its new columns
extern const char* const QUEUE;  // what the server has still to be told, as texts; older ones stay as they are

}  // namespace DDL
