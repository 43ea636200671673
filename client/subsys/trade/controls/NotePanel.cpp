/*
 * Runs the notice through a clipped window, frame by frame, and opens an editor on a tap if the
 * player's office allows it. The office is read afresh from HallMemory on each tap and each
 * AlterNote, so a change of rank takes effect without rebuilding the banner. The editor is made on
 * first use and kept.
 */
#include "client/subsys/trade/controls/NotePanel.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/HallMemory.h"
#include "client/subsys/trade/controls/NoteControl.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Rectangle kWindow{170, 6, 380, 40};
// Just outside the window, whose right edge is at 170 + 380 = 550.
constexpr double kStartX = 560;
constexpr double kEndX = 120; // Of the text's right edge.
constexpr double kStepAFrame = 2;

} // namespace

NotePanel::NotePanel() : GameButton(kTrade["my_trade/note_bg"]) {
    setName("note");
    setScaleWhenDown(1);
    auto window = add<engine::Container>({});
    window->setClip(kWindow);
    window->setTouchable(false);
    m_text =
        window->add<engine::TextField>({kStartX, kWindow.y}, kWindow.width, kWindow.height, "", outlined(25));
    m_text->setAutoSize(engine::TextField::AutoSize::Horizontal);
    on(engine::event::kFrame, [this] { advance(); });
    onClick([this] { edit(); });
}

// Defined here because the header only declares NoteControl, and releasing m_editor needs the
// whole type.
NotePanel::~NotePanel() = default;

void NotePanel::AlterNote(std::string text) {
    std::ranges::replace(text, '\n', ' '); // The editor has several lines, the banner one.
    m_text->setText(text.empty() || text == "null" ? LanguageHelper::T("TRADE_NO_NOTICE") : text);
    if (m_editor && !PermissionControl::changeNote(HallMemory::instance().myOfficalRank))
        m_editor->close(); // The player has lost the office while writing.
}

void NotePanel::onDispose() {
    // The editor is not added as a child of the banner, so it is disposed by hand.
    if (m_editor)
        m_editor->dispose();
}

void NotePanel::advance() {
    const double x = m_text->x() - kStepAFrame;
    // A text 400 wide starts again once its x reaches 120 - 400 = -280, when its right edge is 50
    // left of the window.
    m_text->setX(x <= kEndX - m_text->width() ? kStartX : x);
}

void NotePanel::edit() {
    if (!PermissionControl::changeNote(HallMemory::instance().myOfficalRank))
        return say::tip("TRADE_NO_ENOUGH_AUTHOR");
    if (!m_editor) {
        m_editor = make<NoteControl>();
        m_editor->onCreate = whileAlive([this](const std::string& text) {
            m_editor->close();
            AlterNote(text);
            // AlterNote works on its own copy, so the line breaks are kept here.
            HallMemory::instance().note = text;
        });
    }
    m_editor->show();
}

} // namespace client::trade
