#include <libsecret/secret.h>

#include <cstdlib>

#include "platform/data/SecretPlaces.h"

namespace {

constexpr const char* FOLDER = "folder";
constexpr const char* LABEL = "ロメカ";

const SecretSchema& schema() {
    static const SecretSchema schema{"velmoran", SECRET_SCHEMA_NONE, {{FOLDER, SECRET_SCHEMA_ATTRIBUTE_STRING}}};
    return schema;
}

// Without a session of the desktop there is no keyring, and asking for one would start programs.
bool hasDesktop() {
    return std::getenv("DBUS_SESSION_BUS_ADDRESS") != nullptr;
}

GCancellable* cancellable(const std::shared_ptr<void>& pointer) {
    return static_cast<GCancellable*>(pointer.get());
}

}  // namespace

Keyring::Keyring(const std::filesystem::path& folder)
    : _folder(folder.string()), _cancellable(g_cancellable_new(), g_object_unref) {}

std::optional<std::string> Keyring::read() {
    if (!hasDesktop()) return std::nullopt;
    std::optional<std::string> text;
    GList* const found = secret_password_search_sync(&schema(), SECRET_SEARCH_LOAD_SECRETS, cancellable(_cancellable),
                                                     nullptr, FOLDER, _folder.c_str(), nullptr);
    if (found) {
        SecretValue* const value = secret_retrievable_retrieve_secret_sync(static_cast<SecretRetrievable*>(found->data),
                                                                           cancellable(_cancellable), nullptr);
        if (value && secret_value_get_text(value)) text = secret_value_get_text(value);
        if (value) secret_value_unref(value);
    }
    g_list_free_full(found, g_object_unref);
    return text;
}

bool Keyring::write(const std::string& text) {
    return hasDesktop() &&
           secret_password_store_sync(&schema(), SECRET_COLLECTION_DEFAULT, LABEL, text.c_str(),
                                      cancellable(_cancellable), nullptr, FOLDER, _folder.c_str(), nullptr);
}

void Keyring::giveUp() {
    g_cancellable_cancel(cancellable(_cancellable));
}
