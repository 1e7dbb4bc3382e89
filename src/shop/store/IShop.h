#pragma once

struct data_ShopProductInfo;

// A dialog in which money is spent. It is told when the store has granted a product, whoever has asked for it.
class IShop {
public:
    virtual ~IShop() = default;
    virtual void DoRebuild(const data_ShopProductInfo& product) = 0;
};
