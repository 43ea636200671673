/*
 * Lets the player choose a target card, then helpers and a kind of fragments to melt for it, and
 * sends the choice to the server. One picker serves the three choices, each with its own list of
 * locked ids. Changes to the melt go through `show`, which stores it in `m_melt` and brings the
 * places, the gain and the price in line. `confirm` reads the helpers and the price back from
 * those widgets, so they must not be changed on their own.
 */
#include "client/subsys/smelting/SmeltingPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/module/SmeltingModule.h"
#include "client/subsys/upgrade/Spending.h"
#include "client/utils/LanguageHelper.h"

namespace client::smelting {

namespace {

using namespace selectCardPanel;

constexpr std::string_view kGround = "texture/smelting/bg.png";
constexpr std::string_view kFurnace = "texture/smelting/bg2.png";

constexpr engine::Point kFurnacePos{0, 400};
constexpr engine::Point kTargetPos{320, 305};
constexpr engine::Point kHelpersPos{93, 540};
constexpr engine::Point kFragmentPos{546, 540};
constexpr engine::Rectangle kGain{120, 762, 400, 40};
constexpr engine::Point kConfirmPos{330, 816};
constexpr engine::Point kCostPos{140, 830};
constexpr double kCostWidth = 170;

} // namespace

Assets SmeltingPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/smelting/smelting"}, {kGround, kFurnace});
}

// The picker doubles as the sign that `build` has run.
void SmeltingPanel::onShow() {
    if (!m_picker)
        build();
}

// Drops from the table and from the melt what the player no longer has; gain and price follow
// through `show`.
void SmeltingPanel::refresh() {
    m_roleTable->updateData(m_roleTable->heldCard());
    show(m_melt.stillHeld());
}

void SmeltingPanel::onDispose() {
    // The picker is made apart and not added to this panel as a child, so it is disposed of by
    // hand. It is empty if the panel was never shown.
    if (m_picker)
        m_picker->dispose();
}

void SmeltingPanel::build() {
    m_picker = make<CardPicker>(make<CardMediator>(), SortFields::of({"quality>"}));
    const Ref<ScreenFrame> frame = add<ScreenFrame>(
        {},
        ScreenFrame::Look{.title = kSmelting["title"], .ground = TextureManager::GetLocalTexture(kGround)});
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    engine::Container& content = frame->content();
    content.add<engine::Image>(kFurnacePos, TextureManager::GetLocalTexture(kFurnace))->setTouchable(false);

    m_roleTable = content.add<RoleTable>(kTargetPos, kSmelting);
    onTap(*m_roleTable, whileAlive([this] { pickTarget(); }));
    m_helpers = content.add<SelectedCardPanel>(kHelpersPos);
    onTap(*m_helpers, whileAlive([this] { pickHelpers(); }));
    m_fragment = content.add<SmeltingItem>(kFragmentPos);
    m_fragment->setName("fragments");
    onTap(*m_fragment, whileAlive([this] { pickFragment(); }));

    addGround(content, kGain, Ground::Hollow);
    m_gain = addLabel(content, kGain, "", centred(22, ink::kName));
    m_cost =
        content.add<upgrade::NumberLabel>(kCostPos, kCostWidth, upgrade::NumberLabel::Currency::Diamonds);
    m_cost->setName("cost");
    const Ref<GameButton> start = content.add<GameButton>(kConfirmPos, kSmelting["confirm"]);
    start->setName("start");
    start->onClick(whileAlive([this] { confirm(); }));
    // An empty melt gives the labels and places their first contents.
    show({});
}

void SmeltingPanel::pickTarget() {
    m_picker->open({.cardType = CardType::Cards,
                    .selected = m_roleTable->selectedIds(),
                    .locked = m_melt.lockedTargets()},
                   whileAlive([this](const Choice& choice) {
                       const Ref<CardInfo> card = choice.empty() ? nullptr : choice[0].card;
                       // Helpers and fragments were picked under the locks of the old target, so
                       // another card, or none, empties the furnace. Picking the same card again
                       // keeps them.
                       if (card != m_roleTable->cardInfo())
                           show({});
                       m_roleTable->updateData(card);
                   }));
}

void SmeltingPanel::pickHelpers() {
    if (!hasTarget("请先选择目标卡牌"))
        return;
    // The number of picks is bound to the number of places, which `SelectedCardPanel::update`
    // relies on.
    m_picker->open({.cardType = CardType::CardsAndPlainSouls,
                    .selected = m_helpers->selectedCards(),
                    .locked = Melt::lockedHelpers(m_roleTable->cardInfo()->sourceID),
                    .maxSelectCount = SelectedCardPanel::kSlots},
                   whileAlive([this](const Choice& choice) {
                       // Replaces the helpers and carries the fragment over; `pickFragment` does
                       // the reverse.
                       show({choice, m_melt.fragment});
                   }));
}

void SmeltingPanel::pickFragment() {
    if (!hasTarget("请先选择目标卡牌"))
        return;
    m_picker->open({.cardType = CardType::Fragments,
                    .selected = {m_melt.fragment},
                    .locked = Melt::lockedFragments(m_roleTable->cardInfo()->sourceID)},
                   whileAlive([this](const Choice& choice) {
                       show({m_melt.helpers, choice.empty() ? "" : choice[0].sourceId});
                   }));
}

// Shows the given tip when the table is empty, so callers can simply return.
bool SmeltingPanel::hasTarget(std::string_view otherwise) const {
    if (m_roleTable->isEmpty())
        say::tip(otherwise);
    return !m_roleTable->isEmpty();
}

void SmeltingPanel::show(Melt melt) {
    m_melt = std::move(melt);
    m_helpers->update(m_melt.helpers);
    m_fragment->setHead(m_melt.fragment.empty() ? SmeltingItem::kPlus : m_melt.fragment);
    // Shows the whole stock of the kind, as all of it will be melted, and not just the full lots.
    m_fragment->setCount(std::to_string(FragInfoManager::instance().getItem(m_melt.fragment)));
    const Melt::Yield yield = m_melt.yield();
    m_gain->setText(LanguageHelper::T2("分解可获得角色碎片：{0}个", yield.fragments));
    m_cost->setValue(yield.price);
}

void SmeltingPanel::confirm() {
    // A second tap is ignored until the answer to the first has come, or the same cards would be
    // sent twice.
    if (m_isWaiting || !hasTarget("请选择目标卡牌！"))
        return;
    if (m_helpers->selectedNum() == 0 && m_melt.fragment.empty())
        return say::tip("请选择熔炼的卡牌！");
    // Compares with the price on the label, which `show` has set for this very melt.
    if (!upgrade::affordsPaygold(m_cost->value(), "代金券不足！"))
        return;

    m_isWaiting = true;
    // Holds its own copy of the melt and does not touch the panel, so the right things leave the
    // stores even if `m_melt` has changed or the panel has gone by then.
    auto spend = [melt = m_melt](const Value&) { melt.leaveStores(); };
    auto show = whileAlive([this](const Value& reply) {
        // Released before the test for success, so that the player can try again after a refusal.
        // The melt then stays in place.
        m_isWaiting = false;
        if (!succeeded(reply))
            return;
        rewards::celebrate(reply["reward"]);
        // The local callback hides the method of the same name, hence `this->`. The furnace is
        // emptied, but the target stays for another round.
        this->show({});
    });
    const SourceIds ids = m_helpers->selectedCards();
    // The fragment goes as the bare id, without a number, since the whole stock is meant; it is
    // empty if just helpers are melted.
    SmeltingModule::instance().Smelting(m_roleTable->cardInfo()->sourceID,
                                        Value::list(std::vector<Value>(ids.begin(), ids.end())),
                                        m_melt.fragment, settling(spend, crediting("reward", show)));
}

} // namespace client::smelting
