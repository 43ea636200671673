/*
 * Builds the shared frame of small pop-ups and runs them from showing to closing. `addToStage`
 * registers the panel with both managers; a button, or the automatic click, goes through `press`,
 * which gives its index to `onCallback` and then calls `removeFromStage`. That undoes the
 * registration and runs the closing hooks. Subclasses draw title and content once and may set
 * labels and answer anew for each showing.
 */
#include "client/subsys/copy/ui/popup/BasePanel.h"

#include "client/components/AnswerSkin.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/ui/popup/PopupManager.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/SlicedImage.h"

namespace client::copy {

namespace {

constexpr engine::Point kDecorationPos{15, 10};
constexpr engine::Point kBandPos{11, 14};
constexpr double kBandLeft = 5;
constexpr double kBandMiddle = 13;
constexpr double kLabelMiddleY = 37.5;
constexpr engine::Size kContent{360, 155};
constexpr double kContentY = 80;
constexpr engine::Rectangle kContentMiddle{10, 10, 44, 24};
constexpr engine::Rectangle kListGroundMiddle{30, 30, 40, 40};
constexpr double kButtonWidth = 114;
constexpr double kButtonTextSize = 21; // Small enough for four characters inside the rim.

Ref<engine::Texture> part(std::string_view name) {
    return kFightAtlas["pop_panel/" + std::string(name)];
}

void setLabel(GameButton& button, std::string_view label) {
    button.setLabel(LanguageHelper::T(label));
    button.setName(std::string(label));
}

} // namespace

BasePanel::BasePanel(engine::Size size) : m_size(size) {
    addChild(Frame::frameBg(size.width, size.height));
    add<engine::Image>(kDecorationPos, kCommon["boxbg_dec"]);
    setPivot({size.width / 2, size.height / 2});
}

BasePanel::~BasePanel() = default;

void BasePanel::addToStage() {
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this);
    PopupManager::instance().addBox(this);
    tell(onAddToStage);
}

void BasePanel::removeFromStage() {
    // A call while closed stops here, so the closing hooks run once for each showing, even if an
    // answer has already closed the panel before `press` does.
    if (!MessageBoxManager::instance().isShowing(*this))
        return;
    setTouchable(false);
    // The choice of button lasts for one showing, so `takeAutoClickAs` is needed again the next
    // time.
    AutoClickManager::instance().off(std::exchange(m_autoClick, 0));
    MessageBoxManager::instance().RemoveObject(*this);
    PopupManager::instance().removeBox(*this);
    tell(hideCallback);
    tell(onHideAndGuide);
}

void BasePanel::takeAutoClickAs(int button) {
    AutoClickManager& signal = AutoClickManager::instance();
    // Drops the former choice, or one signal would press two buttons.
    signal.off(m_autoClick);
    m_autoClick = signal.on(AutoClickEvent::AUTO_CLICK, whileAlive([this, button] { press(button); }));
}

void BasePanel::setTitle(const Title& title) {
    const double middle = m_size.width / 2;
    if (!title.band.empty()) {
        add<engine::ThreeSlice>(kBandPos, part(title.band), kBandLeft, kBandMiddle)
            ->setWidth(m_size.width - 2 * kBandPos.x);
    }
    // `iconY` is the upper edge, while `addCentred` wants a middle, hence the half height.
    if (!title.icon.empty())
        addCentred(*this, {middle, title.iconY + part(title.icon)->height() / 2}, part(title.icon));
    if (!title.label.empty())
        addCentred(*this, {middle, kLabelMiddleY}, part(title.label));
}

void BasePanel::setContent() {
    add<engine::NineSlice>({(m_size.width - kContent.width) / 2, kContentY}, part("frame"), kContentMiddle)
        ->resize(kContent.width, kContent.height);
}

void BasePanel::setButton(const Labels& labels, double offsetY, double btnGap) {
    const int count = static_cast<int>(labels.size());
    // Two labels with a gap of 100 on a panel 425 wide give a step of 114 + 100 / 4 = 139 and a
    // left edge of 86, so the buttons start at 86 and 225 and leave 86 on the right.
    const double step = kButtonWidth + btnGap / (2 * count);
    const double left = (m_size.width - step * (count - 1) - kButtonWidth) / 2;
    for (int i = 0; i < count; ++i) {
        if (i < static_cast<int>(m_btns.size())) {
            // Only the text and name change; the click handler holds the index and so stays right.
            setLabel(*m_btns[i], labels[i]);
            continue;
        }
        m_btns.push_back(addRowButton(*this, {left + step * i, offsetY}, labels[i]));
        m_btns.back()->onClick(whileAlive([this, i] { press(i); }));
    }
}

void BasePanel::onDispose() {
    // Lets go of whatever the callbacks captured.
    onCallback = nullptr;
    onAddToStage = hideCallback = onHideAndGuide = nullptr;
}

void BasePanel::press(int button) {
    // A copy, so the answer may set a new `onCallback` while it runs.
    if (const Answer answer = onCallback)
        answer(button);
    removeFromStage();
}

void addListGround(engine::Container& popup, const engine::Rectangle& place) {
    popup.add<engine::NineSlice>({place.x, place.y}, part("frame2"), kListGroundMiddle)
        ->resize(place.width, place.height);
}

Ref<GameButton> addRowButton(engine::Container& popup, engine::Point place, std::string_view label) {
    auto button = popup.add<GameButton>(place, kCommon[answerSkin(label)]);
    button->setLabelStyle(outlined(kButtonTextSize));
    setLabel(*button, label);
    return button;
}

} // namespace client::copy
