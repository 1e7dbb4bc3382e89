#pragma once
#include "engine/data/Record.h"

struct ZO_MailData {
    int seq = 0;   // unique in the mailbox
    int type = 0;  // the template
    int arg1 = 0;  // amounts of the two rewards; 0 stands for the template's
    int arg2 = 0;
    int64_t date = 0;   // milliseconds since 1970
    std::string alias;  // key of the title; empty for the template's
    FIELDS(seq, type, arg1, arg2, date, alias)
};

// The section "MailBox"; only the service writes it.
struct ZO_MailBox {
    int lastSeq = 0;
    std::vector<ZO_MailData> mailList;
    FIELDS(lastSeq, mailList)
};
