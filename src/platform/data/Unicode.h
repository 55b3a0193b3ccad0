#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 everywhere; these are for what counts or writes UTF-16 units. What is damaged becomes U+FFFD.
std::u16string toUtf16(std::string_view text);
std::string toUtf8(std::u16string_view units);

// The character at a place in UTF-8 text; moves the place behind it.
char32_t nextCharacter(std::string_view text, std::size_t& place);
void appendCharacter(std::string& text, char32_t character);

// One element for each character.
std::u32string charactersOf(std::string_view text);
std::string textOf(std::u32string_view characters);

// False for blanks, controls, joiners and selectors, and for marks that only change the character before them.
bool hasInk(char32_t character);
