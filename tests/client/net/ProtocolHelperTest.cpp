/*
 * Checks the text form in which ProtocolHelper packs a value: its JSON in Base64, with the first
 * five characters moved to the end.
 */
#include "client/net/ProtocolHelper.h"

#include "tests/support/ClientTest.h"

namespace client {

namespace {

using ProtocolHelperTest = ClientTest;

TEST_F(ProtocolHelperTest, TurnsATextAndBack) {
    EXPECT_EQ(ProtocolHelper::EncodeTurned(Value::object({{"a", 1}})), "joxfQ==eyJhI"); // Of "eyJhIjoxfQ==".
    // "7" becomes "Nw==", which is shorter than the five characters that are moved, and has to
    // survive the way back all the same.
    for (const char* json : {"null", "7", R"("岛")", R"([1,"x",{"k":2}])"}) {
        const std::string turned = ProtocolHelper::EncodeTurned(ProtocolHelper::Decode(json));
        EXPECT_EQ(ProtocolHelper::Encode(ProtocolHelper::DecodeTurned(turned)), json);
    }
    // Nothing at all, a length that is no multiple of four, and characters outside the Base64
    // alphabet all give null.
    for (const char* broken : {"", "abc", "????"})
        EXPECT_TRUE(ProtocolHelper::DecodeTurned(broken).isNull()) << broken;
}

} // namespace

} // namespace client
