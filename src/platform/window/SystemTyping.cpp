#include "platform/window/SystemTyping.h"

#include <SDL.h>

#include <array>

#include "platform/data/Numbers.h"
#include "platform/window/AlertDialogs.h"
#include "platform/window/KeyEvent.h"
#include "platform/window/TextInput.h"

namespace {

// What a text field does when a key is pressed together with another.
struct Combination {
    int modifier;
    SDL_Keycode key;
    int meaning;
};
constexpr std::array COMBINATIONS{
    Combination{KMOD_CTRL, SDLK_a, TextInput::SELECT_ALL}, Combination{KMOD_CTRL, SDLK_c, TextInput::COPY},
    Combination{KMOD_CTRL, SDLK_INSERT, TextInput::COPY},  Combination{KMOD_CTRL, SDLK_x, TextInput::CUT},
    Combination{KMOD_SHIFT, SDLK_DELETE, TextInput::CUT},  Combination{KMOD_CTRL, SDLK_v, TextInput::PASTE},
    Combination{KMOD_SHIFT, SDLK_INSERT, TextInput::PASTE}};

bool isWindowInFront = true;

// The input method shows its words below the caret.
void tellCaret(const TextInput& input, double unit) {
    const Rectangle caret = input.caret();
    const SDL_Rect place{toInt(caret.x / unit), toInt(caret.y / unit), 1, toInt(caret.height / unit)};
    SDL_SetTextInputRect(&place);
}

}  // namespace

TextInput* systemTyping::field() {
    return isWindowInFront && !AlertDialogs::instance().current() ? TextInput::focused() : nullptr;
}

void systemTyping::setInFront(bool isInFront) {
    isWindowInFront = isInFront;
}

bool systemTyping::isInFront() {
    return isWindowInFront;
}

// When it is stopped, one input method throws away what it hadn't finished, and another still sends it, which arrives when
// it goes on. So the field keeps what is seen, and hears no more of it.
void systemTyping::follow() {
    const bool isTyping = field() != nullptr;
    if (isTyping == bool(SDL_IsTextInputActive())) return;
    if (isTyping) {
        SDL_StartTextInput();
        SDL_PumpEvents();
        SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTEDITING_EXT);
    } else {
        SDL_StopTextInput();
        if (TextInput* const left = TextInput::focused()) left->finish();
    }
}

void systemTyping::pass(const SDL_Event& event, double unit) {
    TextInput* const input = field();
    const bool isLong = event.type == SDL_TEXTEDITING_EXT;
    if (input && isLong) {
        input->compose(event.editExt.text, event.editExt.start);
    } else if (input) {
        event.type == SDL_TEXTINPUT ? input->type(event.text.text) : input->compose(event.edit.text, event.edit.start);
    }
    if (isLong) SDL_free(event.editExt.text);
    if (input) tellCaret(*input, unit);
}

int systemTyping::meaningOf(const SDL_Keysym& key) {
    if (key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) return KeyEvent::BACK;
    if (!field()) return key.sym;
    for (const Combination& one : COMBINATIONS) {
        if (key.sym == one.key && key.mod & one.modifier) return one.meaning;
    }
    return key.mod & KMOD_SHIFT ? key.sym | TextInput::SHIFT : key.sym;
}
