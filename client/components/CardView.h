#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/LatestPicture.h"
#include "client/components/QualityIconHolder.h"
#include "client/components/TextureTextField.h"
#include "client/utils/data/CardInfo.h"

namespace client {

// The whole picture of a card, 320 by 420. Its position lies 50 above the middle of its lower edge.
class CardView final : public engine::Container {
public:
    CardView();
    ~CardView() override;

    enum class Extras { Shown, None }; // Quality, and the stars of a record.
    void setSouceId(std::string_view sourceId, Extras extras = Extras::Shown);
    void setCardInfo(const Ref<CardInfo>& cardInfo, Extras extras = Extras::Shown);
    void setStar(int value);
    void setQuality(int value); // 0 to 6.
    void liftStars(double by);  // Above what lies on the card's lower edge.

    const Ref<CardInfo>& cardInfo() const { return m_cardInfo; }
    const std::string& cardSouceId() const { return m_cardSouceId; }

private:
    void showPicture();

    Ref<engine::Image> m_picture;
    Ref<TextureTextField> m_stars;
    Ref<QualityIconHolder> m_quality;
    Ref<CardInfo> m_cardInfo;
    std::string m_cardSouceId;
    LatestPicture m_source;
};

} // namespace client
