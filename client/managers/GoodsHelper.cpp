/*
 * Applies goods objects to the player's stores and turns them into names, pictures and lines for
 * display. One table, `kSections`, ties each section to its store, its naming function and its way
 * of finding a picture, and most functions here either walk that table or look up one row of it.
 * Gains wait until the store concerned is synchronised, and gained fragments may become cards,
 * which come back through `getGoods` as goods of their own. Costs are taken out at once.
 */
#include "client/managers/GoodsHelper.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/configs/MapConfigManager.h"
#include "client/configs/StarConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/utils/LanguageHelper.h"

namespace client {

using namespace GoodsTypeEnum;

namespace {

// Gives every manager's `instance` the same signature, so that the table can hold plain function
// pointers and a store is fetched only when it is needed.
template <class T>
ItemStore& storeOf() {
    return T::instance();
}

// Falls back to the id when the configuration has no row or the row has no name, so there is
// something to show.
template <class Row>
std::string nameOf(const Ref<Row>& row, std::string_view id) {
    return row && !row->name.empty() ? row->name : std::string(id);
}

std::string userName(std::string_view key) {
    return LanguageHelper::T(key);
}
std::string cardName(std::string_view id) {
    return nameOf(CardConfigManager::instance().getCardConfigBySourceID(id), id);
}
std::string suitName(std::string_view id) {
    return nameOf(StarConfigManager::instance().GetSuitItemConfig(id), id);
}
std::string fragName(std::string_view id) {
    return nameOf(FragConfigManager::instance().getFragInfo(std::string(id)), id);
}
// The id of a single piece is first turned into its source id, which is what the configuration is
// keyed by. The fallback shows the source id too, not the piece's own.
std::string equipName(std::string_view id) {
    std::string_view sourceId = EquipInfoManager::getSourceIdFromId(id);
    return nameOf(EquipConfigManager::instance().getEquipConfig(sourceId), sourceId);
}
std::string equipFragName(std::string_view id) {
    return nameOf(EquipFragConfigManager::instance().getFragInfo(std::string(id)), id);
}

// Same lookup as `equipName`: the row's own picture if it names one, else the source id serves as
// the picture's id.
std::string equipPicture(std::string_view id) {
    std::string_view sourceId = EquipInfoManager::getSourceIdFromId(id);
    Ref<EquipConfigInfo> row = EquipConfigManager::instance().getEquipConfig(sourceId);
    return row && !row->imageID.empty() ? row->imageID : std::string(sourceId);
}

// Where a section's goods go and what they are called, in the order in which they are applied and listed.
enum class Picture { Table, OwnId, Equipment };
struct Section {
    std::string_view key;
    ItemStore& (*store)(); // Null: only shown.
    std::string (*name)(std::string_view key);
    Picture picture;
};
// The order of rows is visible outside: it decides the order of the amounts in `amountsHeld` and
// of the lines in `ConvertToArr`. A row without a store is skipped by `getGoods` and
// `reduceGoods`, and its amounts come from `UserInfoManager`. `Picture::Table` rows need their ids
// in `tablePicture`.
constexpr Section kSections[] = {
    {USER, nullptr, userName, Picture::Table},
    {ITEM, storeOf<BagModule>, cardName, Picture::OwnId},
    {SUIT, storeOf<SuitInfoManager>, suitName, Picture::OwnId},
    {FRAG, storeOf<FragInfoManager>, fragName, Picture::OwnId},
    {UNIONS, storeOf<TradeInfoManager>, TradeInfoManager::GetGoodsName, Picture::Table},
    {EQUIP, storeOf<EquipInfoManager>, equipName, Picture::Equipment},
    {EQUIP_FRAG, storeOf<EquipFragInfoManager>, equipFragName, Picture::OwnId},
    {OTHER, storeOf<GoodsExpandInfoManager>, GoodsExpandInfoManager::GetGoodsName, Picture::Table},
};

struct UserPicture {
    std::string_view key;
    std::string_view id;
};
// Several keys may share one picture, as `ENERGY` and `ENERGY_POTION` do.
constexpr UserPicture kUserPictures[] = {
    {GAME_POINT, "50000004"},    {GOLD_POINT, "50000005"}, {EXP, "50000061"},     {ENERGY, "50000019"},
    {ENERGY_POTION, "50000019"}, {POINT, "50000006"},      {EXPLOIT, "50000062"}, {SUMMON, "50000018"},
    {BEETLE, "50000020"},        {PAY_GOLD, "50000005"},
};

const Section* findSection(std::string_view key) {
    for (const Section& section : kSections) {
        if (section.key == key)
            return &section;
    }
    return nullptr;
}

// Any section other than the two with managers of their own is looked up among the user's
// pictures. No match gives an empty id.
std::string_view tablePicture(std::string_view section, std::string_view key) {
    if (section == UNIONS)
        return TradeInfoManager::GetGoodsId(key);
    if (section == OTHER)
        return GoodsExpandInfoManager::GetGoodsId(key);
    for (const UserPicture& picture : kUserPictures) {
        if (picture.key == key)
            return picture.id;
    }
    return {};
}

// Full sets of fragments become cards, which go the way of all cards.
void makeCards(const Value& fragments) {
    // The cards of all fragments are gathered first and credited in one call. The received entries
    // only say which fragments to look at; the sets are counted from the whole stock. With 3 held,
    // 8 gained and 10 needed, one card is made and 1 fragment stays.
    Value cards = Value::object();
    for (const Value::Entry& fragment : fragments.entries())
        FragInfoManager::instance().takeFullSets(fragment.key, cards);
    // This calls back into `getGoods`, but with cards only, so it cannot come round to fragments
    // again. The cards wait for their own store if that one is not synchronised yet.
    if (!cards.isEmpty())
        GoodsHelper::getGoods(Value::object({{ITEM, cards}}));
}

GoodsItemData line(std::string imageId, std::string name, const Value& count) {
    GoodsItemData item;
    item.imageId = std::move(imageId);
    item.name = std::move(name);
    item.count = count.toInt();
    return item;
}

// The icon comes from the map's configuration, but the name comes from the goods object itself,
// under "desc", section and key.
void listMapGoods(const Value& goods, std::string_view section, std::vector<GoodsItemData>& lines) {
    const MapConfigManager& map = MapConfigManager::instance();
    for (const Value::Entry& entry : goods[section].entries()) {
        const Value& row = section == MAP_BUFF ? map.GetBuffData(entry.key) : map.GetBoxData(entry.key);
        lines.push_back(line(row[ICON].toText(), goods[DESC][section][entry.key].toText(), entry.value));
    }
}

} // namespace

void GoodsHelper::getGoods(const Value& goods) {
    for (const Section& section : kSections) {
        // A copy, since the caller may go on with the object before a store is ready.
        Value entries = goods[section.key].copy();
        if (!section.store || entries.isEmpty())
            continue;
        // Each section waits for its own store, so the sections of one goods object may be
        // credited at different times. The change runs inside this call if the store is
        // synchronised already.
        ItemStore& store = section.store();
        store.whenSynchronised([&store, entries, isFragments = section.key == FRAG] {
            for (const Value::Entry& entry : entries.entries())
                store.addItem(entry.key, entry.value.toInt(), ItemStore::Save::Later);
            // Sets are taken after every gain has been added, so that all of them count, and
            // before `SaveDB`, because `takeFullSets` changes the store without saving it.
            if (isFragments)
                makeCards(entries);
            store.SaveDB();
        });
    }
}

void GoodsHelper::reduceGoods(const Value& goods) {
    for (const Section& section : kSections) {
        const Value& entries = goods[section.key];
        if (!section.store || entries.isEmpty())
            continue;
        // Entries are removed in memory and the section is saved once after its last one, instead
        // of once for each entry.
        for (const Value::Entry& entry : entries.entries())
            section.store().removeItem(entry.key, entry.value.toInt(), ItemStore::Save::Later);
        section.store().SaveDB();
    }
}

// The counts in `goods` are ignored; only its keys matter. Amounts follow the order of
// `kSections`, then that of the entries, so two results for the same goods can be compared place
// by place. A figure the user does not have counts as 0.
std::vector<double> GoodsHelper::amountsHeld(const Value& goods) {
    std::vector<double> amounts;
    for (const Section& section : kSections) {
        for (const Value::Entry& entry : goods[section.key].entries()) {
            amounts.push_back(section.store
                                  ? section.store().getItem(entry.key)
                                  : UserInfoManager::s_user()->find(entry.key).value_or(0).toReal());
        }
    }
    return amounts;
}

std::string GoodsHelper::getGoodsName(std::string_view section, std::string_view key) {
    const Section* found = findSection(section);
    return found ? found->name(key) : "";
}

// For a name "X" and a count of 5 the user's section gives "X*5", unions and other goods give
// "X5", and the remaining sections give "X" without the count.
std::string GoodsHelper::getGetGoodsWord(std::string_view section, std::string_view key, const Value& count) {
    std::string name = getGoodsName(section, key);
    if (section == USER)
        return name + "*" + count.toText();
    if (section == UNIONS || section == OTHER)
        return name + count.toText();
    return name;
}

std::string GoodsHelper::getGoodsIcon(std::string_view section, std::string_view key,
                                      const Value& descriptions) {
    const Section* found = findSection(section);
    if (!found)
        return {};
    if (found->picture == Picture::OwnId)
        return std::string(key);
    if (found->picture == Picture::Equipment)
        return equipPicture(key);
    // The description may name another type whose picture is to be used; without one, the key
    // itself is looked up. This concerns only sections with `Picture::Table`, since the other two
    // kinds have returned above.
    std::string other = descriptions[section][key][TYPE].toText();
    return std::string(tablePicture(section, other.empty() ? key : other));
}

std::vector<GoodsItemData> GoodsHelper::ConvertToArr(const Value& goods) {
    std::vector<GoodsItemData> lines;
    for (const Section& section : kSections) {
        // Pieces of the same equipment are one line.
        Value entries = section.key == EQUIP ? EquipInfoManager::getSouceIdObjectByIdObject(goods[EQUIP])
                                             : goods[section.key];
        for (const Value::Entry& entry : entries.entries()) {
            lines.push_back(line(getGoodsIcon(section.key, entry.key, goods[DESC]), section.name(entry.key),
                                 entry.value));
        }
    }
    // Random entries are not pairs of key and count but complete lines, so each is read directly.
    // They and the map's goods have no row in `kSections` and therefore come after the rest.
    for (const Value& entry : goods[RANDOM].items())
        lines.push_back(GoodsItemData(entry));
    listMapGoods(goods, MAP_BUFF, lines);
    listMapGoods(goods, MAP_ITEM, lines);
    return lines;
}

// For {"a": {"b": 3}} this gives "a"; an object without entries gives an empty text.
std::string GoodsHelper::getGoodsTypeKey(const Value& goods) {
    return goods.entries().empty() ? "" : goods.entries()[0].key;
}

// A section has the same shape as the whole object, names mapped to values, so the same function
// finds its first key: "b" for section "a" in that example.
std::string GoodsHelper::getGoodsKey(const Value& goods, std::string_view section) {
    return getGoodsTypeKey(goods[section]);
}

std::string GoodsHelper::getGoodsTips(const Value&) {
    return LanguageHelper::T("GET_REWAR");
}

} // namespace client
