/*
 * Shows one progress bar for whichever update is running and tells `ConfigManager` when it appears
 * and goes. `show` creates the bar on first use, `set` moves it, and `hide` removes it. Without a
 * bar, `set` and `hide` do nothing, so `show` has to come first.
 */
#include "client/configs/UpdateBar.h"

#include <cstdio>

#include "client/configs/ConfigManager.h"
#include "client/managers/LayerManager.h"

namespace client {

namespace {

constexpr engine::Point kPlace{100, 780};
constexpr double kWidth = 440;

} // namespace

void UpdateBar::show(const std::string& caption) {
    if (!m_bar) {
        m_bar = make<DownloadProcess>(kWidth, QelProgress::Look{.line = "loading/line",
                                                                .background = "loading/bg",
                                                                .warning = "loading/line",
                                                                .warnLine = 1,
                                                                .offset = {}});
        m_bar->setPosition(kPlace);
        LayerManager::instance().messageParent->addChild(m_bar);
    }
    // Called on every `show`, also when the bar already stands and only its caption changes.
    ConfigManager::instance().startUpdate();
    m_bar->ShowText(caption);
}

void UpdateBar::hide() {
    if (!m_bar)
        return;
    // `m_bar` is emptied before the bar is disposed of, so the next `show` builds a new one.
    std::exchange(m_bar, nullptr)->dispose();
    ConfigManager::instance().updateComplete();
}

void UpdateBar::set(double share, const std::string& caption) {
    if (!m_bar)
        return;
    m_bar->setValue(std::min(share, 1.0));
    m_bar->ShowText(caption);
}

// 12800 of 81920 bytes gives "12.50/80.00 kb" after the line break.
std::string UpdateBar::amount(std::int64_t loaded, std::int64_t total) {
    constexpr double kKilobyte = 1024;
    char text[64];
    std::snprintf(text, sizeof text, "\n%.2f/%.2f kb", static_cast<double>(loaded) / kKilobyte,
                  static_cast<double>(total) / kKilobyte);
    return text;
}

} // namespace client
