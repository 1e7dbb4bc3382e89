#pragma once
#include "records/saved/ZO_MailBox.h"
#include "services/backend/functions/Functions.h"

// Puts a mail into the caller's mailbox, and the mailbox away again. Refuses types that no template has.
void AddMail(FunctionCall& call, ZO_MailBox& mailBox, int type, int amount = 0, const std::string& alias = "");
std::string CloseMailBox(FunctionCall& call, const ZO_MailBox& mailBox);
