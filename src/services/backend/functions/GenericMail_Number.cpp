#include "services/backend/functions/Mailing.h"

constexpr int kFirstGenericMail = 501;

struct GenericMailArguments {
    int Type = 0;
    int Amount = 0;
    std::string TitleAlias;
    FIELDS(Type, Amount, TitleAlias)
};

// Sends the caller one mail with an amount and a title of its own.
std::string GenericMail_Number(FunctionCall& call) {
    const auto [type, amount, alias] = call.Read<GenericMailArguments>();
    if (type < kFirstGenericMail || amount < 1 || alias.size() > 100)
        Refuse(BackendError::kInvalidParameter, "There is no such mail");
    auto mailBox = call.Load<ZO_MailBox>("MailBox");
    AddMail(call, mailBox, type, amount, alias);
    return CloseMailBox(call, mailBox);
}
