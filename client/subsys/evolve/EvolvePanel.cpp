/*
 * Runs the evolution screen from the choice of a card to the end of the animation. `setTarget`
 * shows the card and asks the server for its cost; `confirm` checks the conditions and hands over
 * to `evolve`, whose reply either frees the screen again or starts the animation. `m_isEvolving`
 * is set from the request until a refusal or the animation's end, and meanwhile keeps refreshes
 * and the card picker away from the table.
 */
#include "client/subsys/evolve/EvolvePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/components/PlayOnce.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/configs/CardConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/module/EvolveModule.h"
#include "client/net/Codes.h"
#include "client/subsys/evolve/Evolution.h"
#include "client/subsys/upgrade/Feed.h"
#include "client/utils/LanguageHelper.h"

namespace client::evolve {

namespace {

using namespace selectCardPanel;

constexpr Pictures kEvolve{"evolve"};
constexpr std::string_view kGround = "texture/evolve/bg.png";

constexpr int kColor = 4;
// The materials have consecutive ids, so the five places hold 30000016 to 30000020.
constexpr int kFirstMaterial = 30000016;

constexpr engine::Point kConditionsMiddle{320, 138};
constexpr engine::Point kTargetPos{320, 500};
constexpr engine::Point kItemPlaces[] = {{320, 228}, {548, 396}, {516, 650}, {124, 650}, {92, 396}};
constexpr engine::Rectangle kForm{190, 660, 260, 34};
constexpr engine::Point kConfirmPos{230, 762};
constexpr engine::Point kCostPos{230, 836};
constexpr double kCostWidth = 180;

} // namespace

Assets EvolvePanel::createNeedSkinInfos() {
    return atlasFiles({"texture/evolve/evolve"}, {kGround});
}

void EvolvePanel::onShow() {
    // The content is built at the first showing and reused afterwards.
    if (!m_content)
        build();
}

// If only a reply was lost, the card has become another one, which the player can choose.
void EvolvePanel::refresh() {
    // A card that is still held is drawn again with its current data; otherwise the target is
    // cleared. During an evolution the table is left alone, because `onReply` and the animation
    // change it.
    if (!m_isEvolving)
        m_roleTable->heldCard() ? m_roleTable->updateData(m_roleTable->cardInfo()) : setTarget(nullptr);
    showCosts();
}

void EvolvePanel::onDispose() {
    // The picker isn't added to this panel as a child, so it has to be disposed here. It is null
    // if the panel was never built.
    if (p_selectCardPanel)
        p_selectCardPanel->dispose();
}

void EvolvePanel::build() {
    const Ref<ScreenFrame> frame = add<ScreenFrame>(
        {}, ScreenFrame::Look{.title = kEvolve["title"], .ground = TextureManager::GetLocalTexture(kGround)});
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    m_content = &frame->content();
    addCentred(*m_content, kConditionsMiddle, kEvolve["topLabel"]);
    m_confirm = m_content->add<GameButton>(kConfirmPos, kEvolve["confirm"]);
    m_confirm->setPicture(engine::ButtonState::Disabled, kEvolve["confirm_off"]);
    m_confirm->setName("start");
    m_confirm->onClick(whileAlive([this] { confirm(); }));
    m_costLabel =
        m_content->add<upgrade::NumberLabel>(kCostPos, kCostWidth, upgrade::NumberLabel::Currency::Coins);
    m_costLabel->setName("cost");
    m_form = addLabel(*m_content, kForm, "", centred(24, ink::kGood));

    // The materials share a container so that the animation can hide and restore them together.
    m_ring = m_content->add<engine::Container>({});
    for (int i = 0; i < std::ssize(m_items); ++i) {
        m_items[i] = m_ring->add<EvolveItem>(kItemPlaces[i], std::to_string(kFirstMaterial + i));
        m_items[i]->setName("material" + std::to_string(i));
        m_items[i]->onItemTouch = [this](const std::string& id) { showItem(id); };
    }
    showCosts();
    m_roleTable = m_content->add<EvolveRoleTable>(kTargetPos, kEvolve, EvolveRoleTable::Stars::Shown);
    onTap(*m_roleTable, whileAlive([this] { pickTarget(); }));
    p_selectCardPanel = make<CardPicker>(make<CardMediator>(), SortFields::of({"quality>"}));
}

void EvolvePanel::showCosts() {
    for (const Ref<EvolveItem>& item : m_items) {
        const std::string& id = item->sourceId();
        item->setCount(m_cost["suit"][id].toInt(), SuitInfoManager::instance().getItem(id));
    }
    m_costLabel->setValue(m_cost["user"]["gamepoint"].toInt());
}

void EvolvePanel::showItem(const std::string& id) {
    if (!m_detailPanel)
        m_detailPanel = make<goodsPanels::type2::ItemDetailPanel>();
    m_detailPanel->updateData(id);
    m_detailPanel->show();
}

void EvolvePanel::pickTarget() {
    if (m_isEvolving)
        return;
    const Ref<CardInfo>& card = m_roleTable->cardInfo();
    // A card of another colour is among the locked ones below, so it isn't handed over as
    // selected.
    const bool isOffered = card && card->statusConfig->color == kColor;
    SourceIds locked = upgrade::cardsNotOfColor(kColor);
    locked.push_back(UserInfoManager::s_user()->refineId); // This card is away at the trial meeting.
    p_selectCardPanel->open(
        {.cardType = CardType::Cards,
         .selected = isOffered ? m_roleTable->selectedIds() : SourceIds(),
         .locked = locked},
        whileAlive([this](const Choice& choice) { setTarget(choice.empty() ? nullptr : choice[0].card); }));
}

void EvolvePanel::setTarget(const Ref<CardInfo>& card) {
    m_roleTable->updateData(card);
    m_form->setText("");
    const Ref<CardConfigInfo> form = card ? CardConfigManager::instance().getCardConfigBySourceID(
                                                std::to_string(card->statusConfig->evolveID))
                                          : nullptr;
    // Without a card the button stays on, so that a tap can tell the player to choose one. It goes
    // off only for a card that has no further form.
    m_confirm->setTouchable(!card || form);
    // The cost of the previous card must not stand while that of the new one is being asked for.
    m_cost = {};
    if (!card)
        return;
    if (!form)
        return say::alert("EVO_NOT_EVOLVE");
    m_form->setText(LanguageHelper::T2("EVO_BECOMES", form->name));
    EvolveModule::instance().getEvolveInfo(
        card->id, whileAlive([this](const Value& reply) {
            // After a refusal `m_cost` stays empty; the display is brought up to date either way.
            if (succeeded(reply, {{Codes::ERR_SUMMON_PARAMS, Tell::Alert, "ERROR_CODE_PARAMS"},
                                  {.words = reply["r"].toText()}}))
                m_cost = reply["expendGoods"];
            showCosts();
        }));
}

void EvolvePanel::confirm() {
    const Ref<CardInfo> card = m_roleTable->cardInfo();
    if (!card)
        return say::tip("EVO_HASNT_CHOOSE");
    if (!checkReady(*card, m_cost))
        return;
    // A player who already owns the evolved form is asked first; otherwise the evolution starts at
    // once.
    if (BagModule::instance().getItem(std::to_string(card->statusConfig->evolveID)) > 0)
        say::ask("EVO_OWNED", whileAlive([this, card] { evolve(card); }));
    else
        evolve(card);
}

void EvolvePanel::evolve(const Ref<CardInfo>& card) {
    m_isEvolving = true;
    // Prevents a second request while this one runs; `onReply` turns the button on again after a
    // refusal, `finish` after a success.
    m_confirm->setTouchable(false);
    // The id is read before sending, so that the reply handler can load the new form by it.
    const std::string form = std::to_string(card->statusConfig->evolveID);
    evolveCard(card, m_cost, whileAlive([this, form](const Value& reply) { onReply(reply, form); }));
}

void EvolvePanel::onReply(const Value& reply, const std::string& form) {
    // The level refusal passes without a message, while the others are told to the player. In each
    // case the card and its cost stay, so the player can try again.
    if (!succeeded(reply, {{Codes::ERR_NOT_ENOUGH_LEVEL, Tell::Nothing},
                           {Codes::ERR_NOT_ENOUGH_STAR, Tell::Tip, "EVO_NOT_LV"},
                           {Codes::ERR_IN_TEAM, Tell::Tip, "EVO_NOT_FORMATION"},
                           {Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Tip, "ERROR_CODE_NOT_GOLDPOINT"},
                           {Codes::ERR_NOT_ENOUGH_SUIT, Tell::Tip, "EVO_NOT_SUIT"},
                           {.words = reply["r"].toText()}})) {
        m_isEvolving = false;
        return m_confirm->setTouchable(true);
    }
    // The new form may arrive while the animation is still running; `onLabel` and `finish` deal
    // only with whether the table is visible.
    CardInfoManager::SyncGetCardInfo(
        form, whileAlive([this](const Ref<CardInfo>& card) { m_roleTable->updateData(card); }));
    m_form->setText("");
    // `evolveCard` has already booked the goods, so the owned counts are read anew. The needs stay
    // as they were, since `m_cost` still holds the cost of this evolution.
    showCosts();
    playEvolution();
}

void EvolvePanel::playEvolution() {
    const auto start = [this](AnimationSprite& sprite) {
        // The main music pauses for the length of the animation; `finish` resumes it.
        SoundManager::instance().pauseMainSound();
        SoundManager::instance().stream("texture/common/music/evolve.mp3");
        sprite.armature().on(engine::Skeleton::kLabel, whileAlive([this](const engine::Event& event) {
                                 onLabel(*event.data<std::string>());
                             }));
    };
    playOnce(*m_content, {.folder = "texture/animations/evolve",
                          .symbol = "xinga",
                          .at = kTargetPos,
                          .onDone = [this] { finish(); },
                          .onStart = start});
}

// Labels in the animation set the moments at which the parts of the screen change: "icon" takes
// away the materials, "hide" the old card, and "show" brings the table back.
void EvolvePanel::onLabel(std::string_view label) {
    if (label == "icon") {
        m_ring->setVisible(false);
    } else if (label == "hide") {
        m_roleTable->setVisible(false);
    } else if (label == "show") {
        // Adding the table again puts it last among the content's children, so that it comes out
        // above the animation.
        m_content->addChild(m_roleTable);
        m_roleTable->setVisible(true);
    }
}

void EvolvePanel::finish() {
    m_isEvolving = false;
    m_confirm->setTouchable(true);
    // Both are shown again whichever labels came, so an animation without "show" can't leave the
    // table hidden.
    m_ring->setVisible(true);
    m_roleTable->setVisible(true);
    say::tip("EVO_SUCCESS");
    SoundManager::instance().resumeMainSound();
}

} // namespace client::evolve
