/*
 * Adds a run's progress bar and a sweep mark to a place button, each built when first needed. A
 * negative percentage disposes of the bar, and a later one builds it anew, whereas the sweep mark
 * is kept and merely hidden. Both are centred on `main().x()`.
 */
#include "client/subsys/worldMap/WorldMapBtn.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/managers/effect/PointsMover.h"
#include "client/subsys/worldMap/Atlases.h"

namespace client::worldMap {

namespace {

constexpr engine::Size kBarText{135, 27};
constexpr double kBarEnd = 13;
constexpr double kBarMiddle = 109;
constexpr double kPercentGap = -5;
constexpr double kRunTop = -16;
constexpr double kSweepMarkY = -4;
constexpr double kShakeScale = 1.2;

} // namespace

WorldMapBtn::WorldMapBtn(Ref<engine::Texture> upState, std::string text, Ref<engine::Texture> downState)
    : PlaceButton(kMap, std::move(upState), std::move(text), std::move(downState)) {}

void WorldMapBtn::setProgress(double percent) {
    if (percent < 0) {
        // `m_run` is emptied before the disposal and is the one sign that a bar exists; `m_bar`
        // and `m_percent` are not reset here.
        if (const Ref<engine::Container> run = std::exchange(m_run, nullptr))
            run->dispose();
        return;
    }
    if (!m_run)
        buildRun();
    // Only the bar is capped: 50 makes it 67.5 wide, while 120 makes it 135 wide beside the number
    // 120.
    m_bar->setWidth(kBarText.width * std::min(percent, 100.0) / 100);
    m_percent->setText("g" + std::to_string(Value(percent).toInt()) + "%");
}

void WorldMapBtn::isOnWipe(bool isSwept) {
    if (isSwept && !m_sweepMark) {
        m_sweepMark = addCentred(*this, {main().x(), kSweepMarkY}, kMap["doing"]);
        // The name is fixed here, so `p_index` must be set before the first sweep is shown.
        m_sweepMark->setName("sweeping:" + p_index);
        m_sweepMark->setTouchable(false);
    }
    if (m_sweepMark)
        m_sweepMark->setVisible(isSwept);
}

void WorldMapBtn::shake() {
    const auto at = [](double scale, double seconds) {
        return PointsMover::KeyPoint{{{engine::Property::Scale, scale}}, seconds, engine::ease::easeOut};
    };
    // Each time is the length of its step: two swellings to 1.2 and back take 0.34 seconds in all.
    PointsMover::play(main(),
                      {at(1, 0), at(kShakeScale, 0.07), at(1, 0.07), at(kShakeScale, 0.1), at(1, 0.1)});
}

void WorldMapBtn::buildRun() {
    m_run = add<engine::Container>({main().x() - kBarText.width / 2, kRunTop});
    m_run->setTouchable(false);
    m_run->add<engine::Image>({}, kMap["progress_bar0"]);
    m_bar = m_run->add<engine::ThreeSlice>({}, kMap["progress_bar1"], kBarEnd, kBarMiddle);
    m_percent = m_run->add<TextureTextField>({0, -kBarText.height}, kMap.atlas(), "font/", "", kPercentGap);
    m_percent->setWidth(kBarText.width);
    m_percent->setHeight(kBarText.height);
}

} // namespace client::worldMap
