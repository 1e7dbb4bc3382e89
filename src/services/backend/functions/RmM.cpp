#include "services/backend/functions/Mailing.h"

struct RmMArguments {
    std::vector<int> MailList;
    FIELDS(MailList)
};

// Removes mails by their numbers. Some may have gone before; when none is left to remove, the call is wrong.
std::string RmM(FunctionCall& call) {
    const auto numbers = call.Read<RmMArguments>().MailList;
    auto mailBox = call.Load<ZO_MailBox>("MailBox");
    if (!std::erase_if(mailBox.mailList,
                       [&](const ZO_MailData& mail) { return std::ranges::find(numbers, mail.seq) != numbers.end(); }))
        Refuse(BackendError::kNotFound, "There are no such mails");
    return CloseMailBox(call, mailBox);
}
