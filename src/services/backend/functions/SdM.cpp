#include "services/backend/functions/Mailing.h"

struct SdMArguments {
    std::vector<int> MailTypeList;
    FIELDS(MailTypeList)
};

// Sends the caller a mail of each type.
std::string SdM(FunctionCall& call) {
    const auto types = call.Read<SdMArguments>().MailTypeList;
    if (types.empty() || types.size() > 20) Refuse(BackendError::kInvalidParameter, "There are 1 to 20 mails at once");
    auto mailBox = call.Load<ZO_MailBox>("MailBox");
    for (const int type : types) AddMail(call, mailBox, type);
    return CloseMailBox(call, mailBox);
}
