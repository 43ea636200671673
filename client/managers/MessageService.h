#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace client {

class MessageBox;

// How code without a screen of its own talks to the player. `MessageBoxManager` is the real one; tests put
// a recorder in its place: `run.create<MessageService, Recorder>()`.
class MessageService {
public:
    static MessageService& instance();
    virtual ~MessageService() = default;

    // The index of the pressed button, from the left.
    using Answer = std::function<void(int button)>;

    // A box with one button. Without a label it is the text of "LABEL_YES". Without `answer`, nothing happens
    // while a box that says the same is open.
    virtual void Alert(std::string title, std::string content, Answer answer = {},
                       std::string label = {}) = 0;
    // A box with a button for each label; without labels "LABEL_YES" and "LABEL_NO". Answers with the box,
    // which the message layer keeps until it closes; a recorder answers with null. Throws before there is a
    // message layer.
    virtual MessageBox* Confirm(std::string title, std::string content, Answer answer = {},
                                std::vector<std::string> labels = {}) = 0;
    // The bag is full: offers the bag and the upgrade screen.
    virtual void AlertBagFullMsg() = 0;

    // A text that rises and fades by itself. The native one stands still in the middle of the window; before
    // there is a message layer, it takes the other's place.
    virtual void TipMessage(std::string content, double seconds = 1.5) = 0;
    virtual void NativeTipMessage(std::string content, double seconds = 1.5) = 0;

    // The mask that blocks touches while the client waits; counted for each flag.
    virtual void Loading(std::string message = {}, std::string_view flag = {}) = 0;
    virtual void LoadComplete(std::string_view flag = {}) = 0;

    // The request queue sends a batch again, for the first, second… time.
    virtual void TryReload(int count) = 0;
    // The request queue gives up until the player answers. Ends every loading mask.
    enum class Show { Box, Nothing };
    virtual void LoadError(std::string message = {}, Answer retry = {}, std::string label = {},
                           Show show = Show::Box) = 0;
};

} // namespace client
