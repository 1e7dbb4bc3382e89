#pragma once
#include "records/saved/ZO_ArtifactInventory.h"
#include "records/saved/ZO_Wallet.h"

// What the server functions answer. A wallet in an answer is always the whole wallet.

struct ZO_Result_GoodMorning {
    int loginTracker = 0;
    bool mainTenanceIos = false;
    bool mainTenanceAos = false;
    FIELDS(loginTracker, mainTenanceIos, mainTenanceAos)
};

struct ZO_Result_Gacha {
    bool levelUp = false;
    int rewardCoin = 0;
    ZO_Wallet resultWallet;
    FIELDS(levelUp, rewardCoin, resultWallet)
};

struct ZO_Result_Wallet {
    std::map<std::string, double> resultAddVc;
    ZO_Wallet resultWallet;
    FIELDS(resultAddVc, resultWallet)
};

struct ZO_Result_Artifacct {
    ZO_Wallet resultWallet;
    ZO_ArtifactInventory resultArtifact;
    FIELDS(resultWallet, resultArtifact)
};
