// Asks which songs the player has, buys one for the coins of his room, and tells what is to play where.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"
#include "data/MusicIdData.h"

struct MusicBuyPostParam {
    void Fields(FieldList& list);

    int musicId;
    int roomCoin;   // that he has
};
struct MusicBuyReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int MusicId = 0;   // 0: nothing was bought
    int64_t PurchasedTime = 0;
    List<InventoryInfo> ItemData;   // what is left of that with which he paid
};

struct MusicTopPostParam {};
struct MusicTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<int> BgmKeys;   // the places for which he may choose: an eBGMKey each
    List<MusicPurchasedData> MusicListPurchased;
};

struct MusicSetPostParam {
    void Fields(FieldList& list);

    List<MusicIdData> bgm;
};
struct MusicSetReceiveParam : BaseReceiveParam {};
