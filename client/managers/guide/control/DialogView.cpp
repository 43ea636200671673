/*
 * Plays a list of lines in one `DialogBox` over a cover. Lines come from the caller or from the
 * dialogue file by id, and `show` is the one place that moves between them. With two lines, the
 * first slides in, a tap brings the second, and another tap takes the box away and tells
 * `onComplete`. A line with labels waits for the caller, who learns the choice from
 * `onLabelClick`.
 */
#include "client/managers/guide/control/DialogView.h"

#include "client/managers/TeamInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/guide/control/Atlas.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"
#include "client/utils/data/TeamInfo.h"
#include "engine/base/Trace.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"

#include <string>

namespace client::guide {

namespace {

constexpr double kBoxX = 30;
constexpr double kCoverAlpha = 0.5;

// The master key stands for the master of the player's battle team. Without a team or a master the
// result is empty, and the box then keeps its last portrait.
std::string speakerOf(const Value& line) {
    if (line["image_id"].text() != DialogBoxData::MASTER_KEY)
        return line["image_id"].toText();
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    return team && team->master() ? team->master()->sourceID : "";
}

} // namespace

DialogView::DialogView() {
    setName("guideDialog");
    m_box->onLabelBtnClick = [this](int index) { tell(onLabelClick, index); };
    on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
           const engine::Touch& touch = *event.data<engine::Touch>();
           // The index check keeps taps after the last line from telling `onComplete` again.
           if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled && m_index < m_lines.size() &&
               m_lines[m_index].labels.empty())
               show(m_index + 1);
       }));
}

void DialogView::updateDataByDialogId(std::string_view id) {
    const Value file = TextureManager::sGlobalAsset().json(kDialogFile);
    std::vector<DialogBoxData> lines;
    for (const Value& line : file.items()) {
        // Entries that share an id make up one dialogue, in the order of the file.
        if (line["id"].text() == id)
            lines.push_back({speakerOf(line), line["context"].toText()});
    }
    // An unknown id is only traced: the empty list then completes at once, so whoever waits for
    // the dialogue goes on.
    if (lines.empty())
        engine::traceError("no dialogue is called " + std::string(id));
    updateData(std::move(lines));
}

void DialogView::updateData(std::vector<DialogBoxData> lines) {
    m_lines = std::move(lines);
    show(0);
}

void DialogView::setCover(Cover cover) {
    if (m_cover)
        m_cover->dispose();
    const auto [width, height] = DesignSurface::kSize;
    if (cover == Cover::Dark) {
        m_cover = make<engine::Quad>(width, height, engine::kBlack);
        m_cover->setAlpha(kCoverAlpha);
    } else {
        m_cover = make<engine::Image>(kGuide["mask"]);
        m_cover->setWidth(width);
        m_cover->setHeight(height);
    }
    // Index 0 keeps the cover beneath the box, even if it is changed while a line is showing.
    addChild(m_cover, 0);
}

void DialogView::show(std::size_t index) {
    // Set before `onComplete` is told, so the view already counts as finished by then.
    m_index = index;
    if (index >= m_lines.size()) {
        m_box->removeFromParent();
        return tell(onComplete);
    }
    m_box->setPosition({kBoxX, m_lines[index].yPos});
    addChild(m_box);
    m_box->updateData(m_lines[index], index == 0 ? DialogBox::Entrance::SlidesIn : DialogBox::Entrance::None);
}

} // namespace client::guide
