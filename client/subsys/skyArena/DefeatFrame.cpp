/*
 * Builds its bubble and head picture once, hidden, and shows them each time updateData() puts in a
 * winner's name. A call while the bubble is up replaces the text and starts the pop over.
 */
#include "client/subsys/skyArena/DefeatFrame.h"

#include "client/components/Labels.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::skyArena {

namespace {

constexpr engine::Point kHeadPos{280, -32};
constexpr double kFontSize = 20;
constexpr double kShownSeconds = 2;

} // namespace

DefeatFrame::DefeatFrame() : m_text(makeBubble(*this, kFontSize)) {
    add<engine::Image>(kHeadPos, kPictures["head"]);
}

void DefeatFrame::updateData(const std::string& winner) {
    m_text->setText(LanguageHelper::T2("SKY_INFO_7", winner));
    pop(*this, kShownSeconds);
}

} // namespace client::skyArena
