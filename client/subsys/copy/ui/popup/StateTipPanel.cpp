/*
 * Lists the team's current effects in a scrolling area, or shows a notice if there are none.
 * updateData() rebuilds the rows from the data it is given, and addRow() lays out picture, text
 * and count for one entry.
 */
#include "client/subsys/copy/ui/popup/StateTipPanel.h"

#include "client/components/Labels.h"
#include "client/components/TextureLabel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/ui/ToolButton.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Size kSize{511, 410};
constexpr engine::Rectangle kGroundPlace{25, 80, 461, 250};
constexpr engine::Rectangle kListPlace{50, 86, 411, 238};
constexpr double kRowGap = 5;
constexpr engine::Rectangle kTextPlace{86, 0, 325, 54};
constexpr engine::Point kCountPos{42, 26};
constexpr double kTextSize = 20;
constexpr double kButtonY = 340;

} // namespace

StateTipPanel::StateTipPanel() : BasePanel(kSize) {
    setTitle({.band = "t0", .icon = "icon0"});
    addListGround(*this, kGroundPlace);
    m_scroll = add<ScrollRows>({kListPlace.x, kListPlace.y},
                               engine::Size{kListPlace.width, kListPlace.height}, kRowGap);
    // Shares the list's place, so only one of the two may have something to show; updateData()
    // sees to that.
    m_nothing =
        addLabel(*this, kListPlace, LanguageHelper::T("FIGHT_NO_STATE"), centred(kTextSize, ink::kQuiet));
}

void StateTipPanel::updateData(const std::vector<BuffData>& state, const Labels& labels, Answer answer) {
    onCallback = std::move(answer);
    setButton(labels, kButtonY);
    // The panel is reused, so the old rows have to go before the new ones are added.
    m_scroll->clear();
    for (const BuffData& buff : state)
        addRow(buff);
    m_nothing->setVisible(state.empty());
}

void StateTipPanel::addRow(const BuffData& buff) {
    const Ref<engine::Container> row = m_scroll->addRow();
    // An entry without a picture still gets its row, with text and count in their usual places.
    if (!buff.imageId.empty())
        row->add<engine::Image>({}, kFightAtlas["buff/" + buff.imageId]);
    addLabel(*row, kTextPlace, buff.dec, outlined(kTextSize));
    const Ref<TextureLabel> count = makeCountBadge();
    count->setPosition(kCountPos);
    count->setText(std::to_string(buff.count));
    // Added last, so that the count lies over the picture.
    row->addChild(count);
}

} // namespace client::copy
