/*
 * Declares a list row that owns a copy of its mail and reports the wish to delete it.
 */
#pragma once

#include <functional>

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/mail/ListItemData.h"

namespace client::mail {

// A mail's row in the inbox.
class BaseListItem final : public engine::Container {
public:
    BaseListItem();

    void updateData(ListItemData mail);
    // Refers to the row's own copy, which the next updateData() overwrites; copy it to keep it
    // longer.
    const ListItemData& getData() const { return m_mail; }

    std::function<void(const ListItemData& mail)> onDelete;

private:
    ListItemData m_mail;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_content;
    Ref<engine::Image> m_newIcon;
};

} // namespace client::mail
