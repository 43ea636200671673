#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"

namespace engine {
class TextField;
}

namespace client::copy {

// A box with somebody's words. A tap or automatic play closes it, unless it offers options to choose from.
class DialogBox final : public engine::Container {
public:
    DialogBox();
    ~DialogBox() override;

    void addMsg(std::string text);
    void addOptions(const std::vector<std::string>& labels);
    void addNextButton();
    void addHead(std::string_view cardSourceId, double x);
    void addName(std::string name, double x);

    std::function<void()> onNextDialog;
    std::function<void(int index)> onSelectOption;

private:
    void onTap();

    Ref<engine::TextField> m_message;
    bool m_hasOptions = false;
};

} // namespace client::copy
