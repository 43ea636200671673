/*
 * Loads the tables of the game in one run. start() compares the digest of each table with the
 * server's and either reads its file or asks the server; a file that turns out unusable is asked
 * for, too. Both ways meet in take(), which stores the content, hands it to its reader and counts
 * down to the end of the run. Answers come later and in no fixed order, so each carries the number
 * of its run, and those of an older run are dropped.
 */
#include "client/configs/TableSync.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/configs/BreakConfigManager.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/CopyConfigManager.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/configs/GiftConfigManager.h"
#include "client/configs/MapConfigManager.h"
#include "client/configs/PlatformConfigManager.h"
#include "client/configs/RoleConfigManager.h"
#include "client/configs/SkillConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/configs/TradeConfigManager.h"
#include "client/configs/UpdateService.h"
#include "client/configs/VipConfigManager.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/net/ProtocolHelper.h"
#include "client/utils/CheckedFile.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

template <class Reader>
void initConfig(const Value& table) {
    Reader::instance().initConfig(table);
}

void keep(const Value&) {} // For tables whose reader looks into `configInfo` itself.

Value parse(std::string_view key, const std::string& text) {
    // The language table is plain text and goes to its reader undecoded.
    return key == "language" ? Value(text) : ProtocolHelper::Decode(text);
}

bool isTable(const Value& content) {
    // Null and empty text are no table. This one test therefore catches a lost file as well as a
    // reply without content.
    return content.isObject() || content.isList() || !content.text().empty();
}

} // namespace

struct TableSync::Table {
    std::string_view key; // Also the name of its file.
    void (*read)(const Value& table);
};

// Callbacks keep references to these rows while they wait. That works because the array is static
// and its rows never move.
const TableSync::Table TableSync::kTables[] = {
    {"ci", initConfig<CardConfigManager>},
    {"cb", initConfig<BreakConfigManager>},
    {"ct", keep},
    {"ce", keep},
    {"cs", keep},
    {"sk", initConfig<SkillConfigManager>},
    {"ba", initConfig<CopyConfigManager>},
    {"ti", initConfig<TitleConfigManager>},
    {"ue", initConfig<RoleConfigManager>},
    {"uv", initConfig<VipConfigManager>},
    {"mc", [](const Value& table) { MapConfigManager::instance().InitConfig(table); }},
    {"unions", initConfig<TradeConfigManager>},
    {"language", [](const Value& table) { LanguageHelper::instance().onLoadComplete(table.text()); }},
    {"recharge", initConfig<PlatformConfigManager>},
    {"frag", initConfig<FragConfigManager>},
    {"ah", initConfig<DarkCopyConfigManager>},
    {"equip", initConfig<EquipConfigManager>},
    {"gift", initConfig<GiftConfigManager>},
};

void TableSync::start(const Value& serverVersions, Done done) {
    m_versions = serverVersions;
    m_done = std::move(done);
    if (std::ranges::none_of(kTables,
                             [this](const Table& table) { return m_versions[table.key].isTrue(); })) {
        finish(Outcome::Refused, std::string(Codes::FAILED));
        return;
    }
    // From here on, answers to an earlier run no longer match and are ignored.
    ++m_run;
    // The full count is set before the first table is started, because take() counts down from it.
    m_loadTotal = static_cast<int>(std::size(kTables));
    ConfigManager& config = ConfigManager::instance();
    for (const Table& table : kTables) {
        // Equal digests mean that the stored file is still current. Nothing is sent for such a
        // table unless its file proves unusable.
        if (config.configMd5[table.key] == m_versions[table.key])
            readStored(table);
        else
            fetch(table);
    }
    // Sends all requests for new tables in one batch.
    Connecter::instance().DoRequest();
}

void TableSync::fetch(const Table& table) {
    ConfigManager::instance().startUpdate();
    Connecter& connecter = Connecter::instance();
    connecter.progressHandle = [](std::int64_t loaded, std::int64_t total) {
        UpdateService::instance().showTableProgress(loaded, total);
    };
    const auto question =
        connecter.Send("C_GET", Value::list({table.key, "PLATFORM_" + Edition::instance().platform}),
                       [this, &table, run = m_run](const Value& reply) {
                           if (run == m_run)
                               onFetched(table, reply);
                       });
    question->doubt = Doubt::Nothing;
}

void TableSync::readStored(const Table& table) {
    CheckedFile::read(table.key, [this, &table, run = m_run](const std::string& text) {
        if (run != m_run)
            return;
        // An empty text stands for a file that could not be used. It becomes null without being
        // decoded, and so fails the test below.
        Value content = text.empty() ? Value() : parse(table.key, text);
        // A file that was lost or damaged is fetched again.
        if (isTable(content))
            take(table, content);
        else if (isRunning()) // Unless another table has ended the run meanwhile.
            fetch(table);
    });
}

void TableSync::onFetched(const Table& table, const Value& reply) {
    // Tested before the reply is read: a question that was given up ends the run with its own
    // outcome, not as a refusal.
    if (isGivenUp(reply)) {
        finish(Outcome::GivenUp);
        return;
    }
    const Value& code = reply["r"];
    Value content = code == Codes::DONE ? parse(table.key, reply["d"].toText()) : Value();
    if (!isTable(content)) {
        // The server named no digest for this table, so its absence is no error. The empty content
        // still goes through take(), or the count would never reach zero.
        if (!m_versions[table.key].isTrue())
            take(table, {}); // This server does without it.
        else
            finish(Outcome::Refused, code == Codes::DONE ? std::string(Codes::FAILED) : code.toText());
        // A reply marked DONE whose content is no table is reported as FAILED, so that the caller
        // doesn't get a code of success with a refusal.
        return;
    }
    // If the file can't be written, the table is used in this run, and the next run fetches it again.
    if (CheckedFile::save(table.key, reply["d"].toText()))
        ConfigManager::instance().configMd5.set(table.key, reply["m"]);
    take(table, content);
}

void TableSync::take(const Table& table, Value content) {
    // The content is stored before the reader is called. For the tables with `keep`, this is the
    // only step that delivers them.
    ConfigManager::instance().configInfo.set(table.key, content);
    engine::guarded("the table " + std::string(table.key), [&] { table.read(content); });
    // Each table may pass here only once in a run. A refused or given-up table doesn't pass at
    // all, so such a run can't reach zero and count as complete.
    if (--m_loadTotal == 0)
        finish(Outcome::Complete);
}

// `m_done` is emptied before it is called. isRunning() is therefore already false inside the
// callback, and the callback can start a new run without its `m_done` being cleared afterwards.
void TableSync::finish(Outcome outcome, const std::string& code) {
    // When a whole batch is refused, only the first table reports it: `m_done` is empty for the others.
    if (Done done = std::exchange(m_done, nullptr))
        done(outcome, code);
}

} // namespace client
