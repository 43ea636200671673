/*
 * Builds one row of the list from its data in the constructor; the contents are not refreshed
 * afterwards, so new data needs a new row. Taps on the button and on the captain's window go out
 * through the two callbacks, which the owner has to set.
 */
#include "client/subsys/skyArena/ListItem.h"

#include "client/components/CardView.h"
#include "client/components/ImageButton.h"
#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/components/QualityIconHolder.h"
#include "client/configs/CardConfigManager.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"
#include "engine/display/Touch.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kPlate{0, 0, 600, 98};
constexpr engine::Point kFloorPos{6, 7};
constexpr engine::Rectangle kFloor{6, 7, 64, 84};
constexpr engine::Rectangle kWindow{78, 7, 116, 84};
constexpr engine::Point kCardPos{58, 126};
constexpr double kCardScale = 0.4;
constexpr engine::Point kQualityPos{-20, 22};
constexpr engine::Rectangle kName{210, 10, 236, 40};
constexpr engine::Rectangle kRank{210, 52, 140, 36};
constexpr engine::Rectangle kLevel{356, 52, 90, 36};
constexpr engine::Point kButtonPos{460, 21};

} // namespace

ListItem::ListItem(ListItemData data) : m_data(std::move(data)) {
    // Read from the member, since the parameter has been moved from by now.
    const OpponentData& player = m_data.player;
    addGround(*this, kPlate, m_data.isOwn ? Ground::GoldRow : Ground::Row);
    add<engine::Image>(kFloorPos, kPictures["floor_bg1"]);
    addLabel(
        *this, kFloor,
        std::to_string(SkyArenaUtils::getFloorByRank(player.rank)) + "\n" + LanguageHelper::T("SKY_INFO_8"),
        centred(23, ink::kName));
    addCaptain();
    addLabel(*this, kName, player.name, outlined(27));
    addLabel(*this, kRank, LanguageHelper::T2("SKY_INFO_9", player.rank), outlined(24, ink::kName));
    addLabel(*this, kLevel, "Lv." + std::to_string(player.lv), outlined(22, ink::kGood));
    if (m_data.canChallenge) {
        auto button = add<ImageButton>(kButtonPos, kPictures["btn"], nullptr, kPictures["challenge_btn"]);
        button->setName("challenge");
        button->onClick(whileAlive([this] { tell(onChallenge); }));
    }
}

void ListItem::setScaleAroundMiddle(double scale) {
    setScale(scale);
    // Moves the pivot so that the row grows around its middle while its position stays the same.
    // At scale 2 the pivot is (150, 24.5), and the middle (300, 49) lands at (300 - 150) * 2 = 300
    // across, where it was at scale 1. The scale must not be 0, as it is a divisor here.
    setPivot(engine::Point{kPlate.width / 2, kPlate.height / 2} * (1 - 1 / scale));
}

void ListItem::addCaptain() {
    auto window = add<engine::Container>({kWindow.x, kWindow.y});
    window->setClip(engine::Rectangle{0, 0, kWindow.width, kWindow.height});
    window->setName("player");
    // Attached before the config is looked up, so a captain without a config leaves an empty
    // window that still reports taps.
    onTouch(*window, engine::TouchPhase::Ended, whileAlive([this] { tell(onShowPlayerDetail); }));
    const auto config = CardConfigManager::instance().getCardConfigBySourceID(m_data.player.master);
    if (!config)
        return;
    // The position is in the window's own coordinates: half its width of 116 across, and 42 below
    // its lower edge at 84. The clip cuts off what reaches outside.
    auto card = window->add<CardView>(kCardPos);
    card->setSouceId(m_data.player.master, CardView::Extras::None);
    card->setScale(kCardScale);
    auto quality = window->add<QualityIconHolder>(kQualityPos);
    quality->updateDisplay(config->color);
    quality->setScale(kCardScale);
}

} // namespace client::skyArena
