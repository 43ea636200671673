/*
 * Decides which jobs are out of date and runs those on several threads. planAll collects the jobs
 * of all recipes and stamps each with a hash chained over the shared folders, the recipe's own
 * folder and the job's inputs. bakeAll compares the stamps with the ledger of the previous run,
 * makes what is due, removes files that are no longer listed and writes the new ledger.
 */
#include "content/bake/Baker.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <map>
#include <mutex>
#include <set>
#include <sstream>
#include <thread>

#include "content/bake/Sources.h"

namespace content {
namespace {

// These enter every stamp, so a change in either folder makes all jobs due.
constexpr const char* kSharedFolders[] = {"kit", "bake"};
// What was made by which job, with its stamp: "stamp<tab>job<tab>file<tab>file…".
constexpr const char* kLedger = ".baked";

struct Made {
    std::string stamp;
    std::vector<std::string> files;
};
using Ledger = std::map<std::string, Made>;

// An empty text gives an empty ledger, and then every job is due.
Ledger readLedger(const std::string& path) {
    Ledger ledger;
    std::istringstream lines(readFile(path));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream fields(line);
        std::string stamp, name, file;
        std::getline(fields, stamp, '\t');
        std::getline(fields, name, '\t');
        Made& made = ledger[name];
        made.stamp = stamp;
        while (std::getline(fields, file, '\t'))
            made.files.push_back(file);
    }
    return ledger;
}

// Names and paths must not contain tabs or line breaks, because readLedger splits at them.
void writeLedger(const std::string& path, const Ledger& ledger) {
    std::string text;
    for (const auto& [name, made] : ledger) {
        text += made.stamp + '\t' + name;
        for (const std::string& file : made.files)
            text += '\t' + file;
        text += '\n';
    }
    writeFile(path, text);
}

// A file that was deleted by hand makes its job due again, but only its existence is checked, not
// its content.
bool isFresh(const Ledger& ledger, const PlannedJob& planned, const std::string& folder) {
    const auto found = ledger.find(planned.job.name);
    return found != ledger.end() && found->second.stamp == planned.stamp &&
           std::all_of(found->second.files.begin(), found->second.files.end(),
                       [&](const std::string& file) { return std::filesystem::exists(folder + "/" + file); });
}

void removeOthers(const std::string& folder, const Ledger& before, const Ledger& now) {
    // Gathered over all jobs, so a file that has moved from one job to another is kept.
    std::set<std::string> kept;
    for (const auto& [name, made] : now)
        kept.insert(made.files.begin(), made.files.end());
    for (const auto& [name, made] : before) {
        for (const std::string& file : made.files) {
            if (!kept.contains(file))
                std::filesystem::remove(folder + "/" + file);
        }
    }
}

template <class Work>
void sideBySide(std::size_t count, Work work) {
    // Each index is handed out once, whichever thread asks. The threads are declared after the
    // counter and so are destroyed, which joins them, before it; the function returns only when
    // all work is done. An exception that left work would end the program.
    std::atomic<std::size_t> next = 0;
    std::vector<std::jthread> threads;
    // hardware_concurrency() may return 0 when the number is unknown.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
        threads.emplace_back([&] {
            for (std::size_t index; (index = next++) < count;)
                work(index);
        });
    }
}

} // namespace

std::vector<PlannedJob> planAll() {
    std::uint64_t shared = fingerprint("");
    for (const char* folder : kSharedFolders)
        shared = fingerprint(std::to_string(folderFingerprint(folder)), shared);
    std::map<std::string, std::uint64_t> folders;
    std::vector<PlannedJob> planned;
    for (const auto& [folder, fill] : Recipe::all()) {
        // Several recipes can share a folder; its sources are hashed once.
        if (!folders.contains(folder))
            folders[folder] = folderFingerprint(folder);
        Plan plan;
        fill(plan);
        for (Job& job : plan.jobs()) {
            // Has to be computed before the job is moved away below, as it reads job.inputs.
            const std::uint64_t stamp =
                fingerprint(job.inputs, fingerprint(std::to_string(folders[folder]), shared));
            planned.push_back({std::move(job), std::to_string(stamp)});
        }
    }
    // Recipes register in an order that C++ does not fix across source files; sorting makes the
    // plan the same each time.
    std::sort(planned.begin(), planned.end(), [](auto& a, auto& b) { return a.job.name < b.job.name; });
    return planned;
}

bool bakeAll(const std::string& folder, std::vector<PlannedJob> jobs) {
    const std::string ledgerPath = folder + "/" + kLedger;
    const Ledger before = readLedger(ledgerPath);
    Ledger now;
    std::vector<PlannedJob> due;
    for (PlannedJob& planned : jobs) {
        if (isFresh(before, planned, folder)) {
            now[planned.job.name] = before.at(planned.job.name);
        } else {
            due.push_back(std::move(planned));
        }
    }
    std::mutex lock;
    bool isWell = true;
    sideBySide(due.size(), [&](std::size_t index) {
        const auto& [job, stamp] = due[index];
        try {
            Made made{stamp, {}};
            for (const File& file : job.make()) {
                writeFile(folder + "/" + file.path, file.bytes);
                made.files.push_back(file.path);
            }
            // Taken only after painting and writing, so the threads wait for each other just to
            // enter their result.
            std::lock_guard guard(lock);
            now[job.name] = std::move(made);
        } catch (const std::exception& error) {
            std::lock_guard guard(lock);
            std::fprintf(stderr, "%s: %s\n", job.name.c_str(), error.what());
            // A failed job gets no entry in the new ledger and is therefore due again next time.
            isWell = false;
        }
    });
    // The threads have been joined, so no lock is needed. If the program stops before the ledger
    // is written, the old one still names the removed files, and removing an absent file is no
    // error.
    removeOthers(folder, before, now);
    writeLedger(ledgerPath, now);
    return isWell;
}

} // namespace content
