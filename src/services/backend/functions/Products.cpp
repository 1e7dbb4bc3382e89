#include "services/backend/functions/Products.h"

#include "records/ShopOffer.h"
#include "records/saved/ZO_MainStoryPlayData.h"

using Category = data_ShopProductInfo::Category;

// The code under which a wallet holds a kind of item. Two currencies of the player's progress have a twin there.
static std::string WalletCode(ItemType type) {
    const data_ItemType* item = data_ItemType::Find(type);
    if (!item) return {};
    if (item->vcKey == "PSG") return "PSW";
    if (item->vcKey == "RUP") return "RUPW";
    return item->category == data_ItemType::Category::Wallet ? item->vcKey : std::string();
}

static void AddOnce(std::vector<std::string>& list, const std::string& id) {
    if (std::ranges::find(list, id) == list.end()) list.push_back(id);
}

void SellProduct(FunctionCall& call, WalletDesk& desk, const data_ShopProductInfo& product, int count, int gives) {
    const std::string& id = product.productId;
    desk.Count(desk.wallet.limitedGoodsData, id, product.limitedType, product.limitQuantity, count);

    bool givesMore = true;
    switch (product.category) {
        // The game opens these packs itself.
        case Category::RunePiece: return;
        case Category::HunterSkin:
            if (desk.wallet.IsItemdataInWallet(id)) Refuse(BackendError::kNotAllowed, "The skin is owned already");
            desk.wallet.itemData.push_back(id);
            break;
        case Category::BattlePass: AddOnce(desk.wallet.sP, id); break;
        case Category::Buff: {
            if (ShopOffer::IsSubscription(product)) {
                std::erase_if(desk.wallet.timeSpData, [&](const auto& running) { return running.id == id; });
                desk.wallet.timeSpData.push_back({id, ToIsoText(call.now + product.amount * kTicksPerDay)});
            } else {
                AddOnce(desk.wallet.sP, id);
            }
            break;
        }
        case Category::MonthlyPackage: break;  // its counter is the pass
        default: givesMore = false;
    }

    const std::string code = WalletCode(product.rewardType);
    if (!code.empty() && product.amount > 0)
        desk.Grant(code, double(product.amount) * count * gives);
    else if (!givesMore)
        Refuse(BackendError::kNotFound, id + " gives nothing that a wallet can hold");
}

void GrantStorePurchase(FunctionCall& call, const std::string& iapId) {
    const auto* product = data_ShopProductInfo::FindByIap(iapId);
    if (!product || product->priceType != ItemType::RM)
        Refuse(BackendError::kNotFound, "The store has no such product");
    WalletDesk desk(call);
    // The team fights on behind the store's sheet, and may win the last stage of a deal that is being paid.
    constexpr int kStagesWonMeanwhile = 50;
    const int clearStageId = call.Load<ZO_MainStoryPlayData>("GamePlayData").clearStageId - kStagesWonMeanwhile;
    const ShopOffer::Buyer buyer{desk.wallet.limitedGoodsData, desk.wallet.timeSpData, clearStageId, call.now};
    if (ShopOffer::Of(*product, buyer).state != ShopOffer::State::Open)
        Refuse(BackendError::kNotAllowed, "This is not on offer for the player");
    const auto event = call.server.titleData.FindRunning("EventOnePlusOne");
    const bool doubled = event && ShopOffer::CanBeDoubled(*product, desk.wallet, event->sDate);
    if (doubled) desk.wallet.eventData.push_back(ShopOffer::MarkOfDoubled(*product, event->sDate));
    SellProduct(call, desk, *product, 1, doubled ? 2 : 1);
    desk.Save();
}
