/*
 * Feeds skeleton texts to the reader and checks that faulty ones are refused with the file's name
 * and a useful reason, while a missing picture is only traced. The last test takes the example
 * from the format's description, which keeps that example readable too, and damages it at random;
 * whatever the reader accepts must then play. Tests that replace the global trace sink put the
 * empty one back before they end.
 */
#include "engine/animation/SkeletonData.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/animation/Skeleton.h"
#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "tests/engine/animation/Figures.h"
#include "tests/support/Paths.h"

namespace {

using namespace engine;
using testing::HasSubstr;

// The example of the format's own description.
std::string exampleFigure() {
    // Takes the text between the first JSON fence and the fence that closes it. The 8 is the
    // length of the opening fence with its line break, so the result starts at the first character
    // of the JSON.
    std::ifstream file(sourcePath("content/FORMATS.md"));
    const std::string text(std::istreambuf_iterator<char>(file), {});
    const std::size_t first = text.find("```json\n") + 8;
    return text.substr(first, text.find("```", first) - first);
}

TEST(SkeletonData, SaysWhatIsWrongWithWhichFile) {
    engine::Run run;
    struct Case {
        std::string_view text;
        std::string_view reason;
    };
    for (const Case& c : {
             Case{R"({})", "no armatures"},
             Case{R"({"armatures": [{"bones": [{"name": "a", "parent": "b"}, {"name": "b"}]}]})", "\"b\""},
             Case{R"({"armatures": [{"bones": [{"name": "a"}, {"name": "a"}]}]})", "two bones"},
             Case{R"({"armatures": [{"slots": [{"bone": "a"}]}]})", "\"a\""},
             Case{R"({"armatures": [{"bones": [{"name": "a", "x": "far"}]}]})", "\"x\""},
             Case{R"({"armatures": [{"animations": [{"name": "go", "seconds": 0}]}]})", "\"go\""},
             Case{R"({"armatures": [{"animations": [{"name": "go", "labels": [{"at": 2}]}]}]})",
                  "wrong time"},
         }) {
        auto data = readFigures(c.text);
        // Ends the test at the first text that is accepted, since there is no reason to read from
        // a success.
        ASSERT_FALSE(data) << c.text;
        EXPECT_THAT(data.reason(), testing::AllOf(HasSubstr("test/skeleton.json"), HasSubstr(c.reason)));
    }
}

TEST(SkeletonData, AMissingPictureIsTracedAndLeftOut) {
    engine::Run run;
    std::string traced;
    setTraceSink([&](std::string_view line, bool) { traced += line; });
    auto data = readFigures(
        R"({"armatures": [{"bones": [{"name": "a"}], "slots": [{"bone": "a", "picture": "x"}]}]})");
    // The sink refers to the local string above, so it must be gone before that string is.
    setTraceSink({});
    EXPECT_TRUE(data);
    EXPECT_THAT(traced, testing::AllOf(HasSubstr("test/skeleton.json"), HasSubstr("\"x\"")));
}

TEST(SkeletonData, DamagedTextsAreRefusedOrPlay) {
    engine::Run run;
    // Damaged names can trace a line in many of the thousand rounds; this sink swallows them.
    setTraceSink([](std::string_view, bool) {});
    const std::string whole = exampleFigure();
    // If the undamaged example were refused, refusals in the loop would prove nothing.
    ASSERT_TRUE(readFigures(whole)) << readFigures(whole).reason();
    Random random(3);
    for (int round = 0; round < 1000; ++round) {
        std::string text = whole;
        // Exchanging single letters leaves most of these texts valid JSON, but with wrong numbers and names.
        for (int i = 0; i < 1 + round % 3; ++i)
            text[random.integer(0, text.size())] = text[random.integer(0, text.size())];
        auto data = readFigures(text);
        if (!data) {
            EXPECT_THAT(data.reason(), HasSubstr("test/skeleton.json"));
            continue;
        }
        Ref<Skeleton> skeleton = Skeleton::create(*data);
        // An accepted text may still have nothing that can be played, and that is no failure.
        if (skeleton->play()) {
            skeleton->advance(0.3);
            // After an ordinary step, one of 10,000 seconds has to get through however many loops
            // and labels the damaged numbers describe.
            skeleton->advance(1e4);
        }
    }
    setTraceSink({});
}

} // namespace
