/*
 * Opens dialogs by name and checks tutorial progress, answering with a toast where the way is
 * barred.
 */
#include "ui/menu/Screens.h"

#include "backend/ZO_PlayerData.h"
#include "engine/templates/Template.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/AssetManager.h"
#include "ui/ZO_DialogManager.h"
#include "ui/dialogs/PopupInstanceToast.h"

void Screens::Open(const std::string& name, std::any data, DialogCallBackDelegate onClose) {
    // A name without a template ends here, and onClose is then never called.
    if (!Template::Find(AssetManager::DialogPath + name)) {
        PopupInstanceToast::Show("Notice/str_NotYet");
        return;
    }
    ZO_DialogManager::Instance()->DoShowPopup(name, std::move(data), nullptr, std::move(onClose));
}

bool Screens::CheckTutorial(int step) {
    // For step 20, progress of 20 passes; 19 brings the toast, which names step 19.
    if (ZO_PlayerData::gamePlayData.tutorial >= step) return true;
    PopupInstanceToast::Show({.msg = Localisation::Translate("Notice/str_YouDontReady", step - 1)});
    return false;
}
