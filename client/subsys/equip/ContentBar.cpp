#include "client/subsys/equip/ContentBar.h"

#include "client/components/Labels.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/LanguageHelper.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kBox{0, 0, 470, 240};
constexpr engine::Point kRecipePos{235, 100};
constexpr engine::Rectangle kPrice{0, 243, 470, 34};

} // namespace

ContentBar::ContentBar() {
    addGround(*this, kBox, Ground::Hollow);
    m_recipe = add<CompoundPanel>(kRecipePos);
    m_ways = add<GettedWayPanel>({});
    m_price = addLabel(*this, kPrice, "", centred(22, ink::kName));
}

void ContentBar::updateData(std::string_view sourceID, std::string cardID) {
    const bool hasRecipe = !recipeOf(sourceID).empty();
    m_recipe->setVisible(hasRecipe);
    m_price->setVisible(hasRecipe);
    m_ways->setVisible(!hasRecipe);
    if (hasRecipe) {
        m_recipe->updateData(sourceID);
        m_price->setText(LanguageHelper::T("EQUIP_DESC1") + std::to_string(rowOf(sourceID)->price));
    } else {
        m_ways->updateData(sourceID, std::move(cardID));
    }
}

} // namespace client::equip
