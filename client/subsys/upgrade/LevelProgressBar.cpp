/*
 * Shows a card's level beside a bar whose limits are the experience at which each reachable level
 * begins. `updateData` sets these limits, and `levelAt` later derives each shown level from them,
 * so it has to run before `runTo` or `setGrowLv` for a new card. The preview blink and the run
 * both write the same level text, which is why a run first ends the blink.
 */
#include "client/subsys/upgrade/LevelProgressBar.h"

#include <algorithm>

#include "client/configs/CardExpConfig.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::upgrade {

namespace {

constexpr double kLevelWidth = 120;
constexpr double kGlyphGap = -3;
constexpr engine::Point kGroundPos{186, 3};
constexpr engine::Point kFillPos{190, 7};
constexpr double kFillWidth = 185;
constexpr double kFillStart = 14;
constexpr double kFillMiddle = 156;

struct Fade {
    double seconds;
    double alpha;
    bool endsOnPreview;
};
// One round takes 2.1 seconds. The text changes at the end of the fades to 0, while it can't be
// seen: first to the preview, then back to the present level.
constexpr Fade kBlink[] = {{0.6, 0, true}, {0.6, 1, true}, {0.3, 0, false}, {0.6, 1, false}};

} // namespace

LevelProgressBar::LevelProgressBar() {
    m_level = add<TextureTextField>({}, kUpgrade.atlas(), "font/", "", kGlyphGap);
    m_level->setName("level");
    m_level->hAlign = engine::HAlign::Right;
    m_level->setWidth(kLevelWidth);
    m_limit = add<TextureTextField>({kLevelWidth, 0}, kUpgrade.atlas(), "font/", "", kGlyphGap);
    add<engine::Image>(kGroundPos, kUpgrade["progress_bar_bg"]);
    m_bar = add<S3ImageProgressBar>(
        kFillPos, make<engine::ThreeSlice>(kUpgrade["progress_bar"], kFillStart, kFillMiddle), kFillWidth);
    // Keeps the level text in step while the bar runs through several levels.
    m_bar->onProgressFull = [this] {
        showLevel(levelAt(m_bar->value()));
        return false;
    };
    updateData(nullptr);
}

void LevelProgressBar::updateData(const CardInfo* card) {
    m_hasCard = card != nullptr;
    std::vector<double> begins;
    const int reach = card ? reachOf(*card) : 0;
    for (int level = 1; level <= reach; ++level)
        begins.push_back(CardExpConfig::instance().GetCardMaxExp(card->statusConfig->color, level));
    // Without a card the bar still gets a range, 0 to 1, and stands at its start.
    m_bar->setVaueLimits(card ? begins : std::vector<double>{0, 1});
    m_bar->setValue(card ? card->exp : 0);
    showLevel(levelAt(m_bar->value()));
    m_limit->setText("l" + std::to_string(card ? card->lvLimit : 0));
}

void LevelProgressBar::runTo(int exp) {
    removeEffect();
    m_isRunning = true;
    // `from` is fixed when the run starts, so listeners get the total gain so far: from 100,
    // reaching 150 reports 50.
    m_bar->onProgressUpdate = [this, from = m_bar->value()](double reached, double) {
        if (onCustomProgressUpdate)
            onCustomProgressUpdate(static_cast<int>(reached - from));
    };
    m_bar->UpdateValueTo(exp, whileAlive([this] {
                             showLevel(levelAt(m_bar->value()));
                             // Cleared before the listener is told, so that it finds the bar at
                             // rest.
                             m_isRunning = false;
                             tell(onCustomComplete);
                         }));
}

void LevelProgressBar::setGrowLv(int exp) {
    gameClock().stopTweens(*m_level);
    blink(0, levelAt(exp));
}

void LevelProgressBar::removeEffect() {
    // A blink can be stopped in mid-fade or on the preview, so both alpha and text are put back.
    gameClock().stopTweens(*m_level);
    m_level->setAlpha(1);
    showLevel(levelAt(m_bar->value()));
}

int LevelProgressBar::levelAt(double exp) const {
    const std::vector<double>& begins = m_bar->vaueLimits();
    // Counts the limits not above `exp`. With limits 0, 100 and 300, 99 gives level 1, 100 gives
    // 2, and anything from 300 on gives 3.
    return m_hasCard ? static_cast<int>(std::ranges::upper_bound(begins, exp) - begins.begin()) : 0;
}

void LevelProgressBar::showLevel(int level) {
    m_level->setText("<Lv>" + std::to_string(level));
}

void LevelProgressBar::blink(std::size_t step, int preview) {
    const Fade& fade = kBlink[step];
    // `fade` may be held by reference because `kBlink` lives as long as the program.
    const auto goOn = whileAlive([this, &fade, step, preview] {
        showLevel(fade.endsOnPreview ? preview : levelAt(m_bar->value()));
        blink((step + 1) % std::size(kBlink), preview);
    });
    gameClock().tween(*m_level, {.seconds = fade.seconds, .ease = engine::ease::linear, .onComplete = goOn},
                      {{engine::Property::Alpha, fade.alpha}});
}

} // namespace client::upgrade
