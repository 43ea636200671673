/*
 * Runs the friends screen: three tabs, a search field, and the number of waiting gifts on the fans
 * tab. connect sends taps on rows to onItemTouch, which fetches the player's details and opens his
 * panel; a search opens the panel by name. Both pass an Opener, whose callbacks return here when a
 * follow or a fan changes, and mark as outdated the tabs that no longer fit. The pages have to be
 * built before notices are handled, because showGifts writes to their tab row.
 */
#include "client/subsys/friend/FriendPanel.h"

#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/FriendModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/friend/AttentionPanel.h"
#include "client/subsys/friend/FanPanel.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::friend_ {

using MessageBCEnum::CAN_ENERGY;

namespace {

constexpr Pictures kPictures{"friend"};
constexpr int kFollowsTab = 0;
constexpr int kFansTab = 1;
constexpr int kRecommendedTab = 2;
constexpr double kTabWidth = 102;
constexpr engine::Point kSearchPos{362, 119};
constexpr engine::Size kSearchSize{174, 48};
constexpr engine::Point kSearchButtonPos{540, 119};
constexpr int kLongestSearch = 20;

} // namespace

Assets FriendPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/friend/friend"});
}

void FriendPanel::onShow() {
    // m_pages also tells whether the screen is built, so a later show neither builds it twice nor
    // listens twice. It only goes back to the follows tab.
    if (!m_pages) {
        const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"]});
        buildPages(frame->content());
        buildSearch(frame->content());
        NotificationManager& notices = NotificationManager::instance();
        notices.on(CAN_ENERGY, whileAlive([this](engine::Event& event) { showGifts(event.value()); }));
        // Shows the notice that the manager already holds, since the listener above hears only of
        // later ones.
        showGifts(notices.getNoticeObject(CAN_ENERGY));
    }
    m_pages->select(kFollowsTab);
}

void FriendPanel::buildPages(engine::Container& content) {
    auto recommended = [this] {
        const auto page = make<RecommendPanel>();
        // Lets a follow made on this page take the same path as one made in a player's panel,
        // through onFollowingChanged.
        page->onAttention = opener().onAttention;
        return connect(page);
    };
    // The order of the tabs must match kFollowsTab, kFansTab and kRecommendedTab, which are used
    // as indexes into them.
    m_pages = content.add<TabPages>(
        {},
        std::vector<TabPages::Tab>{{"FRIEND_TAB_FOLLOWS", [this] { return connect(make<AttentionPanel>()); }},
                                   {"FRIEND_TAB_FANS", [this] { return connect(make<FanPanel>()); }},
                                   {"FRIEND_TAB_RECOMMENDED", recommended}},
        kTabWidth);
}

void FriendPanel::buildSearch(engine::Container& content) {
    m_search = content.add<InputField>(kSearchPos,
                                       InputField::Form{.size = kSearchSize,
                                                        .maxChars = kLongestSearch,
                                                        .prompt = LanguageHelper::T("FRIEND_SEARCH_PROMPT"),
                                                        .fontSize = 22});
    m_search->input().setName("name");
    m_search->input().on(engine::event::kEnter, whileAlive([this] { search(); }));
    const auto button = content.add<GameButton>(kSearchButtonPos, kPictures["search_btn"]);
    button->setName("search");
    button->onClick(whileAlive([this] { search(); }));
}

Ref<engine::Container> FriendPanel::connect(Ref<PlayerList> page) {
    page->onItemTouch = whileAlive([this](const PlayerData& player) { onItemTouch(player); });
    return page;
}

void FriendPanel::showGifts(const Value& notice) {
    // A negative number counts as 0. The previous number is kept to tell a rise from a fall.
    const int before = std::exchange(m_waitingGifts, std::max(0, notice["nums"].toInt()));
    m_pages->row().setCount(kFansTab, m_waitingGifts);
    const auto* fans = static_cast<FanPanel*>(m_pages->page(kFansTab));
    // Reloads the fans only for gifts that they do not show yet. From 2 to 3 with two listed, the
    // tab is outdated; from 3 to 2, as after taking one, it is left alone. The pointer is null
    // while the tab has no page.
    if (fans && m_waitingGifts > before && fans->lacksGifts(m_waitingGifts))
        m_pages->outdate(kFansTab);
}

void FriendPanel::search() {
    const std::string name = m_search->text();
    if (name.empty())
        return say::alert("FRIEND_NAME_EMPTY");
    // Both names go through trimName, so the user's own name is still recognised when only what it
    // strips differs. The search itself gets the text as typed.
    if (engine::trimName(name) == engine::trimName(UserInfoManager::s_user()->name))
        return say::alert("FRIEND_NOT_SEARCH_MYSELF");
    playerPanel::Opener searcher = opener();
    // A name that is not found stays in the field, so that the player can correct it.
    searcher.onFound = whileAlive([this] { m_search->setText(""); });
    playerPanel::showPlayer(name, searcher);
}

void FriendPanel::onItemTouch(const PlayerData& player) {
    m_search->setText("");
    // Captures the player by copy, because the reference points into a row that may show someone
    // else when the reply comes.
    auto onReply = [this, player](const Value& reply) {
        if (!succeeded(reply))
            return;
        playerPanel::PlayerPanelData shown(reply["detailInfo"]);
        // These four values come from the tapped entry and replace those in the details, so they
        // have to be set after the construction from the reply.
        shown.id = player.id();
        shown.name = player.name();
        shown.level = player.level();
        shown.title = player.titlelv();
        playerPanel::showPlayer(shown, opener());
    };
    FriendModule::instance().GetPlayerInfo(player.id(), whileAlive(onReply));
}

playerPanel::Opener FriendPanel::opener() {
    using enum RecommendPanel::Change;
    return {
        .onAttention = whileAlive([this](const std::string& id) { onFollowingChanged(id, Followed); }),
        .onClearAttention = whileAlive([this](const std::string& id) { onFollowingChanged(id, Unfollowed); }),
        .onClearFan = whileAlive([this](const std::string&) {
            // A removed fan outdates all three tabs, whereas a changed follow spares the
            // recommended one and corrects its button.
            for (int tab : {kFollowsTab, kFansTab, kRecommendedTab})
                m_pages->outdate(tab);
        }),
    };
}

void FriendPanel::onFollowingChanged(const std::string& id, RecommendPanel::Change change) {
    // Corrects the one button in place, so the recommended list need not be fetched again. There
    // is nothing to correct while that tab has no page.
    if (auto* recommended = static_cast<RecommendPanel*>(m_pages->page(kRecommendedTab)))
        recommended->updateItemBtn(id, change);
    // The fans are outdated as well as the follows, because their rows mark the players who are
    // followed back.
    for (int tab : {kFollowsTab, kFansTab})
        m_pages->outdate(tab);
}

} // namespace client::friend_
