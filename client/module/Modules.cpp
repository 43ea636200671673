// The request wrappers that have nothing but their commands: only their single instances are left to define.
#include "client/module/ActivityModule.h"
#include "client/module/BossFightModule.h"
#include "client/module/CardHelpModule.h"
#include "client/module/CardModule.h"
#include "client/module/ChatModule.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/module/EquipModule.h"
#include "client/module/EvolveModule.h"
#include "client/module/FingerGuessModule.h"
#include "client/module/FriendModule.h"
#include "client/module/GiftBagModule.h"
#include "client/module/MailModule.h"
#include "client/module/MainPanelModule.h"
#include "client/module/MysteryShopModule.h"
#include "client/module/PlayerModule.h"
#include "client/module/PrisonEscapeModule.h"
#include "client/module/RankModule.h"
#include "client/module/RefineMeetingModule.h"
#include "client/module/SkyArenaModule.h"
#include "client/module/SmeltingModule.h"
#include "client/module/SummonModule.h"
#include "client/module/TaskModule.h"
#include "client/module/TeamModule.h"
#include "client/module/TitleModule.h"
#include "client/module/TradeModule.h"
#include "client/module/WorldMapModule.h"
#include "engine/base/Run.h"

namespace client {

ActivityModule& ActivityModule::instance() {
    return engine::service<ActivityModule>();
}
// ACT_SHOP and ACT_BUY also serve MysteryShopModule, so a change to their rows in the table
// reaches both shops.
BossFightModule& BossFightModule::instance() {
    return engine::service<BossFightModule>();
}
CardHelpModule& CardHelpModule::instance() {
    return engine::service<CardHelpModule>();
}
// Holds no training result: SaveTrain sends just the card id, so the gains from Train are the
// caller's to show.
CardModule& CardModule::instance() {
    return engine::service<CardModule>();
}
// Unlike the plain wrappers, this object has state. Readers share one MSG_READ only because they
// queue in the same object, and the reply's callback holds `this`, so the object must live until
// the reply is handled. The queue is emptied before the readers run, so one that asks again starts
// a new command.
ChatModule& ChatModule::instance() {
    return engine::service<ChatModule>();
}
DarkWorldMapModule& DarkWorldMapModule::instance() {
    return engine::service<DarkWorldMapModule>();
}
EquipModule& EquipModule::instance() {
    return engine::service<EquipModule>();
}
EvolveModule& EvolveModule::instance() {
    return engine::service<EvolveModule>();
}
FingerGuessModule& FingerGuessModule::instance() {
    return engine::service<FingerGuessModule>();
}
FriendModule& FriendModule::instance() {
    return engine::service<FriendModule>();
}
// GetAward takes the kind first but sends the gift id first, so arguments must not be matched to
// the command by position.
GiftBagModule& GiftBagModule::instance() {
    return engine::service<GiftBagModule>();
}
// SendMail sends the same MAIL_SEND as FriendModule::SendMail.
MailModule& MailModule::instance() {
    return engine::service<MailModule>();
}
MainPanelModule& MainPanelModule::instance() {
    return engine::service<MainPanelModule>();
}
// Overrules the row's `doubt` for ACT_SHOP: force "0" gives Goods, anything else Views.
MysteryShopModule& MysteryShopModule::instance() {
    return engine::service<MysteryShopModule>();
}
// Looks a player up by name with PLAY_PLAYERINFO, whereas FriendModule::GetPlayerInfo takes an id
// and sends FS_PROPERTY.
PlayerModule& PlayerModule::instance() {
    return engine::service<PlayerModule>();
}
PrisonEscapeModule& PrisonEscapeModule::instance() {
    return engine::service<PrisonEscapeModule>();
}
// The first page is 0 here but 1 in FriendModule and MailModule, so page numbers cannot be passed
// between them unchanged.
RankModule& RankModule::instance() {
    return engine::service<RankModule>();
}
RefineMeetingModule& RefineMeetingModule::instance() {
    return engine::service<RefineMeetingModule>();
}
SkyArenaModule& SkyArenaModule::instance() {
    return engine::service<SkyArenaModule>();
}
SmeltingModule& SmeltingModule::instance() {
    return engine::service<SmeltingModule>();
}
SummonModule& SummonModule::instance() {
    return engine::service<SummonModule>();
}
TaskModule& TaskModule::instance() {
    return engine::service<TaskModule>();
}
TeamModule& TeamModule::instance() {
    return engine::service<TeamModule>();
}
TitleModule& TitleModule::instance() {
    return engine::service<TitleModule>();
}
TradeModule& TradeModule::instance() {
    return engine::service<TradeModule>();
}
WorldMapModule& WorldMapModule::instance() {
    return engine::service<WorldMapModule>();
}

} // namespace client
