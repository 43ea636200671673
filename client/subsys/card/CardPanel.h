#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "client/components/CardView.h"
#include "client/components/PanelBase_SL.h"
#include "client/components/TextureLabel.h"
#include "client/subsys/card/Cards.h"
#include "engine/text/TextField.h"

namespace client::card {

class JumpGetWayItem;
class SkillItem;

// The pop-up that tells everything about one card. Just to show a card, call `showCard`.
class CardPanel : public PanelBase_SL {
public:
    CardPanel();
    ~CardPanel() override;

    // Makes a button for each entry that is not empty; its index chooses the face: buy, use, close. The text
    // of "LABEL_CLOSE" makes a button that closes the pop-up. Without entries, there is only that one.
    void updateData(Ref<CardInfo> card, std::vector<std::string> buttons = {},
                    Values values = Values::Current);
    const Ref<CardInfo>& cardInfo() const { return m_card; }

    // Shows the pop-up until the player closes it. Code that shows it in another way removes it in `onClose`.
    void Alert();

    std::function<void()> onClose;
    std::function<void(const std::string& entry)> onBtnClick;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    void build();
    void buildFigures();
    void updateDisplay();
    void showFigures();
    void showSkills();
    void updateBtnByData();
    void onButton(const std::string& entry);
    void close();
    void goTo(const std::string& copyId);

    Ref<CardInfo> m_card;
    std::vector<std::string> m_entries;
    Values m_values = Values::Current;
    bool m_isAlerted = false;

    Ref<engine::TextField> m_title;
    Ref<CardView> m_view;
    Ref<engine::Image> m_typeIcon;
    Ref<engine::Image> m_series;
    std::array<Ref<TextureLabel>, 5> m_figures;
    Ref<TextureLabel> m_power;
    Ref<JumpGetWayItem> m_getWay;
    std::array<Ref<SkillItem>, 4> m_rows;
    Ref<engine::Container> m_buttons;
};

} // namespace client::card
