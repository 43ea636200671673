/*
 * Encrypts and authenticates short byte strings with OpenSSL. A locked string is the 12-byte
 * nonce, the 16-byte tag and then the hidden text, which is as long as the plain one; unlock cuts
 * it at the same places. Failure to lock throws, while failure to unlock gives an empty optional.
 */
#include "engine/files/Cipher.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <cassert>
#include <memory>
#include <stdexcept>

namespace engine::cipher {

namespace {

// What is locked begins with a number used once and the tag that proves it.
constexpr std::size_t kNonceSize = 12;
constexpr std::size_t kTagSize = 16;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

unsigned char* bytesOf(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

const unsigned char* bytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

} // namespace

std::string randomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(bytesOf(bytes), static_cast<int>(count)) != 1)
        throw std::runtime_error("the system gives no random numbers");
    return bytes;
}

// The key must have exactly kKeySize bytes, since OpenSSL gets only a pointer to it. Each call
// draws a new nonce: with GCM, using one twice under the same key would break both secrecy and
// proof.
std::string lock(std::string_view text, std::string_view key) {
    assert(key.size() == kKeySize);
    std::string nonce = randomBytes(kNonceSize);
    std::string tag(kTagSize, '\0');
    std::string hidden(text.size(), '\0');
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int size = 0;
    // The order matters: the tag exists only after the final step. No nonce length is set, as 12
    // bytes is the default for GCM.
    bool isLocked =
        EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(nonce)) == 1 &&
        EVP_EncryptUpdate(context.get(), bytesOf(hidden), &size, bytesOf(text),
                          static_cast<int>(text.size())) == 1 &&
        EVP_EncryptFinal_ex(context.get(), bytesOf(hidden) + size, &size) == 1 &&
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, kTagSize, tag.data()) == 1;
    if (!isLocked)
        throw std::runtime_error("the encryption failed");
    return nonce + tag + hidden;
}

std::optional<std::string> unlock(std::string_view locked, std::string_view key) {
    // An empty text locks to exactly 28 bytes, so anything shorter can't have come from lock.
    if (key.size() != kKeySize || locked.size() < kNonceSize + kTagSize)
        return {};
    // A copy, because OpenSSL takes the tag through a pointer that isn't const.
    std::string tag(locked.substr(kNonceSize, kTagSize));
    std::string_view hidden = locked.substr(kNonceSize + kTagSize);
    std::string text(hidden.size(), '\0');
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int size = 0;
    // The nonce is read from the start of `locked`. The update already fills `text` before
    // anything is proved; only the final step compares the tag, so the text may leave here only
    // when that has succeeded.
    bool isOpen =
        EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(locked)) == 1 &&
        EVP_DecryptUpdate(context.get(), bytesOf(text), &size, bytesOf(hidden),
                          static_cast<int>(hidden.size())) == 1 &&
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, kTagSize, tag.data()) == 1 &&
        EVP_DecryptFinal_ex(context.get(), bytesOf(text) + size, &size) == 1;
    if (!isOpen)
        return {};
    return text;
}

} // namespace engine::cipher
