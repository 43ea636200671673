/*
 * Builds a strip of pictures that takes no touches: title image, host, explanation and label, then
 * a row of three prizes, all placed in the constructor.
 */
#include "client/subsys/activity/DesPanel.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/managers/GoodsHelper.h"
#include "engine/display/Image.h"

namespace client::activity {

namespace {

constexpr engine::Point kHostPos{4, 10};
constexpr engine::Point kExplainPos{226, 70};
constexpr engine::Point kLabelPos{226, 204};
constexpr engine::Point kFirstPrize{366, 222};
constexpr engine::Point kPrizeStep{88, 0};
constexpr engine::Point kTagOffset{0, 31};
constexpr double kPrizeScale = 0.66;

} // namespace

DesPanel::DesPanel(const Pictures& pictures, std::string_view host, const std::array<Prize, 3>& prizes) {
    setTouchable(false);
    add<engine::Image>({}, pictures["title_image"]);
    add<engine::Image>(kHostPos, pictures[host]);
    add<engine::Image>(kExplainPos, pictures["explain"]);
    add<engine::Image>(kLabelPos, pictures["label1"]);
    // Each prize stands 88 to the right of the one before, at x 366, 454 and 542.
    engine::Point at = kFirstPrize;
    for (const Prize& prize : prizes) {
        auto head = add<CardHeadPortrait>(at);
        head->setHead(GoodsHelper::getGoodsIcon(prize.section, prize.key));
        head->setScale(kPrizeScale);
        // The tag is added after its head so that it lies over it; an empty tag adds no picture.
        if (!prize.tag.empty())
            addCentred(*this, at + kTagOffset, pictures[prize.tag]);
        at += kPrizeStep;
    }
}

} // namespace client::activity
