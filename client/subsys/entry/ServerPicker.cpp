#include "client/subsys/entry/ServerPicker.h"

#include "client/components/GameButton.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/entry/LoginPictures.h"
#include "engine/display/Image.h"

namespace client::entry {

namespace {

constexpr engine::Point kListPos{15, 250};
constexpr engine::Size kListSize{450, 250};
constexpr engine::Point kFirstShortcutPos{15, 110};
constexpr engine::Point kStep{240, 50};
constexpr int kColumns = 2;
constexpr std::size_t kMostShortcuts = 2;
constexpr std::string_view kPlainFlag = "new"; // For servers whose own flag isn't in the atlas.

const engine::TextStyle kNameStyle{
    .size = 18, .color = engine::kWhite, .bold = true, .outline = {.color = 0x17324A, .width = 1}};

engine::Point placeOf(int index) {
    return {index % kColumns * kStep.x, static_cast<double>(index / kColumns) * kStep.y};
}

} // namespace

ServerPicker::ServerPicker(OnChosen onChosen) : m_onChosen(std::move(onChosen)) {
    add<engine::Image>({}, kLogin["serverbg"]);
    setPivotToCenter();
    buildList();
    buildShortcuts();
}

void ServerPicker::buildList() {
    auto list = add<OptimizeScrollContainer>(kListPos, kListSize.width, kListSize.height);
    list->setScrolls(engine::Direction::Horizontal, false);
    list->setPageSnap(engine::Direction::Vertical, true);
    list->setPixelSnap(true);
    Value servers = ConfigManager::instance().connectConfig["server"]["gameserver"];
    servers.sort([](const Value& a, const Value& b) { return a["sort"].toInt() < b["sort"].toInt(); });
    for (int i = 0; const Value& server : servers.items()) {
        Ref<engine::DisplayObject> button = makeButton(server);
        button->setPosition(placeOf(i++));
        list->addItem(button);
    }
}

void ServerPicker::buildShortcuts() {
    const ConfigManager& config = ConfigManager::instance();
    const Value& server = config.connectConfig["server"];
    const Value& last = server["lastLoginGameServer"];
    const std::size_t count = std::min({kMostShortcuts, last.size(), server["gameserver"].size()});
    for (int i = 0; i < static_cast<int>(count); ++i) {
        Ref<engine::DisplayObject> button = makeButton(config.GetServerObjectByServerID(last[i]));
        button->setPosition(kFirstShortcutPos + placeOf(i));
        addChild(button);
    }
}

Ref<engine::DisplayObject> ServerPicker::makeButton(const Value& server) {
    const std::string named = server["flag"].toText();
    Ref<engine::Texture> flag = kLogin[kLogin.has(named) ? std::string_view(named) : kPlainFlag];
    auto button = make<GameButton>(flag, server["name"].toText());
    button->setLabelStyle(kNameStyle);
    button->onClick(whileAlive([this, id = server["id"]] { choose(id); }));
    return button;
}

void ServerPicker::open() {
    MessageBoxManager::instance().AddObject(this);
    if (m_touchListener == 0) {
        m_touchListener = LayerManager::instance().messageParent->on(
            engine::event::kTouch,
            whileAlive([this](const engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
    }
}

void ServerPicker::close() {
    stopListening();
    MessageBoxManager::instance().RemoveObject(*this);
}

void ServerPicker::stopListening() {
    if (m_touchListener != 0)
        LayerManager::instance().messageParent->off(std::exchange(m_touchListener, 0));
}

void ServerPicker::onDispose() {
    stopListening();
}

void ServerPicker::choose(const Value& id) {
    const Value chosen = id;
    close();
    m_onChosen(chosen);
}

void ServerPicker::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled && !touch.beganIn(*this) &&
        !bounds(this).contains(touch.positionIn(*this)))
        close();
}

} // namespace client::entry
