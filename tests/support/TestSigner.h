#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// Signs files as their maker does, with a fresh Ed25519 key.
class TestSigner {
public:
    TestSigner();
    ~TestSigner();

    std::string publicKey() const;                  // PEM, as in the settings.
    std::string sign(std::string_view bytes) const; // Base64, as in a ".sig" file.

private:
    struct Key;
    std::unique_ptr<Key> m_key;
};

} // namespace engine
