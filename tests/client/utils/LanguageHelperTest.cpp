/*
 * Checks how a table of texts is parsed, how the server's table is laid over the shipped one, and
 * how placeholders are filled. A lookup tries the stored table, then the shipped one, and in the
 * end gives back the key itself. An empty text counts as absent on this path.
 */
#include "client/utils/LanguageHelper.h"

#include "client/utils/StringUtil.h"
#include "tests/support/ClientTest.h"

namespace client {

using LanguageHelperTest = ClientTest;

TEST_F(LanguageHelperTest, ReadsEveryFormOfAnEntry) {
    // Only \r\n ends a line, so the bare \n stays inside the text of LF. The first = splits key
    // from text, and blanks on both sides are kept. The second TIPS replaces the first, and <br>
    // becomes a line break in lower case only.
    ship("language",
         "\xEF\xBB\xBFTIPS=提示\r\nA=b=c\r\nEMPTY=\r\nno entry\r\n\r\n KEY = text "
         "\r\nLINES=a<br>b<BR>c\\rd\r\n"
         "LF=one\nTWO=two\r\nTIPS=小提示\r\nERR_9009=背包满了\r\nERR_-10={0}/{1}\r\nNEEDS=要{0}版");
    EXPECT_EQ(LanguageHelper::T("TIPS"), "TIPS");
    LanguageHelper::instance().LoadFile();
    pass(0.1);
    struct Case {
        std::string_view key;
        std::string_view text;
    };
    for (const Case& c :
         {Case{"TIPS", "小提示"}, Case{"A", "b=c"}, Case{"EMPTY", "EMPTY"}, Case{"no entry", "no entry"},
          Case{" KEY ", " text "}, Case{"LINES", "a\nb<BR>c\rd"}, Case{"LF", "one\nTWO=two"},
          Case{"TWO", "TWO"}, Case{"", ""}}) {
        EXPECT_EQ(LanguageHelper::T(c.key), c.text);
    }
    EXPECT_EQ(LanguageHelper::GetError(9009), "背包满了");
    EXPECT_EQ(LanguageHelper::GetError("77"), "ERR_77");
    EXPECT_EQ(LanguageHelper::GetError("-10", Value::list({"a", 2})), "a/2");
    // A text without a placeholder gets the value appended.
    EXPECT_EQ(LanguageHelper::withValue("TIPS", "1.2"), "小提示1.2");
    EXPECT_EQ(LanguageHelper::withValue("NEEDS", "1.2"), "要1.2版");
}

TEST_F(LanguageHelperTest, TakesWhatAServersTableLacksFromTheShippedOne) {
    ship("language", "A=shipped\r\nB=shipped\r\nC=shipped\r\nD=shipped");
    store("language", "A=stored\r\nB=stored");
    LanguageHelper::instance().LoadFile();
    pass(0.1);
    const auto read = [] {
        std::string texts;
        for (const char* key : {"A", "B", "C", "D", "E"})
            texts += LanguageHelper::T(key) + ' ';
        return texts;
    };
    EXPECT_EQ(read(), "stored stored shipped shipped E ");
    // The new table replaces the stored one as a whole: B falls back to the shipped text, and so
    // does C, whose new text is empty.
    LanguageHelper::instance().onLoadComplete("A=new\r\nC=\r\nD=new");
    EXPECT_EQ(read(), "new shipped shipped new E ");
}

TEST_F(LanguageHelperTest, FillsPlaceholdersInOnePass) {
    struct Case {
        std::string_view text;
        Value args;
        std::string_view filled;
    };
    // Text that was filled in is not scanned again, so the {1} of the third case stays. An index
    // past the list gives "undefined".
    for (const Case& c :
         {Case{"a{0}b{0}", Value::list({5}), "a5b5"}, Case{"x{1}", Value::list({5}), "xundefined"},
          Case{"{0}{1}", Value::list({"{1}", 2.5}), "{1}2.5"},
          Case{"{}{a}{12{0}", Value::list({8.0}), "{}{a}{128"}, Case{"{", {}, "{"}}) {
        EXPECT_EQ(StringUtil::Format(c.text, c.args), c.filled);
    }
    EXPECT_EQ(LanguageHelper::T2("", 1, 2), "LangWrong:1,2");
    // Here rjust puts the zeros after the text and ljust before it; a text longer than the width
    // is not cut.
    EXPECT_EQ(StringUtil::rjust("9", 8), "90000000");
    EXPECT_EQ(StringUtil::rjust("123", 2), "123");
    EXPECT_EQ(StringUtil::ljust("9"), "09");
}

} // namespace client
