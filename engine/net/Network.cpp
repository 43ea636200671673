/*
 * Carries transfers with libcurl's multi interface, on the thread that calls update. start sets up
 * an easy handle and pairs it with its Transfer in a line. update lets libcurl move data, which
 * reaches Transfer::receive through onBytes, then passes on status and size, ends what is finished
 * and closes the lines that have ended. libcurl itself is set up with the first transfer.
 */
#include "engine/net/Network.h"

#include <curl/curl.h>

#include <algorithm>
#include <vector>

#include "engine/base/Text.h"
#include "engine/net/Transfer.h"

namespace engine {

namespace {

constexpr long kConnectSeconds = 30;
constexpr long kMostRedirects = 5;

// libcurl's item size is always 1, so the count is the number of bytes. The error value makes
// libcurl break off this transfer, as after a cancel or a failed write to disk. C code calls this,
// so no exception may leave it.
std::size_t onBytes(char* bytes, std::size_t, std::size_t size, void* transfer) noexcept {
    return static_cast<Transfer*>(transfer)->receive({bytes, size}) ? size : CURL_WRITEFUNC_ERROR;
}

// File names in an address may hold blanks and Chinese characters; what is encoded already stays.
std::string encodedAddress(std::string_view address) {
    std::string encoded;
    encoded.reserve(address.size());
    for (const char& c : address) {
        // Keeps 0x21 to 0x7e, "%" among them, so "%20" isn't encoded twice. Bytes of a UTF-8
        // character fail one of the two tests, whether char is signed or not.
        if (c > ' ' && c < '\x7f')
            encoded += c;
        else
            encoded += percentEncode({&c, 1});
    }
    return encoded;
}

// Start 500 alone gives "500-", end 99 alone gives "0-99"; with neither, the whole file is asked
// for.
std::string rangeOf(const HttpRequest& request) {
    if (!request.rangeStart && !request.rangeEnd)
        return {};
    return std::to_string(request.rangeStart.value_or(0)) + '-' +
           (request.rangeEnd ? std::to_string(*request.rangeEnd) : "");
}

} // namespace

struct Network::Data {
    // The Ref keeps the transfer alive while libcurl holds a bare pointer to it.
    struct Line {
        CURL* curl;
        Ref<Transfer> transfer;
    };

    CURLM* multi = nullptr;
    std::vector<Line> lines;

    // The handle has to leave the multi handle before it is cleaned up.
    void hangUp(const Line& line) {
        curl_multi_remove_handle(multi, line.curl);
        curl_easy_cleanup(line.curl);
    }
};

Network::Network() : m_data(std::make_unique<Data>()) {}

Network::~Network() {
    // Without a multi handle libcurl was never set up, so there is nothing to undo.
    if (!m_data->multi)
        return;
    for (const Data::Line& line : m_data->lines)
        m_data->hangUp(line);
    curl_multi_cleanup(m_data->multi);
    curl_global_cleanup();
}

void Network::start(Transfer& transfer) {
    if (!m_data->multi) {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_data->multi = curl_multi_init();
    }
    CURL* curl = curl_easy_init();
    // libcurl copies strings that are set as options, so this temporary and `range` below may go
    // at once.
    curl_easy_setopt(curl, CURLOPT_URL, encodedAddress(transfer.request().address).c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, kMostRedirects);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
    // The practice server listens on this machine only, where a proxy can't reach it.
    curl_easy_setopt(curl, CURLOPT_NOPROXY, "127.0.0.1,localhost");
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, onBytes);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &transfer);
    if (std::string range = rangeOf(transfer.request()); !range.empty())
        curl_easy_setopt(curl, CURLOPT_RANGE, range.c_str());
    curl_multi_add_handle(m_data->multi, curl);
    m_data->lines.push_back({curl, &transfer});
}

void Network::update() {
    if (m_data->lines.empty())
        return;
    int running = 0;
    curl_multi_perform(m_data->multi, &running);
    // Comes before the messages are read, because Transfer::end needs the status to decide whether
    // a file is kept. An unknown length is -1 and becomes 0.
    for (const Data::Line& line : m_data->lines) {
        long status = 0;
        curl_off_t total = 0;
        curl_easy_getinfo(line.curl, CURLINFO_RESPONSE_CODE, &status);
        curl_easy_getinfo(line.curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
        line.transfer->setStatus(static_cast<int>(status));
        line.transfer->expect(std::max<curl_off_t>(total, 0));
    }
    int left = 0;
    while (CURLMsg* message = curl_multi_info_read(m_data->multi, &left)) {
        auto line = std::find_if(m_data->lines.begin(), m_data->lines.end(),
                                 [message](const Data::Line& l) { return l.curl == message->easy_handle; });
        // A 404 counts as CURLE_OK here; only its status tells it from a success.
        if (message->msg == CURLMSG_DONE && line != m_data->lines.end())
            line->transfer->end(message->data.result != CURLE_OK);
    }
    // Finds cancelled and stalled transfers too, for which libcurl has no message. The condition
    // runs once for each line, so a handle is freed only once.
    std::erase_if(m_data->lines, [this](const Data::Line& line) {
        bool hasEnded = line.transfer->hasEnded();
        if (hasEnded)
            m_data->hangUp(line);
        return hasEnded;
    });
}

} // namespace engine
