/*
 * Draws one hub entry from its ListItemData and runs its clock. updateData() rebuilds the signs,
 * decides whether the entry can be touched and may register a count-down. That count-down drives
 * advanceTime(), which rewrites the text until the time falls below 0 and then tells onReach.
 * m_time is both the clock's label and the mark that a count-down is registered.
 */
#include "client/subsys/activity/ListItem.h"

#include <algorithm>
#include <utility>

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/CountDownBase.h"
#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::activity {

namespace {

constexpr Pictures kPictures{"activity"};
constexpr engine::Size kSize{626, 180};
constexpr engine::Point kPicturePos{2, 15};
constexpr engine::Point kWordsPos{202, 25};
constexpr engine::Point kLockMiddle{112, 95};
constexpr engine::Rectangle kSign{446, 126, 164, 36};
constexpr engine::Rectangle kTime{206, 126, 232, 36};
constexpr engine::Color kLockedTint = 0x444444;
constexpr engine::Color kUsedUpTint = 0x999999;
constexpr engine::Color kClosedWordsTint = 0xC4C4C4;
constexpr int kMinute = 60;
constexpr int kHour = 60 * kMinute;
constexpr int kDay = 24 * kHour;
constexpr double kLeastWait = 3; // Else a server that says 0 seconds would be asked in every frame.

// The key depends on the id alone, so two items with the same id would use the same key.
std::string clockKey(const std::string& id) {
    return "com.subsys.activity.ListItem_" + id;
}

void addSign(engine::Container& signs, const engine::Rectangle& place, std::string text,
             engine::Color color) {
    addGround(signs, place, Ground::Hollow);
    addLabel(signs, place, std::move(text), centred(21, color));
}

} // namespace

// Members are initialised in the order of their declaration, so the picture is added first and the
// signs lie above it.
ListItem::ListItem() : m_picture(add<ImageLoader>(kPicturePos)), m_signs(add<engine::Container>({})) {
    setReportedSize(kSize.width, kSize.height);
    setTouchable(false);
}

void ListItem::updateData(ListItemData data) {
    // Must come before m_data is replaced, because the key of the running count-down is built from
    // the old id.
    stopClock();
    m_data = std::move(data);
    m_signs->disposeChildren();
    // An announced activity is locked at any level; otherwise the player's level decides.
    const bool isLocked = m_data.isReadyOpen || UserInfoManager::s_user()->level() < m_data.openLevel;
    showLevel(isLocked);
    showTime();
    // Zero tries bar the entry unless canNoCountTouch is set; a count below 0 never does.
    const bool isUsedUp = !isLocked && m_data.count == 0 && !canNoCountTouch;
    setTouchable(!isLocked && !isUsedUp);
    m_signs->add<engine::Image>(kWordsPos, kPictures["words/" + m_data.id])
        ->setTint(isLocked || isUsedUp ? kClosedWordsTint : engine::kWhite);
    const engine::Color tint = isLocked ? kLockedTint : isUsedUp ? kUsedUpTint : engine::kWhite;
    m_picture->updateData("texture/activity/label/" + m_data.id + ".png",
                          whileAlive([this, tint] { m_picture->setColor(tint); }));
}

void ListItem::advanceTime(double seconds) {
    m_data.time -= seconds;
    if (m_data.time >= 0)
        return writeTime();
    // Stopped before the call, so that a clock started by the handler of onReach is not removed
    // here.
    stopClock();
    tell(onReach, m_data);
}

void ListItem::showLevel(bool isLocked) {
    if (isLocked) {
        addCentred(*m_signs, kLockMiddle, kPictures["lock"]);
        addSign(*m_signs, kSign,
                m_data.isReadyOpen ? LanguageHelper::T("ACT_SOON")
                                   : LanguageHelper::T2("ACT_OPEN_LV", m_data.openLevel),
                ink::kName);
    } else if (m_data.count >= 0) {
        addSign(*m_signs, kSign, LanguageHelper::T2("ACT_TRIES_LEFT", m_data.count),
                m_data.count > 0 ? ink::kGood : ink::kBad);
    }
}

void ListItem::showTime() {
    // The negated test also turns away NaN, for which every comparison is false.
    if (!(m_data.time >= 0))
        return;
    addGround(*m_signs, kTime, Ground::Hollow);
    if (!m_data.timeLabelKey.empty()) {
        m_signs->add<engine::Image>({kTime.x, kTime.y}, kPictures[m_data.timeLabelKey]);
        return;
    }
    // A time of 0 becomes 3; in steps of one second it then goes 2, 1, 0, -1, and onReach is told
    // on the fourth.
    m_data.time = std::max(m_data.time, kLeastWait);
    m_time = addLabel(*m_signs, kTime, {}, centred(19));
    writeTime();
    // The count-down runs a second longer than `time`, so that it still ticks when `time` reaches 0.
    auto clock = make<CountDownBase>(m_data.time + 1);
    clock->onAdvaneTime = whileAlive([this](double seconds) { advanceTime(seconds); });
    TimerManager::instance().addCountDown(clockKey(m_data.id), clock);
}

void ListItem::writeTime() {
    // In its last minute the clock still shows one minute. For 93784 seconds the parts are 1 day,
    // 2 hours and 3 minutes; the 4 seconds left over are dropped.
    const int seconds = std::max(Value(m_data.time).toInt(), kMinute);
    m_time->setText(LanguageHelper::T2(
        m_data.isReadyOpen ? "ACT_OPENS_IN" : "ACT_ENDS_IN", FormatHelper::twoDigits(seconds / kDay),
        FormatHelper::twoDigits(seconds % kDay / kHour), FormatHelper::twoDigits(seconds % kHour / kMinute)));
}

void ListItem::stopClock() {
    if (std::exchange(m_time, nullptr))
        TimerManager::instance().removeCountDown(clockKey(m_data.id));
}

} // namespace client::activity
