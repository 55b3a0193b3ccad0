#pragma once

class TextInput;
union SDL_Event;
struct SDL_Keysym;

// Leads keys and the system's input method to the text field into which the player types.
namespace systemTyping {

TextInput* field();  // null while there is none, a dialog covers it or another window is in front
void follow();       // whenever that may have changed

// A unit is that of the stage, in the window's own.
void pass(const SDL_Event& event, double unit);
int meaningOf(const SDL_Keysym& key);  // a code for the run loop
void setInFront(bool isInFront);
bool isInFront();  // the window is the one for the player's keys

}  // namespace systemTyping
