#include "client/subsys/trade/panels/GuildRow.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/RankBadge.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr double kHeight = 128;
constexpr engine::Point kRankMiddle{44, 64};
constexpr engine::Point kHeadMiddle{132, 64};
constexpr engine::Rectangle kName{198, 12, 240, 38};
constexpr engine::Rectangle kLeader{198, 52, 250, 30};
constexpr engine::Rectangle kMembers{198, 84, 250, 30};
constexpr engine::Point kLevelPos{478, 16};

} // namespace

GuildData::GuildData(const Value& entry)
    : tradeId(entry["unionsId"].toText()),
      rank(entry["rank"].toInt()),
      tradeHead(entry["unionsImage"].toText()),
      tradeName(entry["unionsName"].toText()),
      tradeLv(entry["unionsLv"].toInt()),
      tradeBossName(entry["CEO"].toText()),
      tradeMemberNum(entry["unionsMembers"].toInt()),
      tradeMemberMaxNum(entry["unionsMaxMember"].toInt()),
      applyBtnState(entry["isApplyed"].toInt()) {}

GuildRow::GuildRow(std::string membersPrefix) : m_membersPrefix(std::move(membersPrefix)) {
    setReportedSize(PagedList::kRowWidth, kHeight);
    addGround(*this, {0, 0, PagedList::kRowWidth, kHeight}, Ground::Row);
    m_rank = add<RankBadge>(kRankMiddle);
    m_head = addHead(*this, kHeadMiddle);
    m_name = addLabel(*this, kName, "", outlined(27, ink::kName));
    m_leader = addCaptioned(*this, kLeader, "TRADE_CAPTION_LEADER");
    m_members = addCaptioned(*this, kMembers, "TRADE_CAPTION_MEMBERS");
    m_level = addDigits(*this, kLevelPos);
}

GuildRow::~GuildRow() = default;

void GuildRow::updateData(const Value& entry) {
    m_data = GuildData(entry);
    m_rank->setRank(m_data.rank);
    m_head->setHead(m_data.tradeHead);
    m_name->setText(m_data.tradeName);
    m_leader->setText(m_data.tradeBossName);
    m_members->setText(m_membersPrefix + std::to_string(m_data.tradeMemberNum) + "/" +
                       std::to_string(m_data.tradeMemberMaxNum));
    m_level->setText(levelGlyphs(m_data.tradeLv));
}

} // namespace client::trade
