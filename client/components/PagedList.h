#pragma once

#include <string>

#include "client/components/VScrollList.h"
#include "engine/text/TextField.h"

namespace client {

// A list of rows in pages, with the game's arrows and page label. It knows only how many records there are: a
// subclass holds them, makes rows in `createItem` and shows a record in `fillItem`. Add it at (0, 0).
class PagedList : public VScrollList {
public:
    static constexpr double kRowWidth = 592; // Leaves room for the arrows that turn the page.

    struct Shape {
        engine::Rectangle area{24, 182, kRowWidth, 668}; // The label stands in the 44 below it.
        double gap = 8;
        int pageSize = 20;
        std::string whenEmpty = "LIST_EMPTY"; // A language key; empty for no words.
    };
    explicit PagedList(const Shape& shape);
    ~PagedList() override;

    enum class Page { First, Same }; // `Same` keeps the page, or takes the last one if that page is gone.
    void showRecords(int count, Page page = Page::First);
    int recordCount() const { return m_count; }

protected:
    // `record` counts over all pages.
    virtual void fillItem(engine::DisplayObject& item, int record) = 0;
    // How many rows the page in view has.
    virtual int rowCount() const;
    void setPageIndex(int value) override;
    virtual void updateItems(); // After every change of what the page in view holds.
    // For the time in which the screen shows something else in place of the pages.
    void setPagingVisible(bool isVisible);

private:
    void addArrows(const engine::Rectangle& area);

    Ref<engine::Container> m_emptyNote;
    int m_count = 0;
};

} // namespace client
