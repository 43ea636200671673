#pragma once

#include <vector>

#include "client/managers/CountDownBase.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::giftBag {

// How long an event still runs. Nothing is seen of it until it has been given a time.
class ActiveCountDown final : public engine::Container {
public:
    enum class Down { ToMinutes, ToSeconds };
    ActiveCountDown(std::string_view key, Down down); // `key` names the count-down, which outlives this view.
    ~ActiveCountDown() override;

    void updateData(double seconds); // Only a time above 0 changes anything.

private:
    void show(double seconds);
    void onDispose() override;

    std::string m_key;
    std::vector<Ref<engine::TextField>> m_figures;
    Ref<CountDownBase> m_countDown;
    int m_shown = -1;
};

} // namespace client::giftBag
