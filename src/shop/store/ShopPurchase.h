#pragma once
#include "backend/RewardList.h"
#include "records/ShopOffer.h"

// Buying a product of the shop with a currency of the game. The server charges and grants, except for the two kinds
// that are drawn here: rune packs, and the world boss's skill book.
class ShopPurchase {
public:
    using Product = data_ShopProductInfo;
    static constexpr int kMostAtOnce = 10'000;  // the server sells no more

    struct Receipt {
        bool bought = false;
        RewardList drawn;  // of a rune pack
        int skillId = 0;   // of a skill book
    };
    using OnReceipt = std::function<void(const Receipt&)>;

    static ShopOffer OfferOf(const Product& product);  // for real money, too
    static bool IsSkillBook(const Product& product) { return product.draw == Product::Draw::SkillBook; }
    static bool CanPay(const Product& product, int count = 1);
    static Money PriceOf(const Product& product, int count = 1) {
        return {{product.priceType, double(product.price) * count}};
    }
    static std::string QuestionFor(const Product& product);  // with its price
    static std::string WithPrice(const std::string& question, ItemType money, double price);
    // Boss coins lie idle, and what they would buy goes with the week. The guide leads there only once.
    static bool IsWeeksStockWaiting();
    static bool IsWaiting() { return !_waiting.expired(); }  // for the answer to a purchase: limits may be stale

    // False: refused here, nothing taken and nobody answered. Otherwise the answer comes later, once.
    static bool Buy(const Product& product, int count, OnReceipt done);

    // What so many packs hold, a line for each kind.
    static RewardList RandomEnchant(int count);
    static RewardList RandomAdvent(int count);

private:
    static bool DoPurchaseWorldBossSkill(OnReceipt done);
    static bool DoPurchaseRunePiece(const Product& product, int count, OnReceipt done);

    static inline std::weak_ptr<OnReceipt> _waiting;
};
