/*
 * Adds up the experience of the chosen entries for the frame's label, after each build and each
 * change of selection.
 */
#include "client/subsys/selectCardPanel/CardMediator.h"

namespace client::selectCardPanel {

namespace {

constexpr std::int64_t kShortenedFrom = 100'000;
constexpr std::int64_t kMyriad = 10'000; // The glyph "w".
constexpr double kNarrowScale = 0.8;

} // namespace

void ExpCardMediator::buildData(const Picking& picking) {
    // The base fills and marks the entries that `showExp` adds up, so it has to run first.
    CardMediator::buildData(picking);
    showExp();
}

void ExpCardMediator::onCardListItemSelectStateChange(CardItem& row) {
    CardMediator::onCardListItemSelectStateChange(row);
    showExp();
}

void ExpCardMediator::showExp() {
    if (!cardList)
        return;
    std::int64_t sum = 0;
    for (const Ref<CardItemData>& entry : cardList->itemDatas)
        sum += entry->isSelected ? entry->feedExp() : 0;
    TextureLabel& label = *cardFrame->expLabel;
    // 99999 is written in full, while 123456 becomes "12w": the division cuts off and does not
    // round.
    label.setText(sum < kShortenedFrom ? std::to_string(sum) : std::to_string(sum / kMyriad) + "w");
    // Without this, a short sum that follows a long one would stay narrowed.
    label.textObject().setScale(1);
    if (label.textObject().width() > label.width())
        label.textObject().setScale(kNarrowScale);
}

} // namespace client::selectCardPanel
