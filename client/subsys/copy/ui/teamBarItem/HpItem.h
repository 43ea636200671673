#pragma once

#include "client/components/QelProgress.h"

namespace client::copy::teamBarItem {

// A member's health: its bar, and the only place where the run keeps it between fights.
class HpItem final : public QelProgress {
public:
    HpItem();

    void setHp(double current, double maximum); // `current` is cut to `maximum`.
    void setPer(double per);                    // 1 heals in full; else that share of the health is added.

    double currentHp() const { return m_currentHp; }
    double maxHp() const { return m_maxHp; }
    bool isDown() const { return m_currentHp <= 1; }
    bool isLow() const;

private:
    double ratio() const;

    double m_currentHp = 0;
    double m_maxHp = 0;
};

} // namespace client::copy::teamBarItem
