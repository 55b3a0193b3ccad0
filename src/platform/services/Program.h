#pragma once

#include <sys/types.h>

#include <string>

// Starts another program beside this one, with one argument and without a word on the terminal. Gives its process,
// which whoever started it has to wait for, or 0 when there is no such program.
pid_t startProgram(std::string program, std::string argument);
