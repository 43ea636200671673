/*
 * Supplies the base panel with its request and its rows. The base calls getPageData on each load
 * and createItem for each row it lacks, then hands the entries to the rows, which show a guild's
 * name and level.
 */
#include "client/subsys/trade/cityPanel/panel/ShowApplyPanel.h"

#include "client/components/Labels.h"
#include "client/components/TextureTextField.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/controls/Parts.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Rectangle kName{80, 24, 316, 42};
constexpr engine::Point kLevelPos{430, 32};

class ShowApplyItem final : public IItem {
    void showEntry(const Value& entry) override {
        m_name->setText(entry["unionsName"].toText());
        // The level is drawn with picture glyphs, not a font: 12 becomes "<Lv>12".
        m_level->setText(levelGlyphs(entry["lv"].toInt()));
    }

    Ref<engine::TextField> m_name = addLabel(*this, kName, "", centred(27));
    Ref<TextureTextField> m_level = addDigits(*this, kLevelPos);
};

} // namespace

void ShowApplyPanel::getPageData(const Value& subject, RequestInfo::Callback onReply) {
    TradeModule::instance().GetApplyData(subject["id"].toText(), std::move(onReply));
}

Ref<IItem> ShowApplyPanel::createItem() {
    return make<ShowApplyItem>();
}

} // namespace client::trade::cityPanel
