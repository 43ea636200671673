#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Mail.
class MailModule {
public:
    static MailModule& instance() { return engine::service<MailModule>(); }

    // Pages count from 1.
    void GetAllMail(int page, int pageSize, OnReply done) {
        sendCommand("MAIL_RECV", {page, pageSize}, std::move(done));
    }
    void GetMailContent(std::string_view mailId, OnReply done) {
        sendCommand("MAIL_READMAIL", {mailId}, std::move(done));
    }
    void DeleteMail(std::string_view mailId, OnReply done) {
        sendCommand("MAIL_DELETE", {mailId}, std::move(done));
    }
    void SendMail(std::string_view name, std::string_view text, OnReply done) {
        sendCommand("MAIL_SEND", {name, text}, std::move(done));
    }
    // `which` is "all"; "attach" has the goods.
    void GetAttach(std::string_view mailId, std::string_view which, OnReply done) {
        sendCommand("MAIL_ATTENT", {mailId, which}, std::move(done));
    }
    // "names" are the players whose name begins like that.
    void GetRelationData(std::string_view prefix, OnReply done) {
        sendCommand("MAIL_INPUT", {prefix}, std::move(done));
    }
};

} // namespace client
