/*
 * Tests how the game changes from one screen to another: what is kept, what is disposed, and what
 * happens when a change is refused, redirected or broken. The fixture replaces the registered
 * panels by bare ones, so that the tests see the switching and not the screens; a test that needs
 * a certain behaviour brings a panel of its own. `open` asks for a change, lets half a second pass
 * and returns the panel if it is there.
 */
#include "client/Game.h"

#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/GuideManager.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

struct Switch : GameTest {
    void SetUp() override {
        openGame();
        // Keeps the priority of each entry and swaps its maker alone.
        for (const auto& [key, info] : game().registry().all())
            game().registry().entry(key) = {info.priority, [] { return make<PanelBase_SL>(); }};
    }

    Ref<PanelBase_SL> open(std::string_view key) {
        game().ChangeMenu(key);
        pass(0.5);
        return game().findMenu(key);
    }
    static Game& game() { return Game::instance(); }
    // Set when the fixture is constructed, before `SetUp` opens the game.
    engine::Container& layer = *LayerManager::instance().gameParent;
};

TEST_F(Switch, KeepsTheBarsAndEndsEverythingElse) {
    Ref<PanelBase_SL> bag = open(MenuBtnEnum::BAG);
    Ref<PanelBase_SL> bar = game().getMenu(MenuBtnEnum::SUPER_BEETLE);
    Ref<PanelBase_SL> popUp = game().getMenu(MenuBtnEnum::CARD);
    EXPECT_EQ(game().getMenu(MenuBtnEnum::CARD), popUp);
    bag->addChild(bar); // As screens do that borrow the bar.

    Ref<PanelBase_SL> next = open(MenuBtnEnum::BAG);
    EXPECT_TRUE(bag->isDisposed());
    EXPECT_TRUE(popUp->isDisposed());
    EXPECT_FALSE(game().findMenu(MenuBtnEnum::CARD));
    EXPECT_FALSE(bar->isDisposed());
    // The old screen is gone, and the bar must not hang on it any more.
    EXPECT_FALSE(bar->parent());
    EXPECT_EQ(game().getMenu(MenuBtnEnum::SUPER_BEETLE), bar);
    ASSERT_EQ(layer.childCount(), 1) << "the new screen, without the picture of the old one";
    EXPECT_EQ(layer.childAt(0), next.get());
}

TEST_F(Switch, ChangesNothingWhenItCannotBeDone) {
    struct Closed : IPanelChangeControl {
        bool checkStart() override { return false; }
    };
    struct Guide : GuideManager {
        bool isUpdateData() const override { return true; }
        IPanelChangeControl* getPanelChange(std::string_view key) const override {
            return key == MenuBtnEnum::TRADE ? &gate : nullptr;
        }
        // Mutable, as a const method hands out a pointer through which it can be changed.
        mutable Closed gate;
    };
    run.create<GuideManager, Guide>();
    Ref<PanelBase_SL> mail = open(MenuBtnEnum::MAIL);
    game().ChangeMenu(MenuBtnEnum::TRADE);
    // Keys that can't be served throw rather than do nothing, and the open screen must survive
    // that, too.
    EXPECT_THROW(game().ChangeMenu("mail"), std::invalid_argument);
    EXPECT_THROW(game().getMenu(MenuBtnEnum::MORE), std::invalid_argument);
    EXPECT_FALSE(mail->isDisposed());
    EXPECT_EQ(game().getCurrentPanelType(), MenuBtnEnum::MAIL);
}

TEST_F(Switch, DoesWhatAClosingPanelAsksForAfterwards) {
    open(MenuBtnEnum::BAG)->setOnClosePanelHandle([](PanelBase_SL&) {
        game().ChangeMenu(MenuBtnEnum::SHOP);
    });
    // Closing BAG asks for SHOP, which wins over the change to MAIL that was under way, so MAIL
    // isn't found.
    EXPECT_FALSE(open(MenuBtnEnum::MAIL));
    EXPECT_EQ(game().getCurrentPanelType(), MenuBtnEnum::SHOP);
    ASSERT_EQ(layer.childCount(), 1);
    EXPECT_EQ(layer.childAt(0), game().findMenu(MenuBtnEnum::SHOP).get());
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(Switch, LeadsHomeByTheButtonThatEveryPanelCanPlace) {
    struct Plain : PanelBase_SL {
        void onShow() override { addChild(createCloseBtn()); }
    };
    game().registry().entry(MenuBtnEnum::MAIL) = {0, [] { return make<Plain>(); }};
    open(MenuBtnEnum::MAIL);
    EXPECT_TRUE(tapText("BACK"));
    pass(0.5);
    EXPECT_EQ(game().getCurrentPanelType(), MenuBtnEnum::MAIN);
}

TEST_F(Switch, GoesOnAfterAPanelThatBreaks) {
    struct Broken : PanelBase_SL {
        void onShow() override { throw std::runtime_error("a table is missing"); }
    };
    open(MenuBtnEnum::MAIL);
    Ref<PanelBase_SL> broken = make<Broken>();
    broken->Show();
    // The exception doesn't leave `Show` but is reported in `errors`, and the layer must take
    // touches again.
    EXPECT_FALSE(broken->isShow());
    EXPECT_TRUE(layer.isTouchable());
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("a table is missing"), std::string::npos);

    struct Slow : PanelBase_SL {
        // A picture to load first keeps `Show` from finishing at once; until then the layer takes
        // no touches.
        Assets createNeedSkinInfos() override { return {{"texture/login/login.png"}}; }
    };
    Ref<PanelBase_SL> slow = make<Slow>();
    slow->Show();
    EXPECT_FALSE(layer.isTouchable());
    slow->dispose(); // Disposed before its pictures are loaded.
    // Giving up the load must undo the lock, or the layer would stay deaf to touches.
    EXPECT_TRUE(layer.isTouchable());
}

} // namespace

} // namespace client
