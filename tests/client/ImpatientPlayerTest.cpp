/*
 * Plants one fault at a time and checks that it is reported in the expected words. Stall is a
 * screen that misbehaves as its Flaw says; expectFinds puts it in the place of the registered
 * screens, save a few, opens the shop and lets an ImpatientPlayer loose there. The result must be
 * good for Flaw::None alone, which shows that a sound screen passes. The last test needs no Stall:
 * it makes the server forget its last batch and expects the driver to notice the repetition.
 */
#include "tests/support/ImpatientPlayer.h"

#include <gmock/gmock.h>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/Pictures.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/net/Connecter.h"
#include "server/PracticeServer.h"

namespace client {

namespace {

enum class Flaw {
    None,
    NoWayHome,
    BuysTwice,
    LeavesAField,
    LocksALayer,
    BuysTwiceAtOnce,
    MakesUpGoods,
    HoldsFiguresBack
};

// One button that buys, and one that leads home.
class Stall final : public PanelBase_SL {
public:
    explicit Stall(Flaw flaw) : m_flaw(flaw) {}

private:
    void onShow() override {
        add<GameButton>({100, 100}, kCommon["close"])->onClick([this] {
            // The two buying flaws differ from a sound purchase by this argument: with
            // PlayerWaits::No the tests expect KEEP to be found twice.
            const bool isUnguarded = m_flaw == Flaw::BuysTwice || m_flaw == Flaw::BuysTwiceAtOnce;
            Connecter::instance().Send("KEEP", {}, {}, isUnguarded ? PlayerWaits::No : PlayerWaits::Yes);
            if (m_flaw == Flaw::BuysTwiceAtOnce)
                Connecter::instance().DoRequest(); // Each tap sends a batch of its own.
            if (m_flaw == Flaw::MakesUpGoods)
                BagModule::instance().addItem("21000001");
        });
        if (m_flaw == Flaw::HoldsFiguresBack)
            UserInfoManager::instance().CacheUserChange();
        if (m_flaw != Flaw::NoWayHome)
            add<GameButton>({300, 100}, kCommon["close"])->onClick(whileAlive([this] { onClickCloseBtn(); }));
        // The field hangs on nativeParent and not on the stall, so it does not go when the stall
        // is closed.
        if (m_flaw == Flaw::LeavesAField)
            LayerManager::instance().nativeParent->add<engine::TextInput>({0, 0}, 40, 40);
        // Locks anew in every frame, so unlocking the layer once does not help. The listener
        // captures nothing and can outlive the stall.
        if (m_flaw == Flaw::LocksALayer)
            engine::App::instance().overlayStage().on(
                engine::event::kFrame, [] { LayerManager::instance().nativeParent->setTouchable(false); });
    }

    Flaw m_flaw;
};

struct Case {
    Flaw flaw;
    std::string found;
};

void expectFinds(std::initializer_list<Case> cases) {
    for (const Case& c : cases) {
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome());
        PanelRegistry& screens = Game::instance().registry();
        // Wherever the player wanders from the shop, he should meet the same flaw again.
        for (const auto& [key, info] : screens.all()) {
            if (key != MenuBtnEnum::MAIN && key != MenuBtnEnum::SETTING && key != MenuBtnEnum::CARD &&
                info.priority >= 0)
                screens.entry(key).panelClass = [flaw = c.flaw] { return make<Stall>(flaw); };
        }
        ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
        const PlayDriver::Result result = ImpatientPlayer(player, 1).play(20);
        // Set after the play, so it cannot change the result just taken.
        player.whyBooksDiffer = "a flaw may have made up goods";
        EXPECT_EQ(static_cast<bool>(result), c.flaw == Flaw::None) << result.message();
        EXPECT_THAT(result.message(), testing::HasSubstr(c.found));
    }
}

TEST(ImpatientPlayers, FindWhatIsWrongWithAScreen) {
    expectFinds({{Flaw::None, ""},
                 {Flaw::NoWayHome, "no way home"},
                 {Flaw::LeavesAField, "a field is left over"},
                 {Flaw::LocksALayer, "is locked"}});
}

TEST(ImpatientBuyers, FindWhatIsDoubledOrLost) {
    expectFinds({{Flaw::BuysTwice, "twice: KEEP"},
                 {Flaw::BuysTwiceAtOnce, "twice: KEEP"},
                 {Flaw::MakesUpGoods, "differ in item 21000001"},
                 {Flaw::HoldsFiguresBack, "held back"}});
}

TEST(ImpatientBuyers, FindAServerThatDoesABatchAgain) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    // Without lastBatch the server cannot tell a repeated batch from a new one.
    player.onCommand = [&](const PlayDriver::Command&) {
        for (const auto& [name, account] : player.server().world().accounts.all())
            account->lastBatch.clear();
    };
    player.losesReplies = true;
    Connecter::instance().Send("KEEP");
    // Long enough for the client to ask again, which it does after 10 seconds.
    player.pass(11);
    EXPECT_THAT(player.errors, testing::Contains(testing::HasSubstr("was done again")));
}

} // namespace

} // namespace client
