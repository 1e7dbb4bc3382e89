/*
 * Lets an operator add mails to another account's mailbox by reading it, appending and writing it
 * back within the call's transaction.
 */
#include "services/backend/functions/Mailing.h"

struct SendMailArguments {
    std::string PlayerId;
    std::vector<int> TypeList;
    FIELDS(PlayerId, TypeList)
};

// Customer service: sends another player of this world a mail of each type.
std::string CS_SendMail(FunctionCall& call) {
    if (!call.player.isOperator) Refuse(BackendError::kNotAllowed, "Players can't send mail");
    const auto [playerId, types] = call.Read<SendMailArguments>();
    // The id is looked up in the operator's own title, so other titles' players are out of reach.
    const int64_t receiver = call.server.accounts.GetNumber(call.player.titleId, playerId);
    auto mailBox = call.server.sections.Read<ZO_MailBox>(receiver, "MailBox");
    AddMails(call, mailBox, types);
    call.server.sections.Write(receiver, "MailBox", mailBox);
    return "true";
}
