/*
 * Loads pictures, descriptions, data and sound from a folder of the test's own and checks what the
 * asset store keeps of them. A load only queues its files. Each frame advances the clock and
 * delivers finished work, which is when the callbacks run. Error lines are caught from the trace,
 * so a test can tell that a bad file was reported and not just skipped. The last test feeds
 * damaged descriptions straight to the atlas reader.
 */
#include "engine/assets/AssetStore.h"

#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Bitmap.h"
#include "engine/files/Files.h"
#include "tests/support/TestFolder.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

// Meant for a picture of 64 by 32. "beyond" would reach from 60 to 70 and so past its right edge,
// while the other two fit.
constexpr std::string_view kDescription = R"(<TextureAtlas>
    <SubTexture name="title" x="0" y="0" width="30" height="20"/>
    <SubTexture name="icon/卡 1" x="30" y="0" width="10" height="10" frameX="-3" frameY="-2" frameWidth="40"
                frameHeight="30" pivotX="5" pivotY="6"/>
    <SubTexture name="beyond" x="60" y="0" width="10" height="10"/>
</TextureAtlas>)";

std::string png(int width, int height) {
    return encodePng({width, height, 0, std::vector<std::uint8_t>(4 * width * height, 255)});
}

struct AssetStoreTest : testing::Test {
    // Members are destroyed from the last to the first, so the store goes before the run it works
    // in, and the folder goes last.
    TestFolder folder;
    engine::Run run;
    Files& files = Files::instance();
    Ref<AssetStore> store = make<AssetStore>("local");
    std::vector<std::string> errors;

    AssetStoreTest() {
        files.setFolders(folder / "stored", folder / "shipped", folder / "user");
        // The tests below count on this when they allow a load just one or two frames to finish.
        WorkQueue::instance().setWaits(true);
        setTraceSink([this](std::string_view line, bool isError) {
            if (isError)
                errors.emplace_back(line);
        });
    }
    // The sink holds a pointer to this fixture and must be gone before the list of errors is.
    ~AssetStoreTest() override { setTraceSink({}); }

    void write(std::string_view path, std::string_view bytes) { ASSERT_TRUE(files.write(path, bytes)); }
    void frame() {
        Time::instance().advance(1.0 / 60);
        WorkQueue::instance().deliver();
    }
    void load(std::vector<AssetStore::File> wanted) {
        bool isDone = false;
        store->load(std::move(wanted), [&] { isDone = true; });
        // The limit makes a load that never completes fail the test and not hang it.
        for (int i = 0; i < 100 && !isDone; ++i)
            frame();
        EXPECT_TRUE(isDone);
    }
};

TEST_F(AssetStoreTest, CompletesInsideTheCallOnlyWhenThereIsNothingToRead) {
    std::vector<double> shares;
    int done = 0;
    store->load(
        {}, [&] { ++done; }, [&](double share) { shares.push_back(share); });
    EXPECT_EQ(done, 1);
    EXPECT_THAT(shares, ElementsAre(1));

    store->load({{"missing.png"}}, [&] { ++done; });
    // Even a file that does not exist is reported in a later frame, so a caller with something to
    // read can rely on the callback coming after the call has returned.
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(store->isLoading());
    frame();
    EXPECT_EQ(done, 2);
    EXPECT_FALSE(store->isLoading());
}

TEST_F(AssetStoreTest, SkipsWhatIsMissingOrDamagedAndEndsAtExactlyOne) {
    write("a.json", R"({"gold": 5})");
    write("cut.png", png(8, 8).substr(0, 40));
    write("cut.json", R"({"gold": )");
    write("cut.mp3", "ID3");
    write("map.dat", "bytes");
    std::vector<double> shares;
    int done = 0;
    store->load(
        {{"a.json", "texture/a.json"}, {"cut.png"}, {"cut.json"}, {"cut.mp3"}, {"none.xml"}, {"map.dat"}},
        [&] { ++done; }, [&](double share) { shares.push_back(share); });
    frame();
    frame();
    EXPECT_EQ(done, 1);
    // Six files give six shares. The four bad ones count as well, or the progress would never
    // reach 1.
    ASSERT_EQ(shares.size(), 6u);
    EXPECT_TRUE(std::is_sorted(shares.begin(), shares.end()));
    EXPECT_EQ(shares.back(), 1);
    // The second string of an entry is the name it is kept under. Without one the name comes from
    // the path: "map.dat" is found as "map".
    EXPECT_TRUE(store->json("texture/a.json").isObject());
    EXPECT_EQ(*store->bytes("map"), "bytes");
    EXPECT_THAT(errors, ElementsAre(HasSubstr("cut.png"), HasSubstr("cut.json"), HasSubstr("cut.mp3"),
                                    HasSubstr("none.xml")));
}

TEST_F(AssetStoreTest, APictureWithItsDescriptionIsAnAtlas) {
    write("texture/bag/bag.atf", png(64, 32)); // Told by its bytes.
    write("texture/bag/bag.xml", kDescription);
    load({{"texture/bag/bag.atf"}, {"texture/bag/bag.xml"}});
    Ref<Atlas> atlas = store->atlas("bag");
    ASSERT_TRUE(atlas);
    EXPECT_THAT(atlas->names(), ElementsAre("icon/卡 1", "title"));
    Ref<Texture> icon = store->texture("icon/卡 1");
    ASSERT_TRUE(icon);
    // The size is that of the frame, 40 by 30, and not of the 10 by 10 region cut from the
    // picture.
    EXPECT_EQ(icon->width(), 40);
    EXPECT_EQ(icon->frame(), (Rectangle{-3, -2, 40, 30}));
    EXPECT_EQ(icon->pivot(), (Point{5, 6}));
    EXPECT_THAT(errors, ElementsAre(HasSubstr("beyond")));

    EXPECT_TRUE(store->xml("bag"));
    EXPECT_TRUE(store->picture("bag"));
    EXPECT_FALSE(store->texture("bag")); // Else an atlas "title" would hide the region "title".

    // A picture of its own goes before a region of the same name. When it is removed, the region
    // with its width of 30 comes to light again.
    write("title.png", png(7, 7));
    load({{"title.png"}});
    EXPECT_EQ(store->texture("title")->width(), 7);
    store->remove("title");
    EXPECT_EQ(store->texture("title")->width(), 30);
    store->remove("bag");
    EXPECT_FALSE(store->texture("title"));
    // Whoever still holds a texture can go on using it after its atlas has left the store.
    EXPECT_EQ(icon->width(), 40);
}

TEST_F(AssetStoreTest, TheSecondHalfOfAnAtlasMayComeLater) {
    write("bag.xml", kDescription);
    // The picture is not there yet. The store keeps the description, and the later load of the
    // picture alone completes the pair.
    load({{"bag.png"}, {"bag.xml"}});
    EXPECT_FALSE(store->atlas("bag"));
    write("bag.png", png(64, 32));
    load({{"bag.png"}});
    EXPECT_TRUE(store->texture("title"));
}

TEST_F(AssetStoreTest, PurgeSilencesWhatIsOnItsWayAndTheNextLoadStartsAnew) {
    write("a.png", png(4, 4));
    write("b.png", png(4, 4));
    int done = 0;
    auto count = [&] { ++done; };
    // The purge comes from inside a progress callback, in the middle of a delivery. It must
    // silence the rest of its own load and also the second load, which was queued before any frame
    // had run.
    store->load({{"a.png"}, {"b.png"}}, count, [&](double) { store->purge(); });
    store->load({{"b.png"}}, count);
    frame();
    frame();
    EXPECT_EQ(done, 0);
    EXPECT_FALSE(store->isLoading());
    EXPECT_FALSE(store->picture("b"));
    load({{"a.png"}});
    EXPECT_TRUE(store->picture("a"));

    store->load({{"a.png"}}, count);
    // Work is still on its way when the store dies. Its callback must not run any more.
    store = nullptr;
    frame();
    EXPECT_EQ(done, 0);
}

TEST_F(AssetStoreTest, ADamagedDescriptionNeverBreaksAnAtlas) {
    Ref<Texture> picture = Texture::fromBitmap({64, 32, 0, std::vector<std::uint8_t>(4 * 64 * 32)});
    // A fixed seed, so that each run damages the same bytes and a failure can be repeated.
    Random random(7);
    for (int i = 0; i < 3000; ++i) {
        // Odd rounds keep the whole text, even ones cut it at a random length. Then up to three
        // bytes are overwritten, and a text cut down to nothing is left as it is.
        std::string text(kDescription.substr(
            0, i % 2 ? kDescription.size() : random.integer(0, int(kDescription.size()))));
        for (int damage = 0; damage < 3 && !text.empty(); ++damage)
            text[random.integer(0, int(text.size()))] = static_cast<char>(random.integer(0, 256));
        Result<Xml> xml = parseXml(text, "bag.xml");
        // Most of the interest lies in texts that still parse. A refused atlas is fine too, as
        // long as its reason names the file.
        if (!xml)
            continue;
        Result<Ref<Atlas>> atlas = Atlas::read(*xml, picture, "bag.xml");
        if (!atlas) {
            EXPECT_THAT(atlas.reason(), HasSubstr("bag.xml"));
            continue;
        }
        for (const Ref<Texture>& part : (*atlas)->textures("")) {
            Rectangle region = part->regionRect();
            // Every region that was let through must lie inside the 64 by 32 picture. A NaN would
            // fail here as well, since no comparison with it is true.
            EXPECT_TRUE(region.x >= 0 && region.y >= 0 && region.right() <= 64 && region.bottom() <= 32)
                << text;
        }
    }
}

} // namespace
