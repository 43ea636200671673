/*
 * Lists the player's mails page by page and opens a letter between the rows. ServerList asks for
 * pages through getPageData(), has them read by readPage() and the rows filled by fillRow(). There
 * is a single reader, which is itself an item of the scroll container while open; its having a
 * parent is what counts as "open" throughout. A tap on a row fetches the content and then shows
 * the reader, whose buttons reply, take the goods or close it.
 */
#include "client/subsys/mail/InBoxPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/module/MailModule.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::mail {

namespace {

constexpr Pictures kPictures{"mail"};
constexpr engine::Rectangle kCountGround{500, 121, 116, 44};
constexpr engine::Point kCountIconPos{506, 123};
constexpr engine::Rectangle kCountPlace{548, 121, 60, 44};

} // namespace

InBoxPanel::InBoxPanel() : ServerList({.whenEmpty = "MAIL_NONE"}), m_reader(make<ReadView>()) {
    addGround(*this, kCountGround, Ground::Hollow);
    add<engine::Image>(kCountIconPos, kPictures["label1"]);
    m_count = addLabel(*this, kCountPlace, "", centred(24, ink::kName));
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = whileAlive([this](engine::DisplayObject& item, const engine::Touch&) {
        // The reader lies in the same container, so a touched child need not be a row; taps on the
        // letter are ignored here.
        if (auto* row = dynamic_cast<BaseListItem*>(&item))
            open(row->getData());
    });
    m_reader->onClose = whileAlive([this] {
        // The letter is taken out in a callback of the fade, not at once, and the rows are laid
        // out again to close the gap.
        m_reader->faceOut(whileAlive([this] { m_reader->removeFromParent(); }),
                          whileAlive([this] { p_scrollContainer->relayout(); }));
    });
    m_reader->onReply = whileAlive([this] { tell(onReply, m_reader->mail()); });
    m_reader->onGetReward = whileAlive([this] { takeGoods(); });
}

void InBoxPanel::updateData() {
    m_reader->removeFromParent();
    reload();
}

// Unlike updateData(), stays on the page and fetches an open letter again instead of closing it.
void InBoxPanel::askAnew() {
    reload(Page::Same);
    if (m_reader->parent())
        open(m_reader->mail());
}

void InBoxPanel::getPageData(int page, int pageSize, RequestInfo::Callback onPage) {
    // Pages count from 0 here and from 1 in the request: page 0 asks for 1.
    MailModule::instance().GetAllMail(page + 1, pageSize, std::move(onPage));
}

ServerList::Entries InBoxPanel::readPage(const Value& reply, int page) {
    // Only the first page refreshes the label, but the total is returned with every page.
    if (page == 0)
        m_count->setText(reply["mailNum"].toText());
    return {reply["list"], reply["mailNum"].toInt()};
}

Ref<engine::DisplayObject> InBoxPanel::createItem(int) {
    auto row = make<BaseListItem>();
    row->onDelete = whileAlive([this](const ListItemData& mail) { askToDelete(mail); });
    return row;
}

void InBoxPanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    // The cast relies on createItem() making nothing but BaseListItem.
    static_cast<BaseListItem&>(item).updateData(ListItemData(entry));
}

// The open letter goes at once: only the rows fly.
void InBoxPanel::showFlipPage(bool isRight) {
    m_reader->removeFromParent();
    ServerList::showFlipPage(isRight);
}

// Takes the reader out while the base class renews its rows, then puts it back behind its letter:
// a letter in row 2 gets the reader at index 3. If the letter isn't on the page now shown, the
// reader stays out.
void InBoxPanel::updateItems() {
    const bool isOpen = m_reader->parent();
    m_reader->removeFromParent();
    ServerList::updateItems();
    const Value letters = shownEntries();
    for (int row = 0; isOpen && row < std::ssize(letters.items()); ++row) {
        if (letters[row]["mailId"] == m_reader->mail().id())
            return p_scrollContainer->addItem(m_reader, row + 1);
    }
}

void InBoxPanel::onDispose() {
    // A closed reader has no parent and wouldn't be reached through the container, so it is
    // disposed of here.
    m_reader->dispose();
    ServerList::onDispose();
}

void InBoxPanel::open(const ListItemData& mail) {
    if (m_reader->parent() && m_reader->isMoving()) // While rows move, a double tap would hit another row.
        return;
    // `mail` is captured by value: it may refer to a row's copy, and that row can show another
    // mail before the reply comes.
    MailModule::instance().GetMailContent(mail.id(), whileAlive([this, mail](const Value& reply) {
                                              if (succeeded(reply, {}, Tell::Tip))
                                                  showReader(mail, reply);
                                          }));
}

void InBoxPanel::showReader(const ListItemData& mail, const Value& reply) {
    // Has to be asked before setMail(), which changes the reader's mail. A letter that was already
    // open is refreshed without fading in again.
    const bool isOpen = m_reader->parent() && m_reader->mail().id() == mail.id();
    mail.setReaded();
    m_reader->setMail(mail, reply["msg"].toText(), reply["isHasAttach"]);
    // updateItems() puts back only a reader that has a parent, so it must be in the list
    // beforehand, at whatever place.
    p_scrollContainer->addItem(m_reader, 0); // And behind its letter's row with the next line.
    updateItems();
    if (!isOpen)
        m_reader->fadeIn(whileAlive([this] { keepReaderInView(); }));
}

// Scrolls just far enough to show the letter's lower edge: with y 500, height 400 and a container
// of 700 the position must be at least 200. A list that is already further down isn't moved. The
// layout comes first because `y` depends on it.
void InBoxPanel::keepReaderInView() {
    p_scrollContainer->relayout();
    const double least = m_reader->y() + m_reader->height() - p_scrollContainer->height();
    if (m_reader->parent() && least > p_scrollContainer->scrollPosition().y)
        p_scrollContainer->setScrollPosition({0, least});
}

// The button is blocked only once goods have arrived; after a failure, such as a full bag, or an
// empty reply it stays as it was.
void InBoxPanel::takeGoods() {
    auto show = whileAlive([this](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_ITEM_IS_FULL, Tell::BagFull}}))
            return;
        std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reply["attach"]);
        if (goods.empty())
            return say::alert("MAIL_NO_GIFT");
        m_reader->setBtnTouchable(false);
        rewards::showGained(std::move(goods));
    });
    MailModule::instance().GetAttach(m_reader->mail().id(), "all", crediting("attach", show));
}

// The request is sent only after the player agrees. Until then the question keeps just the id,
// since `mail` belongs to a row that may be refilled meanwhile. After success the letter is closed
// and the list is loaded again; a failure leaves both alone.
void InBoxPanel::askToDelete(const ListItemData& mail) {
    auto onDeleted = whileAlive([this](const Value& reply) {
        if (!succeeded(reply, {{.words = LanguageHelper::T("MAIL_DELETE_FAIL") + reply["r"].toText()}}))
            return;
        say::tip("MAIL_DELETE_SUCESS");
        m_reader->removeFromParent();
        reload();
    });
    say::ask("MAIL_SURE_DELETE",
             [id = mail.id(), onDeleted] { MailModule::instance().DeleteMail(id, onDeleted); });
}

} // namespace client::mail
