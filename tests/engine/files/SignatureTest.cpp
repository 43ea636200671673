/*
 * Checks signatures against bytes and public keys: one good combination, then others that each
 * have a single part wrong, and last a key and signature in the form that OpenSSL writes.
 * TestSigner makes a new pair of keys for each object, so a stranger's signature is well formed
 * but does not fit.
 */
#include "engine/files/Signature.h"

#include <gtest/gtest.h>

#include "tests/support/TestSigner.h"

namespace {

using namespace engine;

TEST(Signature, AcceptsOnlyTheVeryBytesThatWereSigned) {
    TestSigner maker;
    TestSigner stranger;
    std::string bytes(100'000, 'x');
    std::string signature = maker.sign(bytes);
    // A line break after the signature is allowed, as a text file would have one.
    EXPECT_TRUE(verifySignature(bytes, signature + "\n", maker.publicKey()));

    struct Case {
        std::string bytes, signature, key;
    };
    std::string changed = bytes;
    // A single bit in the middle of 100,000 bytes.
    changed[50'000] ^= 1;
    for (const Case& c :
         {Case{changed, signature, maker.publicKey()}, Case{bytes, stranger.sign(bytes), maker.publicKey()},
          Case{bytes, signature, stranger.publicKey()}, Case{bytes, signature, ""},
          Case{bytes, signature, "no key"}, Case{bytes, "", maker.publicKey()},
          Case{bytes, signature.substr(1), maker.publicKey()},
          Case{bytes, std::string(88, '='), maker.publicKey()}}) {
        Result<Verified> result = verifySignature(c.bytes, c.signature, c.key);
        EXPECT_FALSE(result);
        // Each refusal has to say why.
        EXPECT_NE(result.reason(), "");
    }
}

// From OpenSSL's command line, as the maker of an update would use it.
TEST(Signature, ReadsWhatOtherToolsWrite) {
    constexpr std::string_view kKey =
        "-----BEGIN PUBLIC KEY-----\nMCowBQYDK2VwAyEA320Dv9AN6lGFEXCmU1XRKM9hRImZNZLZhwUWKJXaVnI=\n-----END "
        "PUBLIC KEY-----\n";
    EXPECT_TRUE(verifySignature(
        "module",
        "GCsG9dg0E0wwycNJyjkR3CihVfmMpA5f8PC01HRVwoUHVYbYMRWSTs6qE3UtReZtRwMLYqjwahPb1c5H23HoAw==", kKey));
}

} // namespace
