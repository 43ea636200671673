#pragma once

#include "client/components/CardView.h"
#include "client/managers/guide/control/Pointer.h"
#include "client/utils/AsyncUtil.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace client::guide {

// One line of a dialogue.
struct DialogBoxData {
    static constexpr std::string_view MASTER_KEY = "master"; // Stands in the file where the captain speaks.

    std::string cardId; // Empty keeps the last speaker.
    std::string text;
    double yPos = 770;
    std::vector<std::string> labels = {}; // Answers to pick from; a tap beside them doesn't go on.
};

// A speaker beside his words.
class DialogBox final : public engine::Container {
public:
    enum class Entrance { None, SlidesIn };

    DialogBox();

    void updateData(const DialogBoxData& line, Entrance entrance = Entrance::None);
    void ShowTextIcon(engine::Point at);
    void hideTextIcon() { m_icon->removeFromParent(); }

    std::function<void(int index)> onLabelBtnClick;

private:
    void slideIn();
    void settle();
    void showLabels(const std::vector<std::string>& labels);

    Ref<engine::Container> m_plate; // The frame with the text.
    Ref<engine::TextField> m_text;
    Ref<CardView> m_portrait;
    Ref<DialogBoxIcon> m_icon = make<DialogBoxIcon>();
    Ref<engine::Container> m_labels;
    AsyncUtil m_async;
};

} // namespace client::guide
