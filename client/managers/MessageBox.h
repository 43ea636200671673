#pragma once

#include <string>
#include <vector>

#include "client/components/KSprite_SL.h"
#include "client/managers/MessageService.h"

namespace client {

// What one box says and offers.
struct MessageBoxData {
    std::string title;
    std::string content;
    std::vector<std::string> btnLabels; // From the left; three at most have room.
    MessageService::Answer callBack;
};

// A box that waits for one of its buttons.
class MessageBox final : public KSprite_SL {
public:
    explicit MessageBox(MessageBoxData data);

    std::function<void(MessageBox& box)> onCloseHandle;
    const std::string& content() const { return m_data.content; }
    void autoClick(); // Closes it without an answer.

    // Nothing below it can be touched, nor its answers before anybody can have read what they answer.
    engine::DisplayObject* hit(engine::Point local) override;

private:
    void addText(const engine::Rectangle& place, const std::string& text, double size);
    void addButtons();
    void onButton(int index);

    MessageBoxData m_data;
    bool m_isAnswered = false;
};

} // namespace client
