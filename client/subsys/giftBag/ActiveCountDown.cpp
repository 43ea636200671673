#include "client/subsys/giftBag/ActiveCountDown.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"

namespace client::giftBag {

namespace {

struct Unit {
    const char* word;
    int seconds;
};
constexpr Unit kUnits[] = {{"天", 86400}, {"时", 3600}, {"分", 60}, {"秒", 1}};

constexpr double kHeight = 36;
constexpr double kCaptionWidth = 90;
constexpr double kFigureWidth = 44;
constexpr double kUnitWidth = 28;

} // namespace

ActiveCountDown::ActiveCountDown(std::string_view key, Down down) : m_key(key) {
    setVisible(false);
    setTouchable(false);
    addLabel(*this, {0, 0, kCaptionWidth, kHeight}, "剩余时间", outlined(20, ink::kName));
    const std::size_t figures = std::size(kUnits) - (down == Down::ToMinutes ? 1 : 0);
    for (std::size_t i = 0; i < figures; ++i) {
        const engine::Rectangle place{kCaptionWidth + i * (kFigureWidth + kUnitWidth), 0, kFigureWidth,
                                      kHeight};
        addGround(*this, place, Ground::Hollow);
        m_figures.push_back(addLabel(*this, place, "", centred(21)));
        addLabel(*this, {place.x + kFigureWidth, 0, kUnitWidth, kHeight}, kUnits[i].word,
                 centred(19, ink::kName));
    }
}

ActiveCountDown::~ActiveCountDown() = default;

void ActiveCountDown::updateData(double seconds) {
    if (!(seconds > 0))
        return;
    m_countDown = make<CountDownBase>(seconds);
    m_countDown->onAdvaneTime = whileAlive([this](double) { show(m_countDown->timeCounter()); });
    m_countDown->onComplete = whileAlive([this] { show(0); });
    TimerManager::instance().addCountDown(m_key, m_countDown);
    setVisible(true);
    show(seconds);
}

void ActiveCountDown::show(double seconds) {
    int left = std::max(0, Value(seconds).toInt());
    if (std::exchange(m_shown, left) == left)
        return;
    for (std::size_t i = 0; i < m_figures.size(); ++i) {
        const int figure = left / kUnits[i].seconds;
        left %= kUnits[i].seconds;
        m_figures[i]->setText(FormatHelper::twoDigits(figure));
    }
}

void ActiveCountDown::onDispose() {
    if (m_countDown)
        m_countDown->clear();
}

} // namespace client::giftBag
