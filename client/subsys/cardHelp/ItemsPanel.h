#pragma once

#include "client/components/ServerList.h"

namespace client::cardHelp {

// The album's pages: sixteen cards each, as the server keeps them. Add it at (0, 0), then `reload`.
class ItemsPanel final : public ServerList {
public:
    static constexpr engine::Rectangle kArea{5, 135, 630, 730};

    ItemsPanel();

protected:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void setPageIndex(int value) override;
    void showFlipPage(bool isRight) override;

private:
    Ref<TextureLabel> m_counter;
    int m_flying = 0;
};

} // namespace client::cardHelp
