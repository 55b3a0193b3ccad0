/*
 * A Keyring in memory whose answers follow a mood that another thread may change; reading and
 * writing both ask isAnswering first, and the text lies in a Held that the test must keep alive.
 */
#pragma once

#include <atomic>
#include <chrono>
#include <thread>

#include "platform/data/SecretPlaces.h"

// A keyring that answers as the test wants. What it holds outlives it.
class TestKeyring : public Keyring {
public:
    enum Mood { ANSWERS, REFUSES, IS_SILENT };
    struct Held {
        std::string text = "{}";
        std::atomic<Mood> mood = ANSWERS;
    };

    explicit TestKeyring(Held& held) : _held(held) {}

    std::optional<std::string> read() override { return isAnswering() ? std::optional(_held.text) : std::nullopt; }
    bool write(const std::string& text) override {
        if (!isAnswering()) return false;
        _held.text = text;
        return true;
    }
    void giveUp() override { _isOver = true; }

private:
    // Blocks while the mood is IS_SILENT, until another thread changes it or calls giveUp. After
    // giveUp even ANSWERS counts as a refusal.
    bool isAnswering() const {
        while (_held.mood == IS_SILENT && !_isOver) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return _held.mood == ANSWERS && !_isOver;
    }

    Held& _held;
    std::atomic<bool> _isOver = false;
};
