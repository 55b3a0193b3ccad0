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
    static ProtectedStore store(Files::player().folder(), _instanceUsesKeyring);
    return store;
}

ProtectedStore::ProtectedStore(std::filesystem::path folder, bool usesKeyring)
    : _keyring(folder), _file(std::move(folder)), _usesKeyring(usesKeyring), _worker([this] { work(); }) {}

ProtectedStore::~ProtectedStore() {
    {
        std::unique_lock guard(_lock);
        _isEnding = true;
        _changed.notify_all();
        if (!_changed.wait_for(guard, PATIENCE_AT_THE_END, [this] { return _isRead && _isWritten; })) _keyring.giveUp();
    }
    _worker.join();
}

std::string ProtectedStore::get(std::string_view name) const {
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _isRead; });
    const auto secret = _secrets.find(name);
    return secret == _secrets.end() ? std::string() : secret->second;
}

void ProtectedStore::put(std::string_view name, std::string_view secret) {
    change(name, secret);
}

void ProtectedStore::remove(std::string_view name) {
    change(name, {});
}

void ProtectedStore::change(std::string_view name, std::string_view secret) {
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _isRead; });
    if (secret.empty()) {
        const auto old = _secrets.find(name);
        if (old == _secrets.end()) return;
        _secrets.erase(old);
    } else {
        _secrets.insert_or_assign(std::string(name), std::string(secret));
    }
    _isWritten = false;
    _changed.notify_all();
}

void ProtectedStore::work() {
    read();
    std::unique_lock guard(_lock);
    _isRead = true;
    _changed.notify_all();
    while (true) {
        _changed.wait(guard, [this] { return !_isWritten || _isEnding; });
        if (_isWritten) return;
        const std::string text = textOf(_secrets);
        _isWritten = true;
        guard.unlock();
        write(text);
        guard.lock();
        _changed.notify_all();
    }
}

// There is a file only while the keyring has not answered, so what it says is newer.
void ProtectedStore::read() {
    std::optional<std::string> text = _file.read();
    if (!text && _usesKeyring) text = _keyring.read();
    const std::optional<Json> all = text ? Json::parse(*text) : std::nullopt;
    if (!all) return;
    for (const auto& [name, secret] : all->members()) _secrets.emplace(name, secret.toText());
}

void ProtectedStore::write(const std::string& text) {
    if (_usesKeyring && _keyring.write(text)) {
        _file.remove();
    } else {
        _file.write(text);
    }
}
