/*
 * Shows the inbox and the writing desk as two tabs. The tabs are built at the first showing and
 * kept for later ones, which begin at the inbox again. A reply travels from the inbox page through
 * onReply to replyTo, which turns to the other tab and fills in the recipient.
 */
#include "client/subsys/mail/MailPanel.h"

#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"
#include "client/subsys/mail/InBoxPanel.h"
#include "client/subsys/mail/OutBoxPanel.h"

namespace client::mail {

namespace {

constexpr Pictures kPictures{"mail"};
// The tab numbers must follow the order of the list in build.
constexpr int kInBoxTab = 0;
constexpr int kOutBoxTab = 1;

} // namespace

Assets MailPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/mail/mail"});
}

void MailPanel::onShow() {
    if (!m_pages)
        build();
    m_pages->select(kInBoxTab);
}

void MailPanel::build() {
    auto inBox = [this] {
        auto page = make<InBoxPanel>();
        page->onReply = whileAlive([this](const ListItemData& mail) { replyTo(mail); });
        return page;
    };
    const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"]});
    m_pages = frame->content().add<TabPages>(
        {}, std::vector<TabPages::Tab>{{"MAIL_TAB_IN", inBox},
                                       {"MAIL_TAB_OUT", [] { return make<OutBoxPanel>(); }}});
}

void MailPanel::replyTo(const ListItemData& mail) {
    using enum OutBoxPanel::Recipient;
    m_pages->select(kOutBoxTab);
    // The cast holds because select has just made the OutBoxPanel current. A mail from the game
    // itself passes System, and the desk then refuses to send to that name.
    static_cast<OutBoxPanel*>(m_pages->current())
        ->setRecipient(mail.name(), mail.isAdmin() ? System : Player);
}

} // namespace client::mail
