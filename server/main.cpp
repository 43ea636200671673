/*
 * Starts the practice server from the command line. `main` lays the given options over the
 * defaults, and `serve` builds the game and an HTTP front from them, which asks the game first and
 * turns to the files for what it leaves unanswered. Failures on the way surface as exceptions,
 * which end in `main` with exit code 1; wrong usage gives 2.
 */
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <map>
#include <random>
#include <string>

#include "engine/base/Json.h"
#include "server/Disk.h"
#include "server/FileFolders.h"
#include "server/HttpFront.h"
#include "server/PracticeServer.h"

namespace {

constexpr const char* kUsage =
    "practice-server [--port 8710] [--state FOLDER] [--files FOLDER] [--content FOLDER]\n"
    "                [--become JSON] [--tutorial on|off]\n"
    "\n"
    "Plays the game's server on this machine, for this machine only.\n"
    "  --state    where players are kept (practice-state)\n"
    "  --files    texture packs and program modules that clients may fetch; versions.json there names the\n"
    "             newest ones: {\"cv\": \"TAG\", \"client\": \"0.9.998\"}\n"
    "  --content  tables, texts and pages (those of this build's sources)\n"
    "  --tutorial whether new characters are led through it (on); who logs in while it is off has skipped "
    "it\n"
    "  --become   what every player becomes at the next login, written out or as a file; server/Become.h "
    "has\n"
    "             the keys: {\"level\": 30, \"user\": {\"goldpoint\": 9000}}\n"
    "\n"
    "If QEL_CHANNEL_WORD is set, it believes only a channel that knows this word, too: others on this machine\n"
    "can't log in as its players.\n";

server::HttpFront* s_front = nullptr; // For the signal handler, which can be given nothing.

void stop(int) {
    s_front->stop();
}

double wallSeconds() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

// A text that begins with { is the wish itself, anything else names a file. A file that can't be
// read is parsed as empty text, and an empty option means no wish.
server::Value readWish(const std::string& option) {
    if (option.empty())
        return {};
    auto wish = engine::parseJson(option.starts_with('{') ? option : server::disk::read(option).value_or(""),
                                  "--become");
    if (!wish)
        throw std::runtime_error(wish.reason());
    if (!wish->isObject())
        throw std::runtime_error("--become: a player is written in {}");
    return *wish;
}

void serve(std::map<std::string, std::string>& options) {
    const int port = std::stoi(options["--port"]);
    const std::string content = options["--content"];
    const char* word = std::getenv("QEL_CHANNEL_WORD"); // Of `./play`. Others can read a program's options.
    // The tutorial is on for any word but "off".
    server::PracticeServer game({.content = content,
                                 .state = options["--state"],
                                 .files = options["--files"],
                                 .address = "127.0.0.1:" + std::to_string(port),
                                 .clock = wallSeconds,
                                 .seed = std::random_device()(),
                                 .channelWord = word ? word : "",
                                 .hasTutorial = options["--tutorial"] != "off",
                                 .become = readWish(options["--become"])});
    const server::FileFolders files({options["--files"], content + "/texts/pages"});
    // The front holds references to `game` and `files`, so both are declared before it and outlive
    // it.
    server::HttpFront front(port, [&](const server::HttpRequest& request) {
        if (std::optional<std::string> reply = game.reply(request.target))
            return server::HttpReply{.body = std::move(*reply)};
        return files.reply(request);
    });
    // The handlers use this pointer, so it is set before they are installed.
    s_front = &front;
    std::signal(SIGINT, stop);
    std::signal(SIGTERM, stop);
    std::printf("The practice server is ready on 127.0.0.1:%d.\n", front.port());
    // Output into a pipe is buffered, and whoever waits there for this line might not see it yet.
    std::fflush(stdout);
    front.run();
}

} // namespace

int main(int count, char** words) {
    // The keys are also the list of options that are accepted.
    std::map<std::string, std::string> options{
        {"--port", "8710"}, {"--state", "practice-state"}, {"--files", "practice-files"},
        {"--become", ""},   {"--tutorial", "on"},          {"--content", QEL_CONTENT_DIR}};
    // Options come in pairs: `--port 9000` fills words 1 and 2, and the next one is at 3. A lone
    // `--port` makes `i + 1` equal to `count` and prints the usage, as does an unknown name. Of a
    // repeated option the last one counts.
    for (int i = 1; i < count; i += 2) {
        if (!options.contains(words[i]) || i + 1 == count) {
            std::fputs(kUsage, stderr);
            return 2;
        }
        options[words[i]] = words[i + 1];
    }
    try {
        serve(options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "practice-server: %s\n", error.what());
        return 1;
    }
    return 0;
}
