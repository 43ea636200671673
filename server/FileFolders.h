#pragma once

#include <string>
#include <vector>

#include "server/HttpRequest.h"

namespace server {

// The content server's files: pages, texture packs and program modules.
class FileFolders {
public:
    // A file is looked for in each, in this order.
    explicit FileFolders(std::vector<std::string> folders) : m_folders(std::move(folders)) {}

    HttpReply reply(const HttpRequest& request) const;

private:
    std::vector<std::string> m_folders;
};

} // namespace server
