#pragma once

#include "client/managers/guide/control/DialogBox.h"
#include "engine/display/Container.h"

#include <functional>
#include <string_view>
#include <vector>

namespace client::guide {

// A dialogue over a cover: a tap anywhere brings its next line.
class DialogView final : public engine::Container {
public:
    enum class Cover { Picture, Dark };

    DialogView();

    void updateDataByDialogId(std::string_view id);
    void updateData(std::vector<DialogBoxData> lines); // Without lines it is complete at once.
    void updateDataOnce(DialogBoxData line) { updateData({std::move(line)}); }
    void setCover(Cover cover = Cover::Picture);

    std::function<void()> onComplete;
    std::function<void(int index)> onLabelClick;

private:
    void show(std::size_t index);

    Ref<engine::DisplayObject> m_cover;
    Ref<DialogBox> m_box = make<DialogBox>();
    std::vector<DialogBoxData> m_lines;
    std::size_t m_index = 0;
};

} // namespace client::guide
