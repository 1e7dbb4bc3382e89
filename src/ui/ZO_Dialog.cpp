/*
 * Closes a dialog under its opening name; Answer runs the callback before that.
 */
#include "ui/ZO_Dialog.h"

#include "ui/ZO_DialogManager.h"

void ZO_Dialog::Close(NoParamCallback closed) { ZO_DialogManager::Instance()->DoHideMe(_openedAs, std::move(closed)); }

void ZO_Dialog::Answer(NoParamCallback callback) {
    if (callback) callback();
    Close();
}
