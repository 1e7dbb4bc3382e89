#pragma once
#include "records/saved/ZO_MailBox.h"
#include "services/backend/functions/Functions.h"

// Puts mails into a mailbox, and the caller's mailbox away again. Refuses types that no template has.
void AddMail(FunctionCall& call, ZO_MailBox& mailBox, int type, int amount = 0, const std::string& alias = "");
void AddMails(FunctionCall& call, ZO_MailBox& mailBox, const std::vector<int>& types);
std::string CloseMailBox(FunctionCall& call, const ZO_MailBox& mailBox);
