/*
 * Makes an Ed25519 key pair per object and gives out its public half and signatures as text.
 */
#include "tests/support/TestSigner.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

namespace engine {

struct TestSigner::Key {
    EVP_PKEY* pair = EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519");
    ~Key() { EVP_PKEY_free(pair); }
};

TestSigner::TestSigner() : m_key(std::make_unique<Key>()) {}
// Defined here, where Key is complete, because unique_ptr needs that to delete it.
TestSigner::~TestSigner() = default;

std::string TestSigner::publicKey() const {
    BIO* output = BIO_new(BIO_s_mem());
    PEM_write_bio_PUBKEY(output, m_key->pair);
    char* text = nullptr;
    long size = BIO_get_mem_data(output, &text);
    // Copied before BIO_free, since `text` points into the memory of the BIO.
    std::string pem(text, size);
    BIO_free(output);
    return pem;
}

std::string TestSigner::sign(std::string_view bytes) const {
    unsigned char signature[64];
    std::size_t size = sizeof signature;
    EVP_MD_CTX* context = EVP_MD_CTX_new();
    // No digest is named, because Ed25519 does its own hashing.
    EVP_DigestSignInit(context, nullptr, nullptr, nullptr, m_key->pair);
    EVP_DigestSign(context, signature, &size, reinterpret_cast<const unsigned char*>(bytes.data()),
                   bytes.size());
    EVP_MD_CTX_free(context);
    // 64 bytes make 22 groups of four characters, which is 88, and EVP_EncodeBlock adds a zero
    // byte.
    unsigned char text[89];
    return std::string(text, text + EVP_EncodeBlock(text, signature, static_cast<int>(size)));
}

} // namespace engine
