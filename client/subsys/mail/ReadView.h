#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/subsys/mail/ListItemData.h"
#include "engine/text/TextField.h"

namespace client::mail {

// The open letter, which unfolds under its row and pushes the rows below it down.
class ReadView final : public engine::Container {
public:
    ReadView();

    // `isHasAttach` is the server's: "0" for no goods, "-1" for goods that were taken.
    void setMail(ListItemData mail, std::string text, const Value& isHasAttach);
    const ListItemData& mail() const { return m_mail; }
    void setBtnTouchable(bool isTouchable) { m_take->setTouchable(isTouchable); }

    void fadeIn(std::function<void()> onUpdate);
    void faceOut(std::function<void()> onComplete, std::function<void()> onUpdate);
    bool isMoving() const { return m_motion && !m_motion->isDone(); }
    double height() const override;

    std::function<void()> onClose;
    std::function<void()> onReply;
    std::function<void()> onGetReward;

private:
    void foldTo(double scale, engine::TweenOptions options, std::function<void()> onUpdate);

    ListItemData m_mail;
    Ref<engine::Container> m_paper;
    Ref<engine::TextField> m_text;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_time;
    Ref<GameButton> m_reply;
    Ref<GameButton> m_take;
    Ref<engine::Tween> m_motion;
};

} // namespace client::mail
