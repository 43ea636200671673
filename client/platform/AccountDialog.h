#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "client/components/KSprite_SL.h"
#include "client/components/LayoutStageText.h"
#include "engine/display/Touch.h"

namespace client {

// Where a player of the game's own accounts logs in, registers or asks for a new password. It opens itself on
// the message layer, and closes with a tap beside it.
class AccountDialog final : public KSprite_SL {
public:
    using OnAccount = std::function<void(const std::string& account, const std::string& password)>;

    explicit AccountDialog(OnAccount onAccount) : m_onAccount(std::move(onAccount)) {}
    void open();

private:
    enum class Form { Login, Register, Change };

    void show(Form form);
    void buildLogin();
    void buildRegister();
    void buildChange();
    struct Row;
    void addBoard(std::string_view title, std::span<const Row> rows, double rowStep);
    void takeSize(engine::Size size, double lower = 0);
    void addTitle(std::string_view picture);
    struct ButtonPictures;
    void addButton(const char* name, engine::Point place, const ButtonPictures& pictures,
                   std::function<void()> onClick);
    struct Field;
    void addField(const Field& wanted);
    const std::string& textOf(std::size_t field) const { return m_fields[field]->text(); }

    void registerAccount();
    void onRegistered(const Value& reply);
    void changePassword();
    void finish(std::string account, std::string password);
    void close();
    void onTouch(const engine::Touch& touch);

    OnAccount m_onAccount;
    std::vector<Ref<LayoutStageText>> m_fields;
    bool m_isTapBeside = false;
};

} // namespace client
