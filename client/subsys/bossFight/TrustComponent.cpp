/*
 * Switches between three looks: trust off, choosing a kind, and trust on. Taps on a kind or on the
 * off button go through setTrust, which stores the type; a tap on the on button just opens the
 * choice. Both ways end in showButtons, which works out what is visible from m_type and its
 * argument, so the choosing itself is not stored.
 */
#include "client/subsys/bossFight/TrustComponent.h"

#include "client/components/Motion.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/utils/Hooks.h"

namespace client::bossFight {

namespace {

constexpr engine::Point kButtonPos{410, 10};
constexpr engine::Point kLeftPos{284, 10};

} // namespace

TrustComponent::TrustComponent() {
    m_status = add<engine::Image>(kLeftPos, kPictures["trust/diamandTrusting"]);
    move(*m_status, {.seconds = 0.5, .runs = 0, .ease = engine::ease::linear},
         {{engine::Property::Alpha, 0.3}});
    m_on = addButton(kButtonPos, "trust", [this] {
        tell(onBtnClick);
        showButtons(/*isChoosing=*/true);
    });
    m_off = addButton(kButtonPos, "cacelTrust", [this] { setTrust({}); });
    m_kinds = {addButton(kLeftPos, "diamandTrust", [this] { setTrust(kDiamonds); }),
               addButton(kButtonPos, "gamepointTrust", [this] { setTrust(kCoins); })};
    // Has to come last, since showButtons uses the status picture and all four buttons.
    setTrust({});
}

void TrustComponent::setTrust(std::string_view type) {
    m_type = type;
    // Without a type there is no picture to name; the old one stays and gets hidden.
    if (isTrust())
        m_status->setTexture(kPictures["trust/" + m_type + "Trusting"]);
    showButtons(/*isChoosing=*/false);
}

Ref<ImageButton> TrustComponent::addButton(engine::Point at, const std::string& name,
                                           std::function<void()> onClick) {
    auto button = add<ImageButton>(at, kPictures["trust/bg"], nullptr, kPictures["trust/" + name]);
    button->setName(name);
    button->onClick(whileAlive(std::move(onClick)));
    return button;
}

void TrustComponent::showButtons(bool isChoosing) {
    // m_on, m_off and the coins button share kButtonPos. They don't overlap as long as choosing
    // starts with trust off.
    m_on->setVisible(!isChoosing && !isTrust());
    m_off->setVisible(isTrust());
    m_status->setVisible(isTrust());
    for (const Ref<ImageButton>& kind : m_kinds)
        kind->setVisible(isChoosing);
}

} // namespace client::bossFight
