#pragma once

#include <functional>
#include <iosfwd>
#include <memory>
#include <string>
#include <vector>

#include "Recorder.h"
#include "platform/drawing/Bitmap.h"
#include "player/TestServer.h"
#include "ui/WindowManager.h"

// Plays a script, a line for each thing to do, with time moved by hand:
//
//   wait FRAMES
//   later HOURS               the clock is put forward, for the game and its server
//   touch X Y                 a tap
//   drag X Y X Y …            a finger that goes from place to place
//   hold X Y | lift X Y       a second finger comes down, and leaves again
//   trace COLUMN ROW …        the same over cells of the field
//   play TURNS [LONGEST]      the longest chains that there are, or no longer ones
//   hand FRAMES               from now on, a finger needs so many from place to place; a person about six
//   key back
//   dialog BUTTON             presses a button of the system's dialog, counted from 0
//   open NAME [TEXT]          opens a window by its id; a message, question or error says the text, with \n between its
//                             lines, a page has a path on the server; "controls", "friends", "rows", "loading" and
//                             "celebration" show what windows are made of
//   lives NUMBER              the player has so many now
//   prize ITEM                a scratch card gave this one for the next play
//   window yes|no             answers the window over the play: leave it, or go on with a coin
//   event EVENT LEVEL [STARS] goes on as after a play of an event's level
//   server on|off             whether it can be reached
//   server watch              prints what it is asked from now on, and answers
//   server link twitter       the player has friends there from now on
//   server player NUMBER      another player begins, whose account has the network that follows, or none
//   server message TYPE       a friend sends one: R, E, S, O, U or C; or the operator: M
//   page LINK                 follows a link of the page that the browser shows, counted from 1; 0 prints its text
//   away | back               another program comes to the front, and the game again
//   size WIDTH HEIGHT         the window gets another one, in pixels; no larger than it was at the start
//   gpu [idle]                it loses all that it holds; or draws nothing from now on
//   server FAULT PATH [VALUE] it fails on one path, or "all": refused TEXT, status NUMBER, slow MILLISECONDS, silent,
//                             empty, rubbish, wrong_key, cut_short, wrong_length
//   server well               and no more
//   cutin NAME                announces something: clear, resource_end, shuffle, flip_coin, all_erase, first_item,
//                             bonus_money, lose or retry (the message of an interrupted play)
//   frames                    from now on, each frame is drawn; prints how many were since the last such line, and the
//                             milliseconds of the slowest turn of the loop
//   picture FILE [FRAMES]     what is seen now, as a PNG; or so many frames later, in the midst of what follows
//   travel LEVEL [FOLDER]     plays on by touches until the level is won, with a picture of each window on the way; with
//                             the word "strip" in place of a folder they join the next strip
//   map                       plays on by touches until the map is open, with no window over it
//   area NUMBER FILE [hard]   goes to an area and saves a picture of all of it; a large window shows more
//   large FOLDER              from now on, each picture for a strip is also saved there, large
//   look                      a small picture for the next strip
//   film FRAMES [FOLDER]      from now on, a small picture every so many frames; or large ones, each saved there
//   strip FILE                all of them in one PNG, and no more
//   listen [GROUP]            from now on, what is heard; or only music, effects or voices
//   sound FILE                all of that as a WAV, and no more
class Script : public Owner {
public:
    Script(WindowManager& windows, TestServer& server);

    bool run(std::istream& lines);  // false, and a message, for a line that can't be done

private:
    bool perform(const std::string& line);
    void film();
    void look();
    void saveStrip(const std::string& file);
    void wait(int frames);

    WindowManager& _windows;
    TestServer& _server;
    Recorder _recorder;
    std::vector<Bitmap> _film;
    std::string _folder, _largeFolder;  // without a name for none
    int _interval = 0, _looks = 0;
    int _frames = 0;
    std::function<void()> _present;
    std::shared_ptr<int> _drawn = std::make_shared<int>(0);  // since they were last told, as the next one
    double _slowest = 0;                                     // turn of the loop, in milliseconds
};
