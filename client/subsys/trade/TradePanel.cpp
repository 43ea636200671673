/*
 * Runs the guild screen: it makes views on demand, keeps them for reuse and shows one at a time
 * inside the frame. Requests arrive as `CHANGE_PANEL` events and end in `showView`, as does going
 * back. `m_way` holds each view at most once, and `m_views` must have an entry for each view in
 * it. State events and refreshes go only to the view on display.
 */
#include "client/subsys/trade/TradePanel.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBroadcaster.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/HallMemory.h"
#include "client/subsys/trade/panels/IPanel.h"

namespace client::trade {

namespace {

constexpr std::string_view kMusic = "texture/common/music/sky_trade.mp3";
constexpr std::string_view kStateEvents[] = {TradeEvent::TRADE_DONATE_CHANGED,
                                             TradeEvent::PLAYER_DONATE_CHANGE, TradeEvent::CHANGE_JOB,
                                             TradeEvent::TRADE_MEMBERS_CHANGED, TradeEvent::TRADE_ATTACK};

IPanel& panelOf(const Ref<engine::Container>& view) {
    // Throws `std::bad_cast` for a container that is no `IPanel`; the constraint on `create` in
    // Views.cpp rules that out.
    return dynamic_cast<IPanel&>(*view);
}

} // namespace

TradePanel::TradePanel() = default;
TradePanel::~TradePanel() = default;

Assets TradePanel::createNeedSkinInfos() {
    return assetsOfViews();
}

void TradePanel::onShow() {
    // The frame marks the setup as done, so a repeated show adds no second set of listeners.
    if (m_frame)
        return;
    m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kTrade["title"], .music = kMusic});
    m_frame->onHome = whileAlive([this] { goBack(); });
    on(TradeEvent::CHANGE_PANEL, [this](engine::Event& event) { showView(*event.data<PanelRequest>()); });
    for (std::string_view type : kStateEvents)
        on(type, [this](engine::Event& event) { current().listenState(event.type()); });
    catchUp::whenOutdated(*this, [this] { current().askAnew(); });
    m_officeListener =
        MessageBroadcaster::addNetMsgListener("U_CH", whileAlive([this](const NetInfoBase& change) {
                                                  followOffice(change.params()["officalRank"].toText());
                                              }));
    showView({UserInfoManager::s_user()->tradeName.empty() ? View::Finder : View::Hall});
}

void TradePanel::onDispose() {
    // Without a frame `onShow` never ran, and there is no listener to remove.
    if (m_frame)
        MessageBroadcaster::removeNetMsgListener(m_officeListener);
    for (const auto& [type, view] : std::exchange(m_views, {}))
        view->dispose();
}

void TradePanel::showView(const PanelRequest& request) {
    const auto known = m_views.find(request.type);
    // A view that is asked to replace itself must be built anew, since the old one is disposed of
    // below.
    const bool isCleared = request.clear && !m_way.empty() && m_way.back() == request.type;
    const Ref<engine::Container> next =
        known == m_views.end() || isCleared ? makeView(request.type) : known->second;
    if (!m_way.empty()) {
        const Ref<engine::Container> current = m_views.at(m_way.back());
        panelOf(current).hide();
        current->removeFromParent();
        if (request.clear) {
            current->dispose();
            m_views.erase(m_way.back());
            m_way.pop_back();
        }
    }
    m_views[request.type] = next;
    // Returning to a view cuts off what came after it: Hall, Members, WeekRanking with a request
    // for Members becomes Hall, Members. Views cut off this way stay in `m_views`.
    m_way.erase(std::ranges::find(m_way, request.type), m_way.end());
    m_way.push_back(request.type);
    panelOf(next).show(request.data);
    m_frame->content().addChild(next);
}

void TradePanel::goBack() {
    if (m_way.size() > 1)
        showView({m_way[m_way.size() - 2]});
    else
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

// An empty office means that the player has lost the guild; the hall follows that.
void TradePanel::followOffice(const std::string& office) {
    // The exchange stores the office and yields the former one, so an unchanged office raises no
    // event.
    if (!office.empty() && std::exchange(HallMemory::instance().myOfficalRank, office) != office)
        raise(TradeEvent::CHANGE_JOB, Value());
}

IPanel& TradePanel::current() const {
    return panelOf(m_views.at(m_way.back()));
}

} // namespace client::trade
