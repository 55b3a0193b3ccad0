/*
 * Keeps named secrets in one map and moves them between an encrypted file and the keyring. The
 * constructor loads the file, then a worker merges in what the keyring holds and waits for
 * changes. A put goes to the file at once and wakes the worker, which hands the whole list to the
 * keyring and then deletes the file. One lock guards the map and the flags.
 */
#include "platform/data/ProtectedStore.h"

#include <chrono>

#include "platform/data/Files.h"
#include "platform/data/Json.h"

namespace {

constexpr std::chrono::seconds PATIENCE_AT_THE_END{2};  // with a keyring that asks the player something

std::string textOf(const std::map<std::string, std::string, std::less<>>& secrets) {
    Json all = Json::object();
    for (const auto& [name, secret] : secrets) all.set(name, secret);
    return all.write();
}

}  // namespace

ProtectedStore& ProtectedStore::instance() {
    const auto& folder = Files::player().folder();
    static ProtectedStore store(folder, openKeyring(folder));
    return store;
}

ProtectedStore::ProtectedStore(std::filesystem::path folder, std::unique_ptr<Keyring> keyring)
    : _keyring(std::move(keyring)), _file(std::move(folder)) {
    _hasNews = add(_file.read());
    if (!_keyring) return;
    _isReading = true;
    _isComplete = false;
    _worker = std::async(std::launch::async, [this] { followKeyring(); });
}

ProtectedStore::~ProtectedStore() {
    if (!_keyring) return;
    if (isReading()) _keyring->giveUp();
    {
        const std::lock_guard guard(_lock);
        _isEnding = true;
    }
    _changed.notify_all();
    // News that is left gets this long to be written. Then giveUp() has to end a blocked call,
    // since the future of std::async waits for its thread when it is destroyed.
    _worker.wait_for(PATIENCE_AT_THE_END);
    _keyring->giveUp();
}

bool ProtectedStore::isReading() const {
    const std::lock_guard guard(_lock);
    return _isReading;
}

std::string ProtectedStore::get(std::string_view name) const {
    const std::lock_guard guard(_lock);
    const auto secret = _secrets.find(name);
    return secret == _secrets.end() ? std::string() : secret->second;
}

bool ProtectedStore::mayComeBack(std::string_view name) const {
    const std::lock_guard guard(_lock);
    // A removed name is still in the map, with an empty secret, so the keyring can't bring it
    // back.
    return !_isComplete && !_secrets.contains(name);
}

void ProtectedStore::put(std::string_view name, std::string_view secret) {
    {
        const std::lock_guard guard(_lock);
        const auto old = _secrets.find(name);
        if (old != _secrets.end() && old->second == secret) return;
        _secrets.insert_or_assign(std::string(name), std::string(secret));
        _file.write(textOf(_secrets));
        _hasNews = true;
    }
    _changed.notify_all();
}

// What is known already is newer.
bool ProtectedStore::add(const std::optional<std::string>& text) {
    const std::optional<Json> all = text ? Json::parse(*text) : std::nullopt;
    if (!all) return false;
    for (const auto& [name, secret] : all->members()) _secrets.emplace(name, secret.toText());
    return true;
}

// A keyring that couldn't be read is left alone, since writing replaces all that it holds.
void ProtectedStore::followKeyring() {
    const std::optional<std::string> held = _keyring->read();
    std::unique_lock guard(_lock);
    _isComplete = add(held);
    _isReading = false;
    while (_isComplete) {
        _changed.wait(guard, [this] { return _hasNews || _isEnding; });
        // News goes out before the end is looked at, so a last put is still written.
        if (!_hasNews) return;
        _hasNews = false;
        const std::string text = textOf(_secrets);
        // get() and put() must not wait for the keyring.
        guard.unlock();
        const bool isTaken = _keyring->write(text);
        guard.lock();
        // A put during the write has left newer secrets in the file, which then stays for the next
        // round.
        if (isTaken && !_hasNews) _file.remove();
    }
}
