/*
 * Hashes bytes with OpenSSL's MD5 and spells the digest as hex text.
 */
#include "engine/base/Digest.h"

#include <openssl/evp.h>

#include <cassert>

namespace engine {

std::string md5(std::string_view bytes) {
    constexpr std::string_view kHexDigits = "0123456789abcdef";
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    [[maybe_unused]] int isDone = EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr);
    assert(isDone);
    std::string text;
    for (unsigned i = 0; i < size; ++i) {
        // High half first: byte 0xAF becomes "af", so the 16 bytes of MD5 give 32 characters.
        text += kHexDigits[digest[i] >> 4];
        text += kHexDigits[digest[i] & 15];
    }
    return text;
}

} // namespace engine
