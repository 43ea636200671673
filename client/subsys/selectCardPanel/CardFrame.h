#pragma once

#include "client/components/ImageButton.h"
#include "client/components/TextureLabel.h"
#include "client/subsys/selectCardPanel/SearchList.h"

namespace client::selectCardPanel {

// What stands around the picker's list. The mediator shows what it needs, and writes the labels.
class CardFrame final : public engine::Container {
public:
    CardFrame();

    void showSearchList(); // Shows the sort button, which opens the menu.
    void hideSearchList();

    const Ref<ImageButton> confirmBtn;
    const Ref<TextureLabel> countLabel;
    const Ref<TextureLabel> leaderLabel;
    const Ref<TextureLabel> expLabel;
    const Ref<GameButton> searchBtn;
    const Ref<SearchList> searchList;

protected:
    void onDispose() override;
};

} // namespace client::selectCardPanel
