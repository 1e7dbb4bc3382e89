/*
 * Keeps the answers and ties the title's close event to one of them.
 */
#include "ui/dialogs/QuestionDialog.h"

void QuestionDialog::Ask(Answers answers) {
    _answers = std::move(answers);
    _popupTitle->AddCloseEvent([this] { Answer(_answers.close); });
}
