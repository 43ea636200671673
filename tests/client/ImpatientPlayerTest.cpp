#include "tests/support/ImpatientPlayer.h"

#include <gmock/gmock.h>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/Pictures.h"
#include "client/managers/LayerManager.h"
#include "client/net/Connecter.h"

namespace client {

namespace {

enum class Flaw { None, NoWayHome, BuysTwice, LeavesAField, LocksALayer };

// One button that buys, and one that leads home.
class Stall final : public PanelBase_SL {
public:
    explicit Stall(Flaw flaw) : m_flaw(flaw) {}

private:
    void onShow() override {
        add<GameButton>({100, 100}, kCommon["close"])->onClick([this] {
            Connecter::instance().Send("KEEP", {}, {},
                                       m_flaw == Flaw::BuysTwice ? PlayerWaits::No : PlayerWaits::Yes);
        });
        if (m_flaw != Flaw::NoWayHome)
            add<GameButton>({300, 100}, kCommon["close"])->onClick(whileAlive([this] { onClickCloseBtn(); }));
        if (m_flaw == Flaw::LeavesAField)
            LayerManager::instance().nativeParent->add<engine::TextInput>({0, 0}, 40, 40);
        if (m_flaw == Flaw::LocksALayer)
            engine::App::instance().overlayStage().on(
                engine::event::kFrame, [] { LayerManager::instance().nativeParent->setTouchable(false); });
    }

    Flaw m_flaw;
};

TEST(ImpatientPlayers, FindWhatIsWrongWithAScreen) {
    struct Case {
        Flaw flaw;
        std::string found;
    };
    const Case cases[] = {{Flaw::None, ""},
                          {Flaw::NoWayHome, "no way home"},
                          {Flaw::BuysTwice, "twice: KEEP"},
                          {Flaw::LeavesAField, "a field is left over"},
                          {Flaw::LocksALayer, "is locked"}};
    for (const Case& c : cases) {
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome());
        PanelRegistry& screens = Game::instance().registry();
        for (const auto& [key, info] : screens.all()) {
            if (key != MenuBtnEnum::MAIN && key != MenuBtnEnum::SETTING && key != MenuBtnEnum::CARD &&
                info.priority >= 0)
                screens.entry(key).panelClass = [flaw = c.flaw] { return make<Stall>(flaw); };
        }
        ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
        const PlayDriver::Result result = ImpatientPlayer(player, 1).play(20);
        EXPECT_EQ(static_cast<bool>(result), c.flaw == Flaw::None) << result.message();
        EXPECT_THAT(result.message(), testing::HasSubstr(c.found));
    }
}

} // namespace

} // namespace client
