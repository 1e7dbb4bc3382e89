#include "services/backend/functions/Mailing.h"

struct SdMArguments {
    std::vector<int> MailTypeList;
    FIELDS(MailTypeList)
};

// Sends the caller a mail of each type.
std::string SdM(FunctionCall& call) {
    const auto types = call.Read<SdMArguments>().MailTypeList;
    auto mailBox = call.Load<ZO_MailBox>("MailBox");
    AddMails(call, mailBox, types);
    return CloseMailBox(call, mailBox);
}
