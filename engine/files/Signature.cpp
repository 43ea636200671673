/*
 * Checks an Ed25519 signature with OpenSSL: reads the PEM key, decodes the base64 signature, then
 * verifies all bytes in one call. Each step that fails returns its own reason, and Verified comes
 * only after the last one. The OpenSSL objects sit in unique_ptrs, so the early returns free them.
 */
#include "engine/files/Signature.h"

#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/pem.h>

#include <memory>

#include "engine/base/Base64.h"
#include "engine/base/Text.h"

namespace engine {

namespace {

constexpr std::size_t kSignatureSize = 64;

// Makes a deleter type out of a C function, so that the unique_ptr needn't store a function
// pointer.
template <auto free>
struct Free {
    void operator()(auto* object) const { free(object); }
};

// An empty result means failure, for bad base64 as for a wrong length.
std::string decodeSignature(std::string_view text) {
    const Result<std::string> bytes = fromBase64(trim(text));
    return bytes && bytes->size() == kSignatureSize ? *bytes : std::string();
}

} // namespace

Result<Verified> verifySignature(std::string_view bytes, std::string_view signature,
                                 std::string_view publicKey) {
    if (trim(publicKey).empty())
        return Failure{"no public key is set"};
    std::unique_ptr<BIO, Free<BIO_free>> input(
        BIO_new_mem_buf(publicKey.data(), static_cast<int>(publicKey.size())));
    std::unique_ptr<EVP_PKEY, Free<EVP_PKEY_free>> key(
        PEM_read_bio_PUBKEY(input.get(), nullptr, nullptr, nullptr));
    // A failed PEM read leaves entries in this thread's error queue, where later OpenSSL calls
    // would find them.
    ERR_clear_error();
    if (!key || EVP_PKEY_get_base_id(key.get()) != EVP_PKEY_ED25519)
        return Failure{"the public key is no Ed25519 key in PEM form"};
    std::string expected = decodeSignature(signature);
    if (expected.empty())
        return Failure{"the signature cannot be read"};
    std::unique_ptr<EVP_MD_CTX, Free<EVP_MD_CTX_free>> check(EVP_MD_CTX_new());
    auto data = [](std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); };
    // No digest is named, because Ed25519 does its own hashing. It also takes the message only as
    // a whole, so there is no update step.
    bool isValid =
        EVP_DigestVerifyInit(check.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
        EVP_DigestVerify(check.get(), data(expected), expected.size(), data(bytes), bytes.size()) == 1;
    ERR_clear_error();
    if (!isValid)
        return Failure{"the signature does not belong to these bytes"};
    return Verified{};
}

} // namespace engine
