/*
 * Shows what the player has received as a picture beside a line of text. The constructor builds
 * the fixed caption and the empty fields, and updateData() fills them for each use.
 */
#include "client/subsys/copy/ui/popup/RewardTipPanel.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Point kHeadPos{120, 158};
constexpr engine::Rectangle kCaptionPlace{192, 104, 190, 40};
constexpr engine::Rectangle kAmountPlace{192, 144, 190, 66};
constexpr double kCaptionSize = 20;
constexpr double kAmountSize = 24;

} // namespace

RewardTipPanel::RewardTipPanel() : BasePanel(kSmall) {
    setTitle({.icon = "icon5", .iconY = -40});
    setContent();
    addLabel(*this, kCaptionPlace, LanguageHelper::T("FIGHT_YOU_GET"), outlined(kCaptionSize));
    m_dec = addLabel(*this, kAmountPlace, "", outlined(kAmountSize, ink::kName));
    m_head = add<CardHeadPortrait>(kHeadPos);
}

RewardTipPanel::~RewardTipPanel() = default;

void RewardTipPanel::updateData(std::string_view imageId, std::string dec, const Labels& labels,
                                Answer answer) {
    m_head->setHead(imageId);
    m_dec->setText(std::move(dec));
    // Replaces the callback even when the caller passes none, so that a reused panel does not call
    // the answer of an earlier reward.
    onCallback = std::move(answer);
    setButton(labels);
}

} // namespace client::copy
