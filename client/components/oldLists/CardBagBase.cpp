/*
 * Shows the card bag as a list and carries a tap through to the sale. Entering the stage builds
 * the list and reads the bag into m_records; leaving it drops list, rows and records. The list's
 * values are positions in m_records, so showRecords has to follow a change of the records. A row's
 * event goes to onClickProps, which asks the user; sell then sends the request through BagModule,
 * and a good reply comes back through takeOut.
 */
#include "client/components/oldLists/CardBagBase.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/card/Cards.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::oldLists {

namespace {

using engine::Point;

constexpr double kPageWidth = 640;
constexpr double kRowStep = 102;
constexpr int kRowsAPage = 7;
constexpr Point kListPos{70, 0};
constexpr engine::Rectangle kPage{70, 112, 110, 36};
constexpr engine::Rectangle kCount{440, 112, 130, 36};

Ref<engine::TextField> addNumber(engine::Container& parent, const engine::Rectangle& place,
                                 std::string text) {
    addGround(parent, place, Ground::Hollow);
    return addLabel(parent, place, std::move(text), centred(20, ink::kName));
}

} // namespace

// With the default height of -1 the list gets seven rows of 102, which is 714. A given height
// loses the 160 of LISTOFFSETY first, so 874 leads to 714 as well.
CardBagBase::CardBagBase(int width, int height)
    : KSprite_SL(width, height),
      p_holder(add<engine::Container>({0, LISTOFFSETY})),
      m_listHeight(height < 0 ? kRowsAPage * kRowStep : height - LISTOFFSETY),
      m_count(addNumber(*this, kCount, "0/1")),
      m_page(addNumber(*this, kPage, "1/1")) {
    on(engine::event::kAddedToStage, [this] {
        // Done on entering the stage and not in the constructor, where a subclass's createList
        // would not be reached.
        if (!p_list)
            createList();
        // The qualified name means that an override of Show isn't run here.
        CardBagBase::Show();
    });
    on(engine::event::kRemovedFromStage, whileAlive([this] { clearList(); }));
}

void CardBagBase::Show() {
    m_records = getBagData();
    showRecords();
}

void CardBagBase::setOPStatus(std::string_view status) {
    // Kept for rows that are made or filled later; the loop serves those that exist.
    m_opStatus = status;
    for (const Ref<BasePropsItemRenderder>& row : m_rows)
        row->setOpStatus(status);
}

void CardBagBase::createList() {
    const auto fillRow = [this](const Ref<engine::DisplayObject>& old, const Value& index, bool) {
        Ref<BasePropsItemRenderder> row = refCast<BasePropsItemRenderder>(old);
        // Without a row to use again a new one is made, and m_rows keeps it so that setOPStatus
        // and the tap handler can find it.
        if (!row) {
            row = createItemRenderder();
            m_rows.push_back(row);
        }
        // The record must come first, since setOpStatus does nothing on a row without one.
        row->setData(m_records[index.toInt()]);
        row->setOpStatus(m_opStatus);
        return row;
    };
    p_list = p_holder->add<engine::SelectList>(kListPos, kPageWidth, m_listHeight, kRowStep, fillRow);
    p_list->setFlow(getLayout());
    p_list->on(engine::event::kScrollComplete, [this] { showPage(); });
    p_list->on(engine::event::kChange, [this] {
        const int index = p_list->selectedIndex();
        // Nothing is selected, as after the reset below.
        if (index < 0)
            return;
        p_list->setSelectedIndex(-1); // The same row can be tapped again.
        SoundManager::instance().play(SoundManager::kClickSound);
        // m_rows is in the order in which rows were made, not in that of the records, so the
        // tapped row is found by the record it shows.
        const auto row = std::ranges::find(m_rows, m_records[index], &BasePropsItemRenderder::data);
        (*row)->select();
    });
}

void CardBagBase::clearList() {
    m_rows.clear();
    m_records.clear();
    // p_list is null before the list is disposed of, so showRecords returns early from here on and
    // the next entry to the stage builds a new list.
    if (const Ref<engine::SelectList> list = std::exchange(p_list, nullptr))
        list->dispose();
}

Ref<BasePropsItemRenderder> CardBagBase::createItemRenderder() {
    auto row = make<BasePropsItemRenderder>();
    // An override that makes its own rows must call this as well, or their taps go unheard.
    initRenderEvent(*row);
    return row;
}

void CardBagBase::initRenderEvent(BasePropsItemRenderder& row) {
    row.on(BasePropsItemRenderder::CHECK_INFO_EVENT,
           whileAlive([this](engine::Event& event) { onClickProps(event.type(), *event.data<Record>()); }));
    row.on(BasePropsItemRenderder::SELECT_OP_EVENT, whileAlive([this](engine::Event& event) {
               // The status is read at the time of the tap, so rows needn't be connected anew when
               // it changes. Anything but "SELL" counts as "USE".
               onClickProps(m_opStatus == "SELL" ? "SELL" : "USE", *event.data<Record>());
           }));
}

void CardBagBase::onClickProps(std::string_view clickType, const Record& record) {
    if (clickType == BasePropsItemRenderder::CHECK_INFO_EVENT) {
        // Shows the user's own card if CardInfoManager has it, else a fresh one of that id.
        const Ref<CardInfo> own = CardInfoManager::GetCardInfo(record->id);
        card::showCard(own ? own : card::freshCard(record->id));
    } else if (clickType == "SELL") {
        // The callback holds its own Ref to the record, which thus outlives a reload of m_records
        // while the question is open.
        say::ask("确认出售道具" + record->name + "？", whileAlive([this, record] { sell(record, 1); }),
                 "出售", "取消", "出售确认");
    } else {
        say::ask("确认使用道具" + record->name + "？",
                 whileAlive([this, record] { confrimUseProps(record, 1); }), "使用", "取消", "使用确认");
    }
}

std::vector<CardBagBase::Record> CardBagBase::getBagData() const {
    std::vector<Record> records;
    const Value bag = BagModule::instance().GetItems();
    for (const auto& [id, count] : bag.entries())
        records.push_back(make<BasePropsRendererData>(id, count.toInt()));
    return records;
}

void CardBagBase::sell(const Record& record, int count) {
    // The bag must be corrected even when the list has closed: only these two calls end with the list.
    const auto onSold = whileAlive([this](const std::string& id, int sold) { takeOut(id, sold); });
    const auto onReloaded = whileAlive([this] { CardBagBase::Show(); });
    BagModule::instance().SyncSell(record->id, count, [record, onSold, onReloaded](const Value& reply) {
        BagModule& bag = BagModule::instance();
        if (!isDone(reply)) {
            MessageService::instance().Alert("", LanguageHelper::T("USE_FAIL") + reply["r"].toText());
            if (reply["r"] == Codes::BAG_MD5_DIFF) // With the old data, the next try would fail as well.
                bag.FreshLocalData(onReloaded);
            return;
        }
        // From here on the reply's id and number count, not those that were asked for.
        const std::string id = reply["id"].toText();
        const int sold = reply["num"].toInt();
        UserInfoManager::s_user()->count(&UserInfo::gamePoint, static_cast<double>(record->price) * sold);
        // With none left in the local bag and one sold, there is nothing to subtract from, so the
        // bag is loaded anew.
        if (bag.getItem(id) < sold) // Some were used elsewhere meanwhile.
            return bag.FreshLocalData(onReloaded);
        // The bag is corrected before the list, because takeOut may call onOPPropsChanged, whose
        // listener may look into the bag.
        bag.DelProps(id, sold);
        onSold(id, sold);
    });
}

void CardBagBase::takeOut(std::string_view id, int count) {
    // Nothing is found when the records were cleared or read anew without this id.
    const auto sold = std::ranges::find(m_records, id, [](const Record& record) { return record->id; });
    if (sold == m_records.end())
        return;
    (*sold)->num -= count;
    // Remembered here because erasing makes the iterator invalid. Of three, selling one leaves the
    // row with 2; of one, it removes the row.
    const bool isGone = (*sold)->num <= 0;
    if (isGone)
        m_records.erase(sold);
    // The list is brought up to date before the listener hears of the change.
    showRecords();
    if (isGone)
        tell(onOPPropsChanged);
}

void CardBagBase::showRecords() {
    if (!p_list)
        return;
    std::vector<Value> indexes;
    for (const Record& record : m_records) {
        // Three records give the list the values 0, 1 and 2, while the rows show 1, 2 and 3.
        indexes.emplace_back(indexes.size());
        record->index = static_cast<int>(indexes.size());
    }
    // With an equal count the values are the same as before, so drawing the rows again is enough,
    // even if the records behind them are new.
    if (indexes.size() == p_list->data().size()) {
        p_list->refresh();
    } else {
        // Read before the new data is set and put back after it, so that the user keeps the place
        // when a row goes.
        const Point position = p_list->scrollPosition();
        p_list->setData(std::move(indexes));
        p_list->setScrollPosition(position);
    }
    // Counts kinds, not pieces: three kinds of five each count as 3.
    m_count->setText(std::to_string(m_records.size()) + "/" +
                     std::to_string(UserInfoManager::s_user()->maxNumCard));
    showPage();
}

void CardBagBase::showPage() {
    // Pages count from 0, so the first of four shows "1/4". The list must exist: showRecords
    // checks that, and the other call comes from the list's own event.
    m_page->setText(std::to_string(p_list->page() + 1) + "/" + std::to_string(p_list->pageCount()));
}

} // namespace client::oldLists
