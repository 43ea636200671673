/*
 * Runs texture loading against real files and simulated frames. The fixture writes small pictures
 * under textureAndroid, asks for them through PrepareAssets and appends a mark to a string as each
 * group finishes, so the order of completion can be compared as text. Callbacks arrive while the
 * test passes frames, which is why a test waits with passUntil before it looks at the result.
 * Other tests cover the path rules for compressed pictures, fallbacks for absent files, reloading
 * after an update and the step from an id to a picture path.
 */
#include "client/managers/TextureManager.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "engine/base/Json.h"
#include "engine/files/Files.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

struct TextureManagerTest : GameTest {
    // A picture that was downloaded, of this width.
    void storePicture(const std::string& path, int width) {
        // Four bytes per pixel, all 255. The parentheses matter: they ask for 4 * width elements,
        // while braces would make a list of two values.
        engine::Bitmap bitmap{
            .width = width, .height = 1, .pixels = std::vector<std::uint8_t>(4 * width, 255)};
        // The content is PNG although the name ends in .atf; the tests need only the name to match
        // the compressed path and the width to survive.
        ASSERT_TRUE(
            engine::Files::instance().write("textureAndroid/" + path + ".atf", engine::encodePng(bitmap)));
    }
    // Loads into the local store and notes when it is there.
    void load(const std::string& path, const std::string& note) {
        // The note is copied into the callback because that may run in a later frame, after this
        // function has returned.
        TextureManager::PrepareAssets({byPath(path)}, [this, note] { order += note; });
    }
    // One mark per finished group, in the order in which the callbacks ran.
    std::string order;
};

TEST_F(TextureManagerTest, LoadsTheNewestGroupNext) {
    for (const char* name : {"a", "b", "c"})
        storePicture(name, 1);
    load("a.png", "a");
    load("b.png", "b");
    load("c.png", "c");
    // A group without assets still queues and waits its turn instead of calling back at once.
    TextureManager::PrepareAssets({}, [this] { order += "0"; });
    EXPECT_EQ(order, "");
    ASSERT_TRUE(passUntil([&] { return order.size() == 4; }));
    // Group a was already under way when the others came. After it the newest goes first: the
    // empty group, then c, then b.
    EXPECT_EQ(order, "a0cb");

    load("b.png", "!");
    EXPECT_EQ(order, "a0cb!") << "what is there already must not wait for a frame";
}

TEST_F(TextureManagerTest, AChangeOfScreenDropsAllThatIsStillToCome) {
    storePicture("a", 1);
    storePicture("b", 1);
    bool isDropped = false;
    load("a.png", "a");
    load("b.png", "b");
    // Queued directly to pass a fourth callback, which hears of the drop. That c.png was not
    // stored makes no difference, as its turn does not come.
    TextureManager::sLocalAsset().pushGroupQueue(
        {byPath("c.png")}, [this] { order += "c"; }, {}, [&] { isDropped = true; });
    // This also silences group a, though it was first in line; otherwise order would begin with
    // its mark. The queue must take new groups straight afterwards.
    TextureManager::CleanLocal();
    load("a.png", "next");
    pass(1);
    EXPECT_EQ(order, "next");
    EXPECT_TRUE(isDropped);
}

TEST_F(TextureManagerTest, FindsCompressedPicturesByTheRuleInForce) {
    storePicture("there", 1);
    struct Case {
        const char* url;
        const char* onlyThere;
        const char* all;
        const char* animations;
    };
    // The second rule swaps a picture's extension for .atf whether or not the file exists, so
    // gone.jpg becomes gone.atf, while an xml file keeps its name. The third does so only for the
    // path below texture/animations. The upper-case PNG shows that the extension is matched
    // without regard to case.
    const Case cases[] = {
        {"there.PNG", "textureAndroid/there.atf", "textureAndroid/there.atf", "textureAndroid/there.PNG"},
        {"gone.jpg", "", "textureAndroid/gone.atf", "textureAndroid/gone.jpg"},
        {"there.xml", "", "textureAndroid/there.xml", "textureAndroid/there.xml"},
        {"texture/animations/a.png", "", "textureAndroid/texture/animations/a.atf",
         "textureAndroid/texture/animations/a.atf"},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(GameAssetManager::checkATF(c.url), c.onlyThere);
        EXPECT_EQ(GameAssetManager::checkATF2(c.url), c.all);
        EXPECT_EQ(GameAssetManager::checkATF3(c.url), c.animations);
    }
    // getATFURL returns a reference to the rule in force, so assigning to it switches the loader
    // to checkATF. No .atf was stored for plain.png, and the loader must fall back to the plain
    // file.
    GameAssetManager::getATFURL() = GameAssetManager::checkATF;
    ASSERT_TRUE(engine::Files::instance().write(
        "plain.png", engine::encodePng({.width = 1, .height = 1, .pixels = {9, 9, 9, 255}})));
    load("plain.png", "p");
    ASSERT_TRUE(passUntil([&] { return order == "p"; }));
    EXPECT_TRUE(TextureManager::GetLocalTexture("plain.png")) << "uncompressed, as it lies there";
}

TEST_F(TextureManagerTest, GoesOnWithoutAMissingFile) {
    openGame();
    storePicture("there", 7);
    double share = 0;
    bool isDone = false;
    // The third entry repeats the path of the second under another name, so that the picture ends
    // up as "again" only. The missing first file must still count as handled, or share would stay
    // below 1 and the group would not finish.
    TextureManager::PrepareAssets(
        {byPath("nowhere.png"), byPath("there.png"), {"there.png", "again"}}, [&] { isDone = true; },
        [&](double now) { share = now; });
    ASSERT_TRUE(passUntil([&] { return isDone; }));
    EXPECT_EQ(share, 1);
    EXPECT_FALSE(TextureManager::CheckHeroFaceTexture("nowhere.png"));
    EXPECT_EQ(TextureManager::GetHeroHeadTexture("nowhere.png"),
              TextureManager::GetGlobalTexture("DefaultCardHead"));
    EXPECT_EQ(TextureManager::GetLocalTexture("there.png"), nullptr) << "of one path, the last entry counts";
    ASSERT_NE(TextureManager::GetLocalTexture("again"), nullptr);
    EXPECT_EQ(TextureManager::GetLocalTexture("again")->width(), 7);
}

TEST_F(TextureManagerTest, TakesNewPicturesAfterAnUpdate) {
    openGame();
    // Holding this reference keeps the 640 wide picture alive while the manager replaces its own.
    Ref<engine::Texture> shipped = TextureManager::GetGlobalTexture("bg1");
    storePicture("texture/common/bg1", 3);
    storePicture("own", 1);
    bool isOwnThere = false;
    TextureManager::PrepareGlobalAssets({byPath("own.png")}, [&] { isOwnThere = true; });
    ASSERT_TRUE(passUntil([&] { return isOwnThere; }));

    // The hook passes loaded on to its own load, so the reinstall hears of it once own.png is
    // back. The callback below relies on that when it looks the picture up.
    TextureManager::onReInstall([](const TextureManager::Done& loaded) {
        TextureManager::PrepareGlobalAssets({byPath("own.png")}, loaded);
    });
    bool isDone = false;
    TextureManager::reInstall([&] {
        isDone = true;
        EXPECT_NE(TextureManager::GetGlobalTexture("own.png"), nullptr);
        EXPECT_NE(TextureManager::GetCommonTexture("boxbg"), nullptr);
    });
    ASSERT_TRUE(passUntil([&] { return isDone; }));
    EXPECT_EQ(TextureManager::GetGlobalTexture("bg1")->width(), 3);
    EXPECT_EQ(shipped->width(), 640) << "what still shows the old picture keeps it";
}

TEST_F(TextureManagerTest, KnowsThePictureOfEverythingWithAnId) {
    CardConfigManager::instance().initConfig(
        *engine::parseJson(R"({"13000001": {"id": "13000001", "img": "hero"}})"));
    FragConfigManager::instance().initConfig(*engine::parseJson(R"({"93000001": {"image": "piece"}})"));
    EquipConfigManager::instance().initConfig(
        *engine::parseJson(R"({"EQUIP": {}, "FRAG": {"70000001": {"id": "70000001", "image": "sword"}}})"));
    struct Case {
        const char* id;
        const char* head;
    };
    // Souls (23000001) share the picture of their card (13000001), and pieces take theirs from the
    // fragment or equipment tables. An id without an entry, such as 60000001, serves as the file
    // name itself.
    for (const Case& c :
         {Case{"13000001", "hero"}, Case{"23000001", "hero"}, Case{"93000001", "piece"},
          Case{"70000001", "sword"}, Case{"60000001", "60000001"}, Case{"plus", "plus"}, Case{"", ""}})
        EXPECT_EQ(TextureManager::GetCardHeadSkin(c.id),
                  "texture/cards/heads/" + std::string(c.head) + ".png")
            << c.id;
    EXPECT_EQ(TextureManager::GetCardSkin("23000001"), "texture/cards/normal/hero.png");
    // Unlike the head path, an id with no known card comes back unchanged, without folder or
    // extension.
    EXPECT_EQ(TextureManager::GetCardSkin("5"), "5");
}

} // namespace
} // namespace client
