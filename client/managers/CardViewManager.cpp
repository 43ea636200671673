/*
 * Builds the display objects for cards, from a bare picture to a tile with level, army, power and
 * name. Textures come from `TextureManager`, and the card's grade picks the text colour through
 * `sGetColorByName`. Only the tiles of `CreateMainCardView` are kept, in `m_tiles` under the
 * record's id; the other methods make a new object at each call. Within a tile, children are added
 * from back to front: background, face, figures, then name.
 */
#include "client/managers/CardViewManager.h"

#include <algorithm>
#include <array>

#include "client/managers/TextureManager.h"
#include "client/tools/EffectTools.h"
#include "client/utils/data/Card.h"
#include "engine/base/Run.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

// Indexed by grade. The clamp in `sGetColorByName` takes its upper bound from this array's size,
// so the two stay in step.
constexpr std::array<engine::Color, 8> kQualityColors = {0x000000, 0xFFFFFF, 0x74CE13, 0x0096FF,
                                                         0xC54EFC, 0xFB3F51, 0xFFD201, 0xFFFF00};

constexpr double kFaceMargin = 10;
constexpr engine::Point kLevelPlace{145, 20};
constexpr engine::Point kArmyPlace{162, 58};
constexpr engine::Point kArmyIconPlace{145, 65};
constexpr engine::Point kPowerIconPlace{145, 45};
constexpr engine::Point kPowerPlace{162, 40};
constexpr double kIconScale = 0.7;
constexpr double kNameY = 110;
constexpr engine::Color kNameOutline = 0x333333;
constexpr double kFightNameY = 200;

void addIcon(engine::Container& tile, engine::Point place, std::string_view name) {
    tile.add<engine::Image>(place, TextureManager::GetCommonTexture(name))->setScale(kIconScale);
}

void addFigures(engine::Container& tile, const Card& card, engine::Color color) {
    // Captures by reference, which is fine as it is used only within this call.
    auto addText = [&](engine::Point place, double width, std::string text) {
        tile.add<engine::TextField>(
            place, width, 30, std::move(text),
            engine::TextStyle{.size = 12, .color = color, .outline = EffectTools::OutlineFilters()});
    };
    addText(kLevelPlace, 60, "Lv:" + std::to_string(card.lv()));
    addText(kArmyPlace, 40, std::to_string(card.cur_army()));
    addIcon(tile, kArmyIconPlace, "hp");
    addIcon(tile, kPowerIconPlace, "power");
    addText(kPowerPlace, 40, std::to_string(card.cur_power()));
}

} // namespace

CardViewManager& CardViewManager::instance() {
    return engine::service<CardViewManager>();
}

engine::Color CardViewManager::sGetColorByName(int index) {
    // A grade outside the table takes the nearest end: -1 gives entry 0 and 9 gives entry 7.
    return kQualityColors[std::clamp(index, 0, static_cast<int>(kQualityColors.size()) - 1)];
}

Ref<CardView> CardViewManager::CreateView(const Ref<CardInfo>& cardInfo) {
    auto view = make<CardView>();
    view->setCardInfo(cardInfo);
    return view;
}

Ref<CardView> CardViewManager::CreateView(std::string_view sourceId) {
    auto view = make<CardView>();
    // Set by id alone, as there is no record here to take stars or quality from.
    view->setSouceId(sourceId, CardView::Extras::None);
    return view;
}

Ref<CardHeadPortrait> CardViewManager::CreateCardHeadPortraitBySoureId(std::string_view sourceId) {
    auto portrait = make<CardHeadPortrait>();
    portrait->setHead(sourceId);
    return portrait;
}

std::vector<CardViewManager::BattleView> CardViewManager::InstallCardView(
    std::span<const Ref<CardInfo>> cards) {
    // One entry for each card, in the order given, so a caller can match them by position.
    std::vector<BattleView> views;
    for (const Ref<CardInfo>& card : cards) {
        views.push_back({make<engine::Container>(), CreateView(card)});
        views.back().view->addChild(views.back().cardimg);
    }
    return views;
}

Ref<engine::Container> CardViewManager::CreateMainCardView(const Ref<CardInfo>& cardInfo, double scale) {
    // Without a card the result is a plain background. It is not stored, so each such call gives a
    // new tile.
    if (!cardInfo) {
        auto tile = make<engine::Container>();
        tile->add<engine::Image>({}, TextureManager::GetCommonTexture("colorbg1"));
        return tile;
    }
    // A disposed tile can't be shown again, so it counts as unknown and is rebuilt below. The
    // scale is not part of the key: a known tile keeps the one it was made with.
    if (auto known = m_tiles.find(cardInfo->id); known != m_tiles.end() && !known->second->isDisposed())
        return known->second;
    Card card(cardInfo);
    engine::Color color = sGetColorByName(card.color());
    auto tile = make<engine::Container>();
    auto background = tile->add<engine::Image>(
        {}, TextureManager::GetCommonTexture("colorbg" + std::to_string(card.color())));
    auto face = tile->add<engine::Image>({}, TextureManager::GetHeroFaceTexture(cardInfo->sourceID));
    face->setScale(scale);
    // Stands the face just above the lower edge: a background 150 high and a face 100 high give
    // 150 - 100 - 10 = 40.
    face->setY(background->height() - face->height() - kFaceMargin);
    addFigures(*tile, card, color);
    engine::TextStyle style{.size = 28, .color = color, .outline = EffectTools::OutlineFilters(kNameOutline)};
    auto name = tile->add<engine::TextField>({0, kNameY}, 100, 42, cardInfo->name(), style);
    // At the default scale of 0.5 this centres the name: a background 160 wide and a name 100 wide
    // give (160 - 100) * 0.5 = 30.
    name->setX((background->width() - name->width()) * scale);
    // Assigns over an old entry, since a disposed tile may still stand under this id and a plain
    // insert would keep it.
    return m_tiles.insert_or_assign(cardInfo->id, tile).first->second;
}

Ref<engine::Container> CardViewManager::CreateFightCardView(const Card& card) {
    auto view = make<engine::Container>();
    view->add<engine::Image>({}, TextureManager::GetHeroFaceTexture(card.cardInfo->sourceID));
    engine::TextStyle style{
        .size = 32, .color = sGetColorByName(card.color()), .outline = EffectTools::OutlineFilters()};
    // Drawn after the face, so the name lies over it where they overlap.
    view->add<engine::TextField>({0, kFightNameY}, 200, 50, card.cardInfo->name(), style);
    return view;
}

Ref<engine::Image> CardViewManager::CreateItemView(std::string_view cid) {
    return make<engine::Image>(TextureManager::GetHeroFaceTexture(cid));
}

} // namespace client
