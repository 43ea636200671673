#pragma once

#include <string>
#include <vector>

#include "client/managers/MessageService.h"

namespace client {

// Takes the place of the message boxes in tests without a screen: remembers what the player was told, and
// answers a box when the test says so.
class MessageRecorder final : public MessageService {
public:
    struct Box {
        std::string title;
        std::string content;
        std::vector<std::string> labels;
        Answer answer;
    };

    void Alert(std::string title, std::string content, Answer answer, std::string label) override {
        boxes.push_back({title, content, {label}, answer});
    }
    MessageBox* Confirm(std::string title, std::string content, Answer answer,
                        std::vector<std::string> labels) override {
        boxes.push_back({title, content, labels, answer});
        return nullptr;
    }
    void AlertBagFullMsg() override { boxes.push_back({"", "bag full", {}, {}}); }
    void TipMessage(std::string content, double) override { tips.push_back(content); }
    void NativeTipMessage(std::string content, double) override { tips.push_back(content); }
    void Loading(std::string, std::string_view) override { ++loading; }
    void LoadComplete(std::string_view) override { --loading; }
    void TryReload(int count) override { reloads.push_back(count); }
    void LoadError(std::string message, Answer retry, std::string label, Show show) override {
        loading = 0;
        if (show == Show::Box && hasBoxes)
            boxes.push_back({"", message, {label}, retry});
        else if (show == Show::Box)
            retry(0);
    }

    // Presses a button of the newest box, which then closes.
    void press(int button) {
        Box box = boxes.back();
        boxes.pop_back();
        if (box.answer)
            box.answer(button);
    }

    std::vector<Box> boxes;
    std::vector<std::string> tips;
    std::vector<int> reloads;
    int loading = 0;
    bool hasBoxes = true; // False while the program starts: `LoadError` then answers by itself.
};

} // namespace client
