#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/ClaimRow.h"

namespace client::main {

// One day of the sign-in, as the server lists it.
struct LoginItemData {
    explicit LoginItemData(const Value& entry = {});

    std::string id;
    std::string icon;
    std::string title;
    std::string desc; // Ends in "*" and the count.
    ClaimRow::State status;
    int sort; // The day, from 1.
    int num = 0;
};

// A day's gift in the grid; named "day" and its number.
class Login30Item final : public engine::Container {
public:
    static constexpr double kSide = 110;

    Login30Item();

    void update(const Value& entry);
    const LoginItemData& getData() const { return m_data; }
    void playEffect(bool shines);

private:
    LoginItemData m_data;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_day;
    Ref<engine::TextField> m_count;
    Ref<engine::DisplayObject> m_stamp;
    Ref<engine::Container> m_shine; // Null while there is none.
};

} // namespace client::main
