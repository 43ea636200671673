#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/LatestPicture.h"
#include "client/components/QualityIconHolder.h"
#include "client/components/TextureTextField.h"
#include "engine/text/TextField.h"

namespace client {

// The head, 113 by 113 around its own place, of everything that has an id: cards, fragments, equipment,
// goods, skills, emblems, players. The id decides what lies on it.
class CardHeadPortrait : public engine::Container {
public:
    CardHeadPortrait();
    ~CardHeadPortrait() override;

    std::string cardID; // Of the last `setHead`.

    // What `setHead` sets by itself.
    struct Marks {
        bool quality = true;
        bool soulIcon = true;
        bool cardEquipColor = false;
        bool plate = false; // The background, under all but equipment, which has a ground of its own.
    };
    virtual void setHead(std::string_view cardId, Marks marks);
    void setHead(std::string_view cardId) { setHead(cardId, Marks{}); }

    void setBgVisible(bool isVisible);
    void setQuality(int value);        // Below 0: none.
    void setCardEquipColor(int value); // 0: none.
    void setEquipQuality(bool isVisible);
    void setLevel(int value); // Below 0: none.
    void setSoulIconVisible(bool isVisible);
    void setFragIcon(bool isVisible);
    void setCount(std::string_view text); // "3l10" is three of ten; empty: none.
    void setCount(int count) { setCount(std::to_string(count)); }
    void setName(std::string text);

    // The cover stays as long as the leader's label or the lock needs it.
    void setCoverVisible(bool isVisible);
    void setLeaderVisible(bool isVisible);
    void setLockVisible(bool isVisible);
    bool getCoverVisible() const { return isShown(m_cover); }
    bool getLeaderVisible() const { return isShown(m_leader); }
    bool getLockVisible() const { return isShown(m_lock); }

    static constexpr double actualWidth = 113;
    static constexpr double actualHeight = 113;

private:
    enum class Layer { Bottom, UnderHead, OverHead, Top };

    static bool isShown(const Ref<engine::Image>& part) { return part && part->isVisible(); }
    void place(engine::DisplayObject& part, Layer layer);
    // Centred when no position is given.
    void showPart(Ref<engine::Image>& part, const std::string& texture, Layer layer,
                  std::optional<engine::Point> position = {});
    void setOnCover(Ref<engine::Image>& part, const std::string& texture,
                    std::optional<engine::Point> position, bool isVisible);
    void showHead();

    Ref<engine::Image> m_head;
    Ref<engine::Image> m_background;
    Ref<engine::Image> m_equipFrame;
    Ref<engine::Image> m_cardColor;
    Ref<engine::Image> m_soulIcon;
    Ref<engine::Image> m_fragIcon;
    Ref<engine::Image> m_cover;
    Ref<engine::Image> m_leader;
    Ref<engine::Image> m_lock;
    Ref<QualityIconHolder> m_quality;
    Ref<TextureTextField> m_level;
    Ref<TextureTextField> m_count;
    Ref<engine::TextField> m_name;
    LatestPicture m_picture;
};

} // namespace client
