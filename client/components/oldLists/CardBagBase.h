#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/components/oldLists/BasePropsItemRenderder.h"
#include "engine/controls/SelectList.h"

namespace client::oldLists {

// What lies in the card bag, in pages. A tap on a row asks whether to use or to sell one; a tap on its head
// shows the card.
class CardBagBase : public KSprite_SL {
public:
    static constexpr double LISTOFFSETY = 160;

    explicit CardBagBase(int width = -1, int height = -1);

    virtual void Show(); // Reads the bag anew. The list is there only while it is on the stage.
    void setOPStatus(std::string_view status = "use"); // "SELL" for selling.
    std::function<void()> onOPPropsChanged;            // Called when the last one of a kind has gone.
    void setHeight(double) override {}                 // Pages don't stretch.

protected:
    using Record = Ref<BasePropsRendererData>;

    virtual void createList();
    virtual void clearList();
    virtual engine::SelectList::Flow getLayout() const { return engine::SelectList::Flow::InPages; }
    virtual Ref<BasePropsItemRenderder> createItemRenderder();
    virtual void initRenderEvent(BasePropsItemRenderder& row);
    // "SELL", "USE", or the row's event when its head was tapped.
    virtual void onClickProps(std::string_view clickType, const Record& record);
    virtual void confrimUseProps(const Record& record, int count) { sell(record, count); }
    virtual std::vector<Record> getBagData() const;

    Ref<engine::Container> p_holder;
    Ref<engine::SelectList> p_list; // Null while it isn't on the stage.

private:
    void sell(const Record& record, int count);
    void takeOut(std::string_view id, int count);
    void showRecords();
    void showPage();

    std::vector<Record> m_records;
    std::vector<Ref<BasePropsItemRenderder>> m_rows; // All rows that were made, in view or not.
    std::string m_opStatus = "use";
    double m_listHeight;
    Ref<engine::TextField> m_count;
    Ref<engine::TextField> m_page;
};

} // namespace client::oldLists
