#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::friend_ {

// Not built yet.
class FriendPanel : public PlaceholderPanel {
public:
    FriendPanel() : PlaceholderPanel("好友") {}
};

} // namespace client::friend_
