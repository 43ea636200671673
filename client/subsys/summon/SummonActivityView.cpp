/*
 * Shows the event's picture, price and remaining time, with a button for a single draw. loadBg
 * asks for the event's data until a good reply has come, showEvent applies it, and updateView then
 * changes just the price after a draw. The button stays off until a reply says that the event is
 * running.
 */
#include "client/subsys/summon/SummonActivityView.h"

#include <algorithm>
#include <cctype>

#include "client/components/Say.h"
#include "client/managers/NotificationManager.h"
#include "client/module/SummonModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/summon/Atlas.h"
#include "client/subsys/summon/SummonTypeEnum.h"

namespace client::summon {

using namespace SummonTypeEnum;

namespace {

using engine::Point;

constexpr Point kPicturePos{0, 100};
constexpr Point kButtonPos{190, 525};
constexpr Point kPricePos{260, 605};
constexpr Point kClockGroundPos{45, 40};
constexpr Point kClockPos{60, -32};
constexpr engine::Rectangle kClockGaps[] = {{117, 70, 100, 50}, {180, 70, 100, 50}, {245, 70, 100, 50}};

// None and Announced both leave the button off, but with Announced the remaining time is still
// shown.
enum Status { None = -1, Announced = 0, Running = 1 };

// The name comes from the server, and must not lead out of the folder.
std::string pictureOf(const Value& info) {
    const std::string name = info["image"].toText();
    // An empty name would pass all_of, hence the separate check. "event_2" is used as it is, while
    // "../a" holds dots and a slash and falls back to frame_bg3. The letter is unsigned because
    // std::isalnum is undefined for most negative values.
    const bool isPlain = !name.empty() && std::ranges::all_of(name, [](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || letter == '-';
    });
    return "texture/summon/" + (isPlain && info["status"].toInt() != None ? name : "frame_bg3") + ".png";
}

} // namespace

SummonActivityView::SummonActivityView(OnDraw onDraw)
    : SummonBaseView(std::move(onDraw)),
      m_picture(add<ImageLoader>(kPicturePos)),
      m_button(addDrawButton(*this, kButtonPos, "count_1", "drawEvent")),
      m_label(add<PriceLabel>(kPricePos)),
      m_clockGround(add<engine::Image>(kClockGroundPos)),
      m_clock(add<DaysLeft>(kClockPos, ACTIVE_TIME)) {
    for (const engine::Rectangle& gap : kClockGaps)
        m_clock->addField(gap, 26);
    m_button->setTouchable(false);
    m_label->setVisible(false);
    m_button->onClick(whileAlive([this] { p_onDraw(ACTIVITY, DRAW_1); }));
}

void SummonActivityView::loadBg() {
    // A good reply alone sets the flag, so a failed request is repeated at the next call.
    if (m_hasInfo)
        return;
    SummonModule::instance().actSummonInit(whileAlive([this](const Value& reply) {
        if (succeeded(reply))
            showEvent(reply["info"]);
    }));
}

void SummonActivityView::updateView(const Value& drawReply) {
    // The price in a draw's reply is taken as final, so the factor is 1 and no discount is
    // written.
    setPrice({drawReply["price"], 1});
}

void SummonActivityView::showEvent(const Value& info) {
    m_hasInfo = true;
    const int status = info["status"].toInt();
    m_button->setTouchable(status == Running);
    m_label->setVisible(status == Running);
    const int secondsLeft = status == None ? 0 : info["laveTime"].toInt();
    m_clock->updateData(secondsLeft);
    m_clock->setVisible(secondsLeft > 0);
    m_clockGround->setTexture(kSummon[status == Running ? "timeBg" : "timeBg1"]);
    m_clockGround->setVisible(secondsLeft > 0);
    m_picture->updateData(pictureOf(info));
    if (status == Running)
        setPrice({info["price"], info["discount"]});
    NotificationManager& notices = NotificationManager::instance();
    // Once the event's data has been shown, the notice that announced it is cleared; a notice
    // without the event's mark stays.
    if (notices.getNoticeObject(MessageBCEnum::NO_SUMMON)[MessageBCEnum::ACT_SUMMON].isTrue())
        notices.setNoticeObject(MessageBCEnum::NO_SUMMON, nullptr);
}

void SummonActivityView::setPrice(const Price& price) {
    m_price = price;
    m_label->show(price);
}

} // namespace client::summon
