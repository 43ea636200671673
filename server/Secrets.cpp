/*
 * Makes random keys, and turns secrets into text that can be kept in their place. Passwords get a
 * salted, slow hash, other keys a single SHA-256. The shape of the kept value, object or plain
 * text, tells `isSecretOf` which of the two to repeat.
 */
#include "server/Secrets.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace server {

namespace {

constexpr int kKeyBytes = 16;
constexpr int kHashBytes = 32;
// Seals don't record this number: after a change, passwords sealed before no longer match.
constexpr int kRounds = 20'000;

// The high half of a byte comes first: 175 gives 10 and 15, so "af".
std::string hex(const unsigned char* bytes, int count) {
    std::string text;
    for (int i = 0; i < count; ++i) {
        text += "0123456789abcdef"[bytes[i] / 16];
        text += "0123456789abcdef"[bytes[i] % 16];
    }
    return text;
}

std::string hashOf(std::string_view secret, std::string_view salt) {
    unsigned char hash[kHashBytes];
    if (PKCS5_PBKDF2_HMAC(secret.data(), static_cast<int>(secret.size()),
                          reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                          kRounds, EVP_sha256(), kHashBytes, hash) != 1)
        throw std::runtime_error("a secret cannot be hashed");
    return hex(hash, kHashBytes);
}

} // namespace

std::string randomKey() {
    unsigned char bytes[kKeyBytes];
    if (RAND_bytes(bytes, kKeyBytes) != 1)
        throw std::runtime_error("no random numbers");
    return hex(bytes, kKeyBytes);
}

Value sealed(std::string_view password) {
    // The salt goes into the hash as its hex text, just as it is kept.
    const std::string salt = randomKey();
    return Value::object({{"salt", salt}, {"hash", hashOf(password, salt)}});
}

std::string fingerprint(std::string_view key) {
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    if (EVP_Digest(key.data(), key.size(), hash, &size, EVP_sha256(), nullptr) != 1)
        throw std::runtime_error("a key cannot be hashed");
    return hex(hash, static_cast<int>(size));
}

bool isSecretOf(const Value& seal, std::string_view secret) {
    const std::string kept = (seal.isText() ? seal : seal["hash"]).toText();
    const std::string given = seal.isText() ? fingerprint(secret) : hashOf(secret, seal["salt"].toText());
    // CRYPTO_memcmp takes equally long wherever the texts differ, but it reads the same length
    // from both, so the sizes are compared first.
    return kept.size() == given.size() && CRYPTO_memcmp(kept.data(), given.data(), kept.size()) == 0;
}

} // namespace server
