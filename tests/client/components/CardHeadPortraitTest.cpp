/*
 * Checks which marks, plate and head picture a portrait shows for a given id, and that it ends up
 * with the right head while pictures load, are dropped from the cache or are used by something
 * that closes. The fixture opens the game, fills the card, fragment and equipment tables from
 * small JSON texts and puts one portrait on the stage. The tests set an id, let game time run with
 * pass() where a picture has to load, and then search the portrait's tree for a texture. Textures
 * are compared by identity, so an expected picture is fetched from TextureManager under the same
 * path that the portrait loads.
 */
#include "client/components/CardHeadPortrait.h"

#include "client/components/CardView.h"
#include "client/components/ImageLoader.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/data/CardInfo.h"
#include "engine/base/Json.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

// The ids link the three tables: fragment 93000001 borrows the image of card 13000001 but has a
// color of its own, 2 instead of 3. Equipment fragment 70000001 has no color, so its color 4 can
// come only by way of its image, 60000001.
struct CardHeadPortraitTest : GameTest {
    CardHeadPortraitTest() {
        openGame();
        CardConfigManager::instance().initConfig(*engine::parseJson(
            R"({"13000001": {"id": "13000001", "img": "13000001", "color": 3},
                "13000002": {"id": "13000002", "img": "13000002", "color": 0}})"));
        FragConfigManager::instance().initConfig(
            *engine::parseJson(R"({"93000001": {"image": "13000001", "color": 2}})"));
        EquipConfigManager::instance().initConfig(*engine::parseJson(
            R"({"EQUIP": {"60000001": {"id": "60000001", "color": 4}}, "FRAG": {"70000001": {"image": "60000001"}}})"));
        portrait = app.gameStage().add<CardHeadPortrait>({100, 100});
    }
    // Which of these pictures of the common atlas lie on the portrait.
    std::string marks() const {
        // The names are joined in the order of this list, not in drawing order, and each is
        // followed by a space. An expected text must keep to both, as in "frag quality/b ".
        std::string marks;
        for (const char* name : {"card_head_portrait/soul_icon", "frag", "equip_color/4", "quality/b",
                                 "quality/a", "quality/n", "card_head_portrait/cover"}) {
            if (shows(*portrait, TextureManager::GetCommonTexture(name)))
                marks += std::string(name) + " ";
        }
        return marks;
    }
    // Searches the tree depth first. A hidden child ends the search of its branch, so a picture
    // counts only if it and the containers between it and the root are visible. The root's own
    // visibility isn't looked at. Two null textures are equal, so a null texture would match a
    // visible image without a picture.
    static bool shows(const engine::Container& container, const Ref<engine::Texture>& texture) {
        for (const Ref<engine::DisplayObject>& child : container.children()) {
            auto* image = dynamic_cast<engine::Image*>(child.get());
            auto* inner = dynamic_cast<engine::Container*>(child.get());
            if (child->isVisible() &&
                ((image && image->texture() == texture) || (inner && shows(*inner, texture))))
                return true;
        }
        return false;
    }
    // The key of a head in TextureManager's local pictures: 13000001 becomes
    // texture/cards/heads/13000001.png.
    static std::string head(std::string_view image) {
        return "texture/cards/heads/" + std::string(image) + ".png";
    }

    Ref<CardHeadPortrait> portrait;
};

TEST_F(CardHeadPortraitTest, MarksEachKindByItsId) {
    struct Case {
        const char* id;
        // The whole result of marks(). Color 3 gives quality/a, color 2 gives quality/b and color
        // 0 none of the listed marks. 23000001 has no entry in the tables but still gets the
        // quality of card 13000001. In "12|60000001" the part behind the bar decides. An unknown
        // word or an empty id leaves no mark.
        const char* marks;
    };
    // All cases use the same portrait, so that a mark which stays from the case before is found.
    for (const Case& c :
         {Case{"13000001", "quality/a "}, Case{"23000001", "card_head_portrait/soul_icon quality/a "},
          Case{"93000001", "frag quality/b "}, Case{"70000001", "frag equip_color/4 "},
          Case{"60000001", "equip_color/4 "}, Case{"12|60000001", "equip_color/4 "}, Case{"13000002", ""},
          Case{"plus", ""}, Case{"", ""}}) {
        portrait->setHead(c.id);
        EXPECT_EQ(marks(), c.marks) << c.id;
    }
}

TEST_F(CardHeadPortraitTest, StandsOnItsPlateUnlessItIsEquipmentWithAGroundOfItsOwn) {
    // The ids with and without a plate alternate, so the plate has to come and go on the same
    // portrait. 30000001 is in none of the tables and still gets its plate.
    for (const auto& [id, hasPlate] : {std::pair{"13000001", true},
                                       {"60000001", false},
                                       {"93000001", true},
                                       {"70000001", false},
                                       {"30000001", true}}) {
        portrait->setHead(id, {.plate = true});
        EXPECT_EQ(shows(*portrait, TextureManager::GetCommonTexture("card_head_portrait/bg")), hasPlate)
            << id;
    }
}

TEST_F(CardHeadPortraitTest, ShowsTheHeadThatWasAskedForLast) {
    int loads = 0;
    auto loader = app.gameStage().add<ImageLoader>({});
    for (const char* id : {"13000001", "13000002"}) {
        // No time passes between the two requests, so the second is made while the first is still
        // open.
        portrait->setHead(id);
        loader->updateData(head(id), [&] { ++loads; });
    }
    pass(1);
    Ref<engine::Texture> last = TextureManager::GetLocalTexture(head("13000002"));
    // Without this check a picture that failed to load would be null, and the searches below could
    // match an image that has no texture.
    ASSERT_NE(last, nullptr);
    EXPECT_TRUE(shows(*portrait, last));
    EXPECT_TRUE(shows(*loader, last));
    // The callback of the replaced request runs too, so both requests are counted although one
    // picture is left.
    EXPECT_EQ(loads, 2);

    // Loader and portrait share this texture; closing one must not take it from the other.
    loader->dispose();
    EXPECT_TRUE(shows(*portrait, last));
    portrait->setHead("13000002");
    portrait->dispose(); // Before the picture is loaded again.
    // Nothing is expected after this: the load that is still open just has to end without reaching
    // into the disposed portrait.
    pass(1);
}

TEST_F(CardHeadPortraitTest, NeitherHeadNorCardShowsItsLastFaceWhileTheNextLoads) {
    auto card = app.gameStage().add<CardView>({});
    portrait->setHead("13000001");
    card->setSouceId("13000001");
    pass(1);
    // These references keep the old textures at hand, so the checks below compare with the very
    // pictures that were shown.
    const Ref<engine::Texture> oldHead = TextureManager::GetLocalTexture(head("13000001"));
    const Ref<engine::Texture> oldFace =
        TextureManager::GetLocalTexture(TextureManager::GetCardSkin("13000001"));
    portrait->setHead("13000001"); // Loading the same picture again must not hide it.
    card->setSouceId("13000001");
    ASSERT_TRUE(shows(*portrait, oldHead) && shows(*card, oldFace));

    // No time passes from here to the checks, so they see the moment in which the new pictures are
    // still on their way.
    portrait->setHead("13000002");
    card->setSouceId("13000002");
    EXPECT_FALSE(shows(*portrait, oldHead));
    EXPECT_FALSE(shows(*card, oldFace));
}

// A pop-up stays when the screen below it changes.
TEST_F(CardHeadPortraitTest, GetsItsHeadAlthoughTheScreenChanges) {
    auto loader = app.gameStage().add<ImageLoader>({});
    auto closed = app.gameStage().add<CardHeadPortrait>({});
    portrait->setHead("13000001");
    loader->updateData(head("13000002"));
    closed->setHead("13000003");
    // After one frame the requests are under way; the cache is emptied at that point, and the two
    // displays still open must get their pictures all the same.
    pass(kFrame);
    TextureManager::CleanLocal();
    // Closed before more time passes, so that no display asks for 13000003 when the loads go on.
    closed->dispose();
    pass(1);
    ASSERT_NE(TextureManager::GetLocalTexture(head("13000001")), nullptr);
    EXPECT_TRUE(shows(*portrait, TextureManager::GetLocalTexture(head("13000001"))));
    EXPECT_TRUE(shows(*loader, TextureManager::GetLocalTexture(head("13000002"))));
    EXPECT_EQ(TextureManager::GetLocalTexture(head("13000003")), nullptr) << "nobody wants it any more";
}

TEST_F(CardHeadPortraitTest, GetsItsHeadAlthoughAnotherThatShowedItIsClosed) {
    auto closed = app.gameStage().add<ImageLoader>({});
    // The loader asks first and closes itself in its own callback, while the portrait waits for
    // the same path. The lambda holds a reference to the local variable, which therefore has to
    // live until pass() has returned.
    closed->updateData(head("13000001"), [&] { closed->dispose(); });
    portrait->setHead("13000001");
    pass(1);
    const Ref<engine::Texture> picture = TextureManager::GetLocalTexture(head("13000001"));
    // The null check comes first because a null texture could match an image without a picture.
    EXPECT_TRUE(picture && shows(*portrait, picture));
}

TEST_F(CardHeadPortraitTest, KeepsTheCoverAsLongAsSomethingNeedsIt) {
    portrait->setCoverVisible(false);
    portrait->setLockVisible(false);
    EXPECT_FALSE(portrait->getCoverVisible());
    // The leader mark and the lock both need the cover. Taking the lock away leaves the leader's
    // need, and so does setCoverVisible(false). The cover goes with the leader mark, since by then
    // nothing else asks for it.
    portrait->setLeaderVisible(true);
    portrait->setLockVisible(true);
    portrait->setLockVisible(false);
    EXPECT_TRUE(portrait->getCoverVisible());
    portrait->setCoverVisible(false);
    EXPECT_TRUE(portrait->getCoverVisible());
    portrait->setLeaderVisible(false);
    EXPECT_FALSE(portrait->getCoverVisible());
}

} // namespace
} // namespace client
