/*
 * Adds to the plain progress bar a pair of markers that ride on its end, and a caption below.
 * `setValue` moves the bar and the markers together, while the markers turn by themselves with
 * each frame. The caption comes into being with the first text.
 */
#include "client/components/DownloadProcess.h"

#include <algorithm>
#include <cmath>

#include "client/managers/TextureManager.h"
#include "client/tools/EffectTools.h"

namespace client {

namespace {

constexpr double kMarkersY = 7;
constexpr double kTurnInFrame = 0.1; // Radians; the second marker turns the other way.
constexpr double kCaptionY = 20;
constexpr double kCaptionHeight = 80;

} // namespace

DownloadProcess::DownloadProcess(double rangeMove, Look look)
    : QelProgress(rangeMove, std::move(look)), m_markers(add<engine::Container>({0, kMarkersY})) {
    // Two copies of one picture lie on each other and turn in opposite directions.
    for (double turn : {kTurnInFrame, -kTurnInFrame}) {
        auto marker = m_markers->add<engine::Image>({}, TextureManager::GetCommonTexture("loading/round"));
        // Whole numbers: a picture 25 wide turns around 12, not 12.5.
        marker->setPivot({std::trunc(marker->width() / 2), std::trunc(marker->height() / 2)});
        // The handler belongs to the marker, so it holds a plain pointer; a counted one would keep
        // the marker alive for ever.
        marker->on(engine::event::kFrame,
                   [marker = marker.get(), turn] { marker->setRotation(marker->rotation() + turn); });
    }
}

void DownloadProcess::setValue(double ratio) {
    // Keeps the markers from running past the bar's end when more arrives than was expected.
    ratio = std::min(ratio, 1.0);
    QelProgress::setValue(ratio);
    m_markers->setX(p_rangeMove * ratio);
    // Brings the markers back above whatever was added after them, such as the caption.
    setChildIndex(*m_markers, kTop);
}

void DownloadProcess::ShowText(std::string text) {
    if (!m_caption) {
        engine::TextStyle style{.size = 18,
                                .color = engine::kWhite,
                                .align = engine::HAlign::Center,
                                .outline = EffectTools::OutlineFilters()};
        m_caption = add<engine::TextField>({0, kCaptionY}, p_rangeMove, kCaptionHeight, "", style);
        m_caption->setAutoSize(engine::TextField::AutoSize::Vertical);
    }
    m_caption->setText(std::move(text));
}

} // namespace client
