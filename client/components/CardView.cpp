/*
 * Shows a card's picture with its shadow, stars and quality icon. setCardInfo takes the id and
 * stars from a record and hands the id to setSouceId, which starts the load and sets the quality
 * from the card's configuration. showPicture runs when the load is done, crops what is too large
 * and makes the image the first time. Stars and quality are made when first set, which can be
 * before the picture is there.
 */
#include "client/components/CardView.h"

#include <algorithm>
#include <cmath>

#include "client/configs/CardConfigManager.h"
#include "client/managers/TextureManager.h"
#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace client {

namespace {

constexpr engine::Size kPicture{320, 420};
constexpr double kBelowPlace = 50;
constexpr engine::Point kStarsPlace{-200, 0};
constexpr double kStarsWidth = 400;
constexpr double kStarGap = 5;
constexpr engine::Point kQualityPlace{-220, -100};
// Reaches 28 beyond the picture on the left, 24 above, and 36 on the right and below: 384 - 28 -
// 320 = 36, and 480 - 24 - 420 = 36.
constexpr engine::Rectangle kShadow{-28, -24, 384, 480}; // Seen from the picture's corner.

// With the shadow that it casts, which counts neither for size nor for touches.
class StandingPicture final : public engine::Image {
public:
    using Image::Image;

    void draw(engine::Painter& painter) override {
        // Drawn before the image, so that it lies behind it.
        if (m_shadow)
            painter.rectangle(m_shadow.get(), kShadow);
        Image::draw(painter);
    }

private:
    Ref<engine::Texture> m_shadow = TextureManager::GetCommonTexture("card_view/shadow");
};

} // namespace

CardView::CardView() = default;
CardView::~CardView() = default;

void CardView::setSouceId(std::string_view sourceId, Extras extras) {
    m_cardSouceId = sourceId;
    if (m_picture) // While the picture loads, the last one must not stand beside the new name.
        m_picture->setTexture(TextureManager::GetGlobalTexture("DefaultCard"));
    m_source.load(*this, TextureManager::GetCardSkin(sourceId), [this] { showPicture(); });
    Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(sourceId);
    // With Extras::None, or for an id without a configuration, the quality icon stays as it was.
    if (extras == Extras::Shown && card)
        setQuality(card->color);
}

void CardView::showPicture() {
    Ref<engine::Texture> texture = TextureManager::GetHeroFaceTexture(m_source.path());
    bool isLarger = texture && (texture->width() > kPicture.width || texture->height() > kPicture.height);
    if (isLarger) {
        // Cuts from the upper left corner, and each side separately: 512 by 512 becomes 320 by
        // 420, while 300 by 512 becomes 300 by 420.
        texture = texture->region(
            {0, 0, std::min(texture->width(), kPicture.width), std::min(texture->height(), kPicture.height)});
    }
    if (!m_picture) {
        m_picture = make<StandingPicture>(texture);
        // For 320 by 420 this gives -160 and -370, so the lower edge lies at 50. Truncating keeps
        // an odd width on whole pixels. The place is worked out once, from the first picture.
        m_picture->setPosition({-std::trunc(m_picture->width() / 2), kBelowPlace - m_picture->height()});
        // Index 0 puts it under stars and quality, which may have been added while it loaded.
        addChild(m_picture, 0);
    }
    m_picture->setTexture(texture);
}

void CardView::setCardInfo(const Ref<CardInfo>& cardInfo, Extras extras) {
    // Without a record the view keeps showing what it did.
    if (!cardInfo)
        return;
    m_cardInfo = cardInfo;
    setSouceId(cardInfo->sourceID, extras);
    if (extras == Extras::Shown)
        setStar(cardInfo->starLv);
}

void CardView::setStar(int value) {
    if (!m_stars) {
        m_stars = add<TextureTextField>(kStarsPlace, TextureManager::GetGlobalTextureAtlas("common"),
                                        "card_view/", "", kStarGap);
        m_stars->setWidth(kStarsWidth);
    }
    std::string stars;
    // Three stars become "<star><star><star>"; 0 or less leaves the text empty.
    for (int i = 0; i < value; ++i)
        stars += "<star>";
    m_stars->setText(stars);
}

void CardView::liftStars(double by) {
    // Counted from the fixed place, not the present one, so calls don't add up: lifting by 30
    // twice gives -30, and by 0 puts the stars back. Before the first setStar there is nothing to
    // lift.
    if (m_stars)
        m_stars->setY(kStarsPlace.y - by);
}

void CardView::setQuality(int value) {
    if (!m_quality)
        m_quality = add<QualityIconHolder>(kQualityPlace);
    m_quality->updateDisplay(value);
}

} // namespace client
