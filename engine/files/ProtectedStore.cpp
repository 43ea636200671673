/*
 * Keeps a table of secrets in memory and writes the whole of it, encrypted, when one changes. get,
 * set and remove load first, which reads the disk once at most; changes then go through save,
 * which makes a key when there is none of the right size. A file that exists but can't be read
 * stops saving for the rest of the run, so that it isn't overwritten.
 */
#include "engine/files/ProtectedStore.h"

#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/files/Cipher.h"
#include "engine/files/Files.h"

namespace engine {

namespace {
constexpr std::string_view kSecretsFile = "datas/secrets.bin";
constexpr std::string_view kKeyFile = ".qel-secrets.key";
} // namespace

ProtectedStore& ProtectedStore::instance() {
    return service<ProtectedStore>();
}

std::optional<std::string> ProtectedStore::get(std::string_view key) {
    load();
    if (!m_secrets.has(key))
        return {};
    return m_secrets[key].toText();
}

bool ProtectedStore::set(std::string_view key, std::string_view secret) {
    load();
    m_secrets.set(key, secret);
    return save();
}

bool ProtectedStore::remove(std::string_view key) {
    load();
    if (!m_secrets.has(key))
        return true;
    m_secrets.remove(key);
    return save();
}

void ProtectedStore::load() {
    if (m_isLoaded)
        return;
    // Set before anything is read, so that a failed load isn't tried again.
    m_isLoaded = true;
    m_secrets = Value::object();
    Files& files = Files::instance();
    auto read = [&](std::string_view file, Files::Place place) {
        Result<std::string> bytes = files.readNow(file, place);
        // A file that isn't there is normal on a first run; only one that exists and fails to read
        // blocks saving.
        if (!bytes && files.exists(file, place)) {
            traceError("The protected store cannot be read, and is left alone: " + bytes.reason());
            m_isUnread = true;
        }
        return bytes;
    };
    if (Result<std::string> key = read(kKeyFile, Files::Place::User))
        m_key = *key;
    Result<std::string> locked = read(kSecretsFile, Files::Place::Stored);
    if (!locked || m_isUnread)
        return;
    std::optional<std::string> text = cipher::unlock(*locked, m_key);
    Result<Value> secrets = parseJson(text.value_or(""), kSecretsFile);
    if (secrets && secrets->isObject())
        m_secrets = *secrets;
    else
        traceError("The protected store does not open with this user's key; it starts empty");
}

bool ProtectedStore::save() {
    if (m_isUnread)
        return false;
    Files& files = Files::instance();
    // The key reaches the disk before anything is locked with it. If that write fails, the key is
    // cleared, so the next save makes a new one instead of locking secrets with a key that is
    // stored nowhere.
    if (m_key.size() != cipher::kKeySize) {
        m_key = cipher::randomBytes(cipher::kKeySize);
        if (!files.writePrivate(kKeyFile, m_key, Files::Place::User)) {
            m_key.clear();
            return false;
        }
    }
    return files.writePrivate(kSecretsFile, cipher::lock(writeJson(m_secrets), m_key));
}

} // namespace engine
