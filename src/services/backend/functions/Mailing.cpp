#include "services/backend/functions/Mailing.h"

#include "records/GlobalStrings.h"
#include "records/tables/GameData.h"

constexpr size_t kMaxMails = 500;

void AddMail(FunctionCall& call, ZO_MailBox& mailBox, int type, int amount, const std::string& alias) {
    if (!GlobalStrings::mailTypes.contains(type) || !data_MailInfo::Find(data_MailInfo::Type(type)))
        Refuse(BackendError::kInvalidParameter, "There is no such mail");
    if (mailBox.mailList.size() >= kMaxMails) Refuse(BackendError::kNotAllowed, "The mailbox is full");
    mailBox.mailList.push_back(
        {.seq = ++mailBox.lastSeq, .type = type, .arg1 = amount, .date = ToUnixMilliseconds(call.now), .alias = alias});
}

void AddMails(FunctionCall& call, ZO_MailBox& mailBox, const std::vector<int>& types) {
    if (types.empty() || types.size() > 20) Refuse(BackendError::kInvalidParameter, "There are 1 to 20 mails at once");
    for (const int type : types) AddMail(call, mailBox, type);
}

std::string CloseMailBox(FunctionCall& call, const ZO_MailBox& mailBox) {
    call.Save("MailBox", mailBox);
    return ToJson(mailBox);
}
