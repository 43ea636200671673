/*
 * Builds a mail's row once and refills it for whichever mail it has to show. The row keeps its own
 * copy of the mail, which getData() and the delete button hand out. It decides nothing itself:
 * deleting is left to the owner through `onDelete`, and so is opening.
 */
#include "client/subsys/mail/BaseListItem.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/components/Pictures.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"
#include "engine/display/Touch.h"

namespace client::mail {

namespace {

constexpr Pictures kPictures{"mail"};
constexpr engine::Size kSize{PagedList::kRowWidth, 138};
constexpr engine::Point kHeadMiddle{72, 68};
constexpr engine::Point kNewPos{8, 6};
constexpr engine::Rectangle kNamePlace{140, 14, 310, 38};
constexpr engine::Rectangle kContentPlace{140, 54, 318, 66};
constexpr engine::Point kDeleteMiddle{522, 68};
constexpr double kDeleteWidth = 108;
constexpr std::size_t kLongestExcerpt = 24;

// Shortens by characters, not bytes, so no multi-byte character is split: 30 characters become 24
// and "…", while exactly 24 stay whole. Line breaks count as characters and turn into spaces.
std::string excerptOf(const std::string& text) {
    const bool isCut = engine::characterCount(text) > kLongestExcerpt;
    return engine::replaceAll(engine::characters(text, 0, kLongestExcerpt), "\n", " ") + (isCut ? "…" : "");
}

} // namespace

BaseListItem::BaseListItem() {
    setReportedSize(kSize.width, kSize.height);
    addGround(*this, {0, 0, kSize.width, kSize.height}, Ground::Row);
    m_head = add<CardHeadPortrait>(kHeadMiddle);
    // Leaves taps on the portrait to the row.
    m_head->setTouchable(false);
    m_newIcon = add<engine::Image>(kNewPos, kPictures["new_icon"]);
    m_newIcon->setName("unread");
    m_name = addLabel(*this, kNamePlace, "", outlined(27, ink::kName));
    m_content = addLabel(*this, kContentPlace, "", outlined(20));
    addTextButton(*this, kDeleteMiddle, Dialog::Purpose::Quiet, "MAIL_DELETE", kDeleteWidth)
        ->on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                 event.stop(); // Else the row would be tapped, too.
                 // One tap brings several phases; only the first may ask for the deletion, though
                 // all of them are stopped.
                 if (event.data<engine::Touch>()->phase == engine::TouchPhase::Began)
                     tell(onDelete, m_mail);
             }));
}

void BaseListItem::updateData(ListItemData mail) {
    // `mail` is used up by the move, so the lines below read `m_mail`.
    m_mail = std::move(mail);
    setName("mail:" + m_mail.id());
    m_head->setHead(m_mail.icon());
    m_name->setText(m_mail.name());
    m_content->setText(LanguageHelper::T2("MAIL_CONTENT", excerptOf(m_mail.content())));
    // The mark follows the mail only here; a mail that is read later needs another updateData().
    m_newIcon->setVisible(!m_mail.isReaded());
}

} // namespace client::mail
