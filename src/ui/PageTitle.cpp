/*
 * Runs the stored callback when the close button is clicked; a missing button or callback is
 * skipped.
 */
#include "ui/PageTitle.h"

void PageTitle::OnEnable() {
    if (_buttonClose) _buttonClose->clicked.Add(this, &PageTitle::OnClickCancel);
}

void PageTitle::OnDisable() {
    if (_buttonClose) _buttonClose->clicked.Remove(this);
}

void PageTitle::OnClickCancel() {
    if (_callback) _callback();
}
