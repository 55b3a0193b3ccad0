#pragma once

#include <string_view>
#include <vector>

#include "net/AESCrypter.h"
#include "server/Fault.h"
#include "server/ServerAnswer.h"

// What a test makes the server do wrong at the moment.
class Faults {
public:
    explicit Faults(const AESCrypter& crypter) : _crypter(crypter) {}

    void add(Fault fault) { _all.push_back(std::move(fault)); }
    void clear() { _all.clear(); }

    // The one that concerns a path, with or without the folder of the game's paths; it is used up by this.
    const Fault* take(std::string_view path, std::string_view gamePath);

    ServerAnswer spoil(ServerAnswer answer, const Fault& fault) const;

private:
    const AESCrypter& _crypter;
    std::vector<Fault> _all;
};
