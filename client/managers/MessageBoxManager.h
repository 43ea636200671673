#pragma once

#include <memory>
#include <string>

#include "client/managers/MessageService.h"
#include "client/managers/PopUps.h"

namespace client {

// The one message service: boxes, tips, the loading mask, and every pop-up over its dimming cover.
class MessageBoxManager final : public MessageService {
public:
    static MessageBoxManager& instance();
    MessageBoxManager();
    ~MessageBoxManager() override;

    // Attaches the service to the message layer and loads what boxes and the mask need.
    void InitStage(engine::Container& layer);
    engine::Container* layer() const;

    void Alert(std::string title, std::string content, Answer answer = {}, std::string label = {}) override;
    MessageBox* Confirm(std::string title, std::string content, Answer answer = {},
                        std::vector<std::string> labels = {}) override;
    void AlertBagFullMsg() override;
    // The newest open box, for the back key; null when there is none.
    Ref<MessageBox> topBox() const;

    void TipMessage(std::string content, double seconds = 1.5) override;
    void NativeTipMessage(std::string content, double seconds = 1.5) override;

    void Loading(std::string message = {}, std::string_view flag = {}) override;
    void LoadComplete(std::string_view flag = {}) override;
    void ChangeText(std::string message);
    void TryReload(int count) override;
    void LoadError(std::string message = {}, Answer retry = {}, std::string label = {},
                   Show show = Show::Box) override;

    // Puts a pop-up on the message layer over the cover. Pop-ups are known by their view: one that is on its
    // way out counts as gone, and can neither release another's cover nor block its own next showing. One
    // without a cover says so in its place: `{.dims = false}`.
    void AddObject(Ref<engine::DisplayObject> object, PopUpPlace place = {});
    void RemoveObject(engine::DisplayObject& object, PopUpEnd end = {});
    bool isShowing(const engine::DisplayObject& object) const;
    bool isAnyShowing() const;
    // For what closes at any touch. False for a moment after a pop-up has come or gone, as the touch may be
    // the second half of the double tap that has done it.
    bool isSettled() const;

    // The cover without a pop-up. It stays until all who have asked for it have removed it.
    void addCoverDirect();
    void removeCoverDirect();

    // Keeps the screen awake.
    void KeepAwake(bool keepsAwake);

private:
    struct Stage;

    MessageBox* openBox(std::string title, std::string content, Answer answer,
                        std::vector<std::string> labels);

    std::unique_ptr<Stage> m_stage; // Null before there is a message layer.
};

} // namespace client
