/*
 * Turns bytes into base64 and back with OpenSSL, each time into a buffer sized beforehand and then
 * cut to the true length.
 */
#include "engine/base/Base64.h"

#include <openssl/evp.h>

namespace engine {

std::string toBase64(std::string_view bytes) {
    // Each started group of 3 bytes takes 4 characters: 4 bytes give (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // The library adds a zero.
    const int size =
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                        reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
    text.resize(size);
    return text;
}

Result<std::string> fromBase64(std::string_view text) {
    if (text.empty())
        return std::string();
    std::string bytes(text.size() / 4 * 3, '\0');
    // A length that is no multiple of 4 fails without asking the library.
    const int size = text.size() % 4 != 0
                         ? -1
                         : EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                           reinterpret_cast<const unsigned char*>(text.data()),
                                           static_cast<int>(text.size()));
    if (size < 0)
        return Failure{"this is no base64"};
    // "TQ==" decodes to 3 bytes, of which 2 are padding, so 1 stays.
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    bytes.resize(size - padding); // The library decodes "=" as zeros.
    return bytes;
}

} // namespace engine
