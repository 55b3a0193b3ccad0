/*
 * Keeps one text for each folder in the desktop's keyring, by way of libsecret. Both read and
 * write first ask isOpen() and do without the keyring when it is locked or absent. The calls
 * block, so giveUp() is there to end them from another thread: it cancels the _cancellable that
 * they share and wakes the loop in which write waits. Nothing here resets it, so a keyring that
 * was given up stays so.
 */
#include <libsecret/secret.h>

#include "platform/data/DesktopBuses.h"
#include "platform/data/SecretPlaces.h"

namespace {

constexpr const char* FOLDER = "folder";
constexpr const char* LABEL = "ロメカ";

// The folder is the only attribute, so it alone tells one entry from another.
const SecretSchema& schema() {
    static const SecretSchema schema{"velmoran", SECRET_SCHEMA_NONE, {{FOLDER, SECRET_SCHEMA_ATTRIBUTE_STRING}}};
    return schema;
}

template <class T>
using Object = std::unique_ptr<T, decltype(&g_object_unref)>;

class DesktopKeyring : public Keyring {
public:
    explicit DesktopKeyring(const std::filesystem::path& folder) : _folder(folder.string()) {}

    std::optional<std::string> read() override {
        if (!desktopBuses::leaveOutSilentOnes() || !isOpen()) return std::nullopt;
        GError* error = nullptr;
        GList* const found = secret_password_search_sync(&schema(), SECRET_SEARCH_LOAD_SECRETS, _cancellable.get(),
                                                         &error, FOLDER, _folder.c_str(), nullptr);
        std::optional<std::string> text;
        if (found) {
            text = secretOf(static_cast<SecretRetrievable*>(found->data));
        } else if (!error) {
            // No entry and no error means that the keyring answered and holds nothing yet: an
            // empty object. After an error the result is nothing, so that a caller can tell the
            // two apart.
            text = "{}";
        }
        g_clear_error(&error);
        g_list_free_full(found, g_object_unref);
        return text;
    }

    // The library's own way to wait goes on when it is cancelled, as long as the service asks the player something.
    bool write(const std::string& text) override {
        if (!isOpen()) return false;  // the library would have the player open it, or make one
        GAsyncResult* answer = nullptr;
        // The result is only lent to the callback, so it takes a reference, which g_clear_object
        // gives back below.
        const auto answered = [](GObject*, GAsyncResult* result, gpointer place) {
            *static_cast<GAsyncResult**>(place) = G_ASYNC_RESULT(g_object_ref(result));
        };
        // The callback arrives in the context that is the thread's default when the call starts.
        // It has to be _events, since only that one is run below.
        g_main_context_push_thread_default(_events.get());
        secret_password_store(&schema(), SECRET_COLLECTION_DEFAULT, LABEL, text.c_str(), _cancellable.get(), answered,
                              &answer, FOLDER, _folder.c_str(), nullptr);
        while (!answer && !g_cancellable_is_cancelled(_cancellable.get())) {
            // Sleeps until something happens; giveUp() has to wake it, or the loop might not look
            // at the cancellable again.
            g_main_context_iteration(_events.get(), TRUE);
        }
        g_main_context_pop_thread_default(_events.get());
        const bool isTaken = answer && secret_password_store_finish(answer, nullptr);
        g_clear_object(&answer);
        return isTaken;
    }

    void giveUp() override {
        // Cancelled first, so that the woken loop already sees it.
        g_cancellable_cancel(_cancellable.get());
        g_main_context_wakeup(_events.get());
    }

private:
    // Where it is locked, or not there yet, what it holds may not even be found.
    bool isOpen() const {
        // These pointers may be null; a unique_ptr then leaves its deleter uncalled.
        const Object<SecretService> service(secret_service_get_sync(SECRET_SERVICE_NONE, _cancellable.get(), nullptr),
                                            g_object_unref);
        if (!service) return false;
        const Object<SecretCollection> home(
            secret_collection_for_alias_sync(service.get(), SECRET_COLLECTION_DEFAULT, SECRET_COLLECTION_NONE,
                                             _cancellable.get(), nullptr),
            g_object_unref);
        return home && !secret_collection_get_locked(home.get());
    }

    std::optional<std::string> secretOf(SecretRetrievable* item) const {
        SecretValue* const value = secret_retrievable_retrieve_secret_sync(item, _cancellable.get(), nullptr);
        if (!value) return std::nullopt;
        const char* const text = secret_value_get_text(value);
        // The text belongs to the value, so it is copied before the value is released.
        const auto secret = text ? std::optional<std::string>(text) : std::nullopt;
        secret_value_unref(value);
        return secret;
    }

    std::string _folder;
    Object<GCancellable> _cancellable{g_cancellable_new(), g_object_unref};
    std::unique_ptr<GMainContext, decltype(&g_main_context_unref)> _events{g_main_context_new(), g_main_context_unref};
};

}  // namespace

std::unique_ptr<Keyring> Keyring::ofDesktop(const std::filesystem::path& folder) {
    return std::make_unique<DesktopKeyring>(folder);
}
