#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/ClippedSprite.h"
#include "client/components/oldLists/FingerMoveContainer.h"
#include "client/components/oldLists/KListItemBase_SL.h"
#include "client/tools/Pool.h"
#include "engine/base/Tween.h"

namespace client::oldLists {

// Records in pages that lie side by side; a swipe turns them, and a page that is too long is dragged up and
// down. Only the page in view and its neighbours have items; the pool keeps the others.
class KList_SL final : public FingerMoveContainer {
public:
    static constexpr double MOVE_RANGE = 25;  // Device pixels until a drag has its direction.
    static constexpr double PAGE_RANGE = 160; // Device pixels of a swipe that turns the page.
    static constexpr double kPageWidth = 640;

    explicit KList_SL(int width = 100, int height = 100);

    template <class Item>
    void SetSkinClass() {
        Pool::curr().RegisterPool<Item>();
        m_takeItem = [] { return Pool::curr().GetItem<Item>(); };
    }

    int pageSize = 10;
    int pageIndex() const { return m_pageIndex; }
    int pageTotal() const;
    std::function<void()> onPageChange;

    // The caller's own list, which `addItemAt` and `removeItemAt` change. `update` shows it.
    void setData(Value records) { m_records = std::move(records); }
    const Value& data() const { return m_records; }
    void update();
    void ChangePage(int index); // Slides there.

    void SetXY(double x = 0, double y = 0); // From now on, nothing outside the list's own size is seen.
    void setDispRect(const engine::Rectangle& rect);

    // `index` counts over all pages; the click type is the item's.
    std::function<void(int index, const Value& record, const std::string& clickType)> onClickItemHandler;
    int selectIndex() const { return m_selectIndex; } // Of the last click.
    const Value& selectItem() const { return m_records[m_selectIndex]; }
    int numItem() const { return static_cast<int>(m_items.size()); }
    std::vector<Ref<KListItemBase_SL>> items() const;

    // Returns the removed record, as a list of one; throws when there is no such record. The others close up
    // with the next `update`.
    Value removeItemAt(int index = -1);
    Value removeItem(const Value& record);            // Null when it isn't there.
    void updateItemAt(int index, const Value& shown); // Lasts until the page turns; records stay unchanged.
    void addItemAt(const Value& record, int index = -1);

    engine::DisplayObject* hit(engine::Point local) override;

protected:
    void onFingerDown(const engine::Touch& touch) override;
    void onFingerMove(const engine::Touch& touch) override;
    void onFingerUp(const engine::Touch& touch) override;
    void onMove(engine::Point step) override;
    void onDispose() override;

private:
    enum class Drag { None, Horizontal, Vertical };
    struct Item {
        Ref<KListItemBase_SL> item;
        int index; // Of its record.
    };

    void buildWindow();
    Ref<KListItemBase_SL> takeItem();
    static void giveBack(KListItemBase_SL& item);
    void onClick(const KListItemBase_SL& item, const std::string& clickType);
    void settle();
    void stopSettling();
    double lowestY() const;

    Value m_records = Value::list();
    std::vector<Item> m_items;
    std::function<Ref<KListItemBase_SL>()> m_takeItem;
    Ref<ClippedSprite> m_window;
    Ref<KSprite_SL> m_pages;
    engine::Rectangle m_dispRect;
    Ref<engine::Tween> m_settling; // Stopped while a finger holds it; null when the pages are at rest.
    Drag m_drag = Drag::None;
    int m_pageIndex = 0;
    int m_selectIndex = 0;
};

} // namespace client::oldLists
