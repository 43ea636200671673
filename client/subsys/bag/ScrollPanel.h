/*
 * Joins a paged list to typed rows and records and sorts taps into those on the head and those on
 * the rest of the row. updateData() stores the records and has the list show them; fillItem() then
 * loads a row from the record at its index. Taps arrive only once a derived class has called
 * reportTaps().
 */
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/bag/IPanel.h"

namespace client::bag {

// A page of the bag that lists records, 20 rows at a time, with their number below.
template <class Row, class Record>
class ScrollPanel : public PagedList, public IPanel {
public:
    using Page = PagedList::Page;
    using Records = std::vector<Ref<Record>>;

    const Records& records() const { return m_records; }

protected:
    ScrollPanel() : PagedList(Shape{}) {
        addGround(*this, kCountPlace, Ground::Hollow);
        p_count = addLabel(*this, kCountPlace, "", centred(kCountSize));
        p_count->setName("count");
    }

    void updateData(Records records, Page page = Page::First) {
        m_records = page == Page::Same ? asArranged(std::move(records)) : std::move(records);
        showRecords(static_cast<int>(m_records.size()), page);
    }

    void reportTaps() {
        p_scrollContainer->setIsCheckChildTouch(true);
        p_scrollContainer->onChildTouch = [this](engine::DisplayObject& item, const engine::Touch& touch) {
            // The reference cast throws on anything but a Row; createItem() makes nothing else.
            Row& row = dynamic_cast<Row&>(item);
            if (touch.beganIn(row.CardInfoTouchObject()))
                onHeadTapped(row);
            else
                onRowTapped(row);
        };
    }
    virtual void onHeadTapped(Row&) {}
    virtual void onRowTapped(Row&) {}

    Ref<engine::TextField> p_count;

private:
    // With the player's order and ticks. What is new comes last.
    Records asArranged(Records records) const {
        // `next` marks the end of the part already in place. With A, B, C before and C, D, A now,
        // A moves to the front, B is skipped, C follows, and D is left at the end.
        auto next = records.begin();
        for (const Ref<Record>& before : m_records) {
            // The search starts at `next`, so a placed record is not claimed again and several
            // with one id pair off one to one.
            const auto same =
                std::ranges::find(next, records.end(), before->actualSourceId(), &Record::actualSourceId);
            if (same == records.end())
                continue;
            (*same)->isSelected = before->isSelected;
            // Brings the match to `next` and moves those in between back by one, in unchanged
            // order.
            std::rotate(next++, same, same + 1);
        }
        return records;
    }

    static constexpr engine::Rectangle kCountPlace{24, 856, 150, 36};
    static constexpr double kCountSize = 22;

    Ref<engine::DisplayObject> createItem(int) override { return make<Row>(); }
    void fillItem(engine::DisplayObject& item, int record) override {
        dynamic_cast<Row&>(item).updateData(m_records[record]);
    }

    Records m_records;
};

} // namespace client::bag
