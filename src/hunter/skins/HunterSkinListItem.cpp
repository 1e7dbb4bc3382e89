/*
 * Fills the card of one look from its id. An id without a skin record stands for the first
 * costume, and the null pointer then steers each choice: the costume counts as owned, is shown
 * with the weapon selected now and needs no price.
 */
#include "hunter/skins/HunterSkinListItem.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "shop/store/CashPurchase.h"
#include "ui/widgets/RegionWindow.h"

void HunterSkinListItem::UpdateData(int lookId) {
    const data_HunterSkinInfo* skin = data_HunterSkinInfo::Find(lookId);
    _uITovik->OnPlayerSelectCostume(lookId);
    _uITovik->OnSelectWeapon(skin ? skin->weaponId : ZO_HunterData().selectedWeaponID);
    RegionWindow::Show(*_window, skin ? skin->region : "whispering_woods");
    _textTitle->text = Localisation::Translate(skin ? skin->titleAlias : "Main/str_Menu_Hunter");
    _textSubTitle->text = skin ? Localisation::Translate(skin->subTitleAlias, data_PassiveData::ValueOf(skin->passive))
                               : Localisation::Translate("Shop/str_Skin_Hunter");
    _textSubTitle->other = !skin;

    // The null test comes first, so skin is set wherever isOwned is false. Reading skin->addDia
    // and passing *skin to ShowPrice below both rest on that.
    const bool isOwned = !skin || ZO_PlayerData::IsItemdataInWallet(skin->productId);
    const bool isWorn = lookId == ZO_PlayerData::hunterData.selectedCostumeID;
    _goWorn->SetActive(isWorn);
    _goAddGoods->SetActive(!isOwned && skin->addDia > 0);
    _buttonBuy->GetObject().SetActive(!isOwned);
    _buttonWear->GetObject().SetActive(isOwned);
    _buttonWear->SetGrey(isWorn);
    _buttonWear->label->text = Localisation::Translate(isWorn ? "Common/str_InUse" : "Common/str_Use");
    if (!isOwned) ShowPrice(*skin);
}

void HunterSkinListItem::ShowPrice(const data_HunterSkinInfo& skin) {
    _textAddGoods->text = "+ " + Localisation::Translate("Shop/str_HunterSkinAddGoods_Dia", skin.addDia);
    const data_ShopProductInfo* product = data_ShopProductInfo::FindByIap(skin.iapId);
    // A product priced in an item shows that item and the amount. One priced in RM takes its text
    // from CashPurchase, and a skin without a product gets a fixed text in place of a price.
    if (product && product->priceType != ItemType::RM)
        _buttonBuy->Set({product->priceType, double(product->price)});
    else
        _buttonBuy->SetPlain(product ? CashPurchase::PriceText(*product)
                                     : Localisation::Translate("Item/str_GetEvent"));
}
