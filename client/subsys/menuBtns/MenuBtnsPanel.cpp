/*
 * Builds the bar of menu buttons once, at its first showing, and keeps it for later ones. Most
 * badges follow their notices by themselves, but the one for equipment is worked out here: the
 * cards in the bag are fetched one by one, and their replies light or clear it. The entrance is a
 * tween that the caller receives, and leaving the stage ends it at the resting place.
 */
#include "client/subsys/menuBtns/MenuBtnsPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/TipButton.h"
#include "client/managers/CardInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/UserModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/menuBtns/EquipCheck.h"
#include "client/subsys/menuBtns/MenuButton.h"
#include "engine/app/App.h"

namespace client::menuBtns {

namespace {

constexpr engine::Point kFirstPos{56, 0};
constexpr double kStep = 105;
constexpr double kPivotX = 50.5;
// The place of "equip_up" in the table in build, which must change along with it. onCard finds the
// badge by it.
constexpr std::size_t kEquip = 2;
constexpr engine::Point kTipInwards{-12, 16}; // Else badges would reach into the marquee and off the surface.

constexpr double kRise = 100;
constexpr double kRiseSeconds = 0.3;

void open(std::string_view key) {
    if (key == MenuBtnEnum::MAIN) // The reply isn't needed: changes are pushed.
        UserModule::instance().UpdateUserInfo({});
    Game::instance().ChangeMenu(key);
}

} // namespace

MenuBtnsPanel::MenuBtnsPanel(int width, int height) : PanelBase_SL(width, height) {}

// The atlas from which kMainMenu takes the button pictures.
MenuBtnsPanel::Assets MenuBtnsPanel::createNeedSkinInfos() {
    return {{"texture/main_menu/main_menu.png"}, {"texture/main_menu/main_menu.xml"}};
}

// The buttons themselves tell whether the bar has been built, so showing it again adds nothing.
void MenuBtnsPanel::onShow() {
    if (m_btns.empty())
        build();
}

void MenuBtnsPanel::build() {
    using namespace MenuBtnEnum;
    using namespace MessageBCEnum;
    struct Entry {
        std::string_view picture;
        std::string_view key;
        Notices notices = {};
    };
    // The empty list for "equip_up" is needed: it makes a button with a badge but no listeners.
    // Without it the button would be a plain one, and the cast in onCard would throw.
    const Entry entries[] = {
        {"mainbtn_up", MAIN},
        {"formation_up", FORMATION},
        {"equip_up", EQUIP, Notices{std::in_place}}, // `checkEquip` sets its badge.
        {"union_up",
         TRADE,
         {{waitingFor(NO_UNIONS_APPLEY_MIND), waitingFor(NO_UNIONS_CITY),
           waitingFor(NO_UNIONS_CITY_REWARD)}}},
        {"summon_up", SUMMON, {{waitingFor(NO_SUMMON, ACT_SUMMON)}}},
        {"shop_up", SHOP, {{waitingFor(NO_VIP_REWARD)}}},
    };
    engine::Point place = kFirstPos;
    for (const Entry& entry : entries) {
        Ref<engine::DisplayObject> button = makeMenuButton(entry.picture, entry.notices);
        // Buttons made without notices have no badge to move.
        if (auto* tipButton = dynamic_cast<TipButton*>(button.get()))
            tipButton->tip->setPosition(tipButton->tip->position() + kTipInwards);
        // Positions mean the middle of a button's top edge: the first button is placed at 56 and
        // so begins at 56 - 50.5 = 5.5.
        button->setPivot({kPivotX, 0});
        button->setPosition(place);
        button->on(engine::event::kTriggered, whileAlive([key = entry.key] { open(key); }));
        addChild(button, 0); // Below the ones before: their badges reach over it.
        m_btns.push_back(std::move(button));
        place.x += kStep;
    }
    // Ends the entrance, so that the next screen finds the bar in place, however early this one is left.
    on(engine::event::kRemovedFromStage, whileAlive([this] { endEntrance(); }));
    // Calls made before the bar was built returned at once, so the first look is taken here.
    checkEquip();
}

void MenuBtnsPanel::checkEquip() {
    if (m_btns.empty())
        return;
    auto isLit = std::make_shared<bool>(false); // One such card is enough. Each call has its own flag.
    // Replies may come after this call has ended or after a newer one has begun. Those of look 1
    // are ignored once m_looks is 2, so old data can't overwrite the newer answer. The flag is
    // shared, as it must outlive this function.
    const auto hear = whileAlive([this, isLit, look = ++m_looks](const Ref<CardInfo>& card) {
        if (look == m_looks)
            onCard(*card, *isLit);
    });
    const Value bag = BagModule::instance().GetItems();
    for (const auto& [cardId, count] : bag.entries()) {
        // The bag holds more than cards, and its keys are the ids; other items are passed over.
        if (CardInfoManager::IsRavikById(cardId))
            CardInfoManager::SyncGetCardInfo(cardId, hear);
    }
}

// A card without an answer leaves the badge alone. For the answers no, yes, no the count becomes
// 0, then 10, and the last card isn't even checked, as isLit is already set.
void MenuBtnsPanel::onCard(const CardInfo& card, bool& isLit) {
    const std::optional<bool> canWear = isLit ? std::nullopt : canWearMore(card);
    if (!canWear)
        return;
    isLit = *canWear;
    dynamic_cast<TipButton&>(*m_btns[kEquip]).tip->setTipCount(isLit ? kWaits : 0);
}

Tweens MenuBtnsPanel::InComeEffect(std::function<void()> onComplete) {
    // Stops an entrance still under way, which would otherwise go on moving the bar against the
    // new one.
    endEntrance();
    // Begins 100 below the resting place, at 950 and unseen, and rises to 850.
    setY(kY + kRise);
    setAlpha(0);
    return {make<engine::Tween>(
        *this,
        engine::TweenOptions{.seconds = kRiseSeconds,
                             .ease = engine::ease::easeOutBounce,
                             .onComplete = std::move(onComplete)},
        std::vector<engine::Goal>{{engine::Property::Y, kY}, {engine::Property::Alpha, 1}})};
}

// A stopped tween leaves the bar wherever it was, perhaps half transparent, so both values are set
// to their final ones.
void MenuBtnsPanel::endEntrance() {
    engine::App::instance().gameClock().stopTweens(*this);
    setY(kY);
    setAlpha(1);
}

} // namespace client::menuBtns
