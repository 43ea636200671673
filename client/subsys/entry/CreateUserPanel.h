#pragma once

#include <functional>
#include <string>

#include "client/components/GameButton.h"
#include "client/components/PanelBase_SL.h"
#include "client/managers/effect/IEffect.h"

namespace client::entry {

class CardSelectedPanel;
class NameInput;

// Where a new player chooses a first card and a name. Subclasses send the request (`createUserServer`).
class CreateUserPanel : public PanelBase_SL, public IEffect {
public:
    explicit CreateUserPanel(int width = -1, int height = -1);
    ~CreateUserPanel() override;

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    // Starts its tweens itself.
    Tweens FlyOutEffect(std::function<void()> onComplete = {}) override;

protected:
    using OnReply = std::function<void(const Value& reply)>;

    Assets createNeedSkinInfos() override;
    void onShow() override;

    virtual void onCreated() {} // The view is there.
    virtual void createUserServer(const std::string& cardId, const std::string& name, OnReply onReply);

    Ref<NameInput> p_name;
    Ref<engine::Container> p_submit; // The name, the dice, the button.

private:
    void buildContent();
    void buildSubmit();
    void addNameField();
    void showCards();
    void addArrow(double x, double direction, std::function<void()> turn);

    void drawName();
    void submit();
    void onCreateCallBack(const Value& reply, const std::string& cardId, const std::string& name);
    void refuseName();
    void lookForCharacter(const std::string& name);
    void goIn(const std::string& name);
    void logIn();
    void showAgain();

    Ref<engine::Container> m_content;
    Ref<CardSelectedPanel> m_cards;
    Ref<engine::Container> m_arrows; // On the cards' edges.
    Ref<GameButton> m_dice;
    std::string m_createdName; // Empty while there is no character.
};

} // namespace client::entry
