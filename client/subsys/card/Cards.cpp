/*
 * Gives other screens small facts about cards: a fresh card for a source id, leadership, a
 * coloured name and a note. The functions keep no state of their own and draw on the config and
 * info managers. showCard instead takes the CardPanel from the menu, resets its listeners, hands
 * it the card and puts it up.
 */
#include "client/subsys/card/Cards.h"

#include <cstdlib>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/subsys/card/CardPanel.h"
#include "client/utils/LanguageHelper.h"

namespace client::card {

namespace {

// Tables write it in either way: "5935359" or "0x5A90FF".
engine::Color colorIn(const std::string& number) {
    // The base is set explicitly because strtoul with base 0 would read a leading zero as octal,
    // turning "010" into 8.
    const bool isHexadecimal = number.starts_with("0x") || number.starts_with("0X");
    char* end = nullptr;
    const unsigned long color = std::strtoul(number.c_str(), &end, isHexadecimal ? 16 : 10);
    // If no number could be read, as with an empty text, end stays at the start and the colour is
    // white rather than 0, which is black.
    return end == number.c_str() ? engine::kWhite : static_cast<engine::Color>(color);
}

} // namespace

Ref<CardInfo> freshCard(std::string_view sourceId) {
    if (CardConfigManager::instance().getCardConfigBySourceID(sourceId))
        return CardInfoManager::CreateCardInfoWithOutCache(Value::list({0, sourceId, 0, 0, 0}));
    Ref<CardInfo> unknown = make<CardInfo>();
    unknown->sourceID = sourceId;
    return unknown;
}

int leadershipOf(const Ref<CardInfo>& card) {
    return card ? card->statusConfig->getLeader(card->starLv) : 0;
}

ShownName shownName(const CardInfo& card) {
    if (card.equipColor <= 0)
        return {card.name(), engine::kWhite};
    const EquipConfigManager& stages = EquipConfigManager::instance();
    const std::string stage = stages.getCardColorNameByCardColor(card.equipColor);
    // Without a stage name the blank is left out too, but the colour still comes from the table.
    return {stage.empty() ? card.name() : card.name() + " " + stage,
            colorIn(stages.getCardColorByCardColor(card.equipColor))};
}

std::string noteOn(std::string_view sourceId) {
    if (FragInfoManager::IsFragById(sourceId))
        return LanguageHelper::T("CARD_FRAGMENT_NOTE");
    return LanguageHelper::T(CardConfigManager::isExpCard(sourceId) ? "CARD_FEED_NOTE" : "CARD_SOUL_NOTE");
}

void showCard(const Ref<CardInfo>& card, Values values) {
    const Ref<CardPanel> panel = Game::instance().getMenuAs<CardPanel>(MenuBtnEnum::CARD);
    // Listeners left by an earlier user of the panel would otherwise hear of this showing.
    panel->onClose = nullptr;
    panel->onBtnClick = nullptr;
    panel->updateData(card, {}, values);
    panel->Alert();
}

} // namespace client::card
