#include "client/subsys/bossFight/BossControl.h"

#include "client/components/Labels.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/utils/FormatHelper.h"

namespace client::bossFight {

namespace {

constexpr engine::Rectangle kName{20, 384, 260, 40};
constexpr engine::Color kNameColor = 0x4B2A1A;
constexpr engine::Point kCardPos{150, 342};
constexpr double kCardScale = 0.7;
constexpr engine::Rectangle kBar{24, 434, 252, 34};
constexpr engine::Point kKilledMiddle{150, 230};

} // namespace

BossControl::BossControl() {
    add<engine::Image>({}, kPictures["wanted"]);
    m_card = add<CardView>(kCardPos);
    m_card->setScale(kCardScale);
    // There is no source id to draw until the first updateData().
    m_card->setVisible(false);
    m_name = addLabel(*this, kName, "Boss",
                      {.size = 30,
                       .color = kNameColor,
                       .bold = true,
                       .align = engine::HAlign::Center,
                       .vertical = engine::VAlign::Middle});
    m_bar = add<FillBar>({kBar.x, kBar.y}, engine::Size{kBar.width, kBar.height}, FillBar::Hue::Red);
    m_health = addLabel(*this, kBar, {}, centred(20));
    m_killed = addCentred(*this, kKilledMiddle, kPictures["killed_icon"]);
    m_killed->setVisible(false);
}

void BossControl::updateData(const std::string& name, const std::string& sourceId, double health) {
    m_name->setText(name);
    m_card->setSouceId(sourceId, CardView::Extras::None);
    m_card->setVisible(true);
    m_bar->setShare(health);
    // The share is rounded to hundredths of a percent: 0.0705 becomes 705, which splits into 7 and
    // 5 and reads 7.05%.
    const int hundredths = Value(health * 10'000 + 0.5).toInt();
    m_health->setText(std::to_string(hundredths / 100) + "." + FormatHelper::twoDigits(hundredths % 100) +
                      "%");
    // Tests the share and not the text: 0.00004 reads 0.00%, yet the boss is not marked as killed.
    m_killed->setVisible(health <= 0);
}

} // namespace client::bossFight
