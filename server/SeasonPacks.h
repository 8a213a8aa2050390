// The packs that a player has bought for some days: what they give him each day, how much more he may train, and when
// they end. The next one begins where the one before ends.
//
//     SeasonPacks packs(visit);
//     packs.Begin(offer);
//     packs.Save();
#pragma once

#include "data/InventoryInfo.h"
#include "server/Api.h"

struct PaymentOffer;

class SeasonPacks {
public:
    explicit SeasonPacks(Visit& visit);
    void Save();   // with all that the game is told of them

    void Begin(const PaymentOffer& offer);
    bool CanBuy(int packId);   // only shortly before the last one ends

    struct Times {
        int64_t begin = 0, end = 0;
        int64_t activeEnd = 0;   // of the one that runs, when another one follows
    };
    Times TimesOf(int packId) const;

    List<InventoryInfo> Receive(int missionId, int buyId);   // what waits today; of all without a mission
    void RemindOnce();   // today, that the jewel pack ends or has ended

    static int MoreTraining(const Player& player, int64_t time);   // quests a day, of each kind

private:
    struct Season {
        void Fields(FieldList& list);

        int packId = 0, buyId = 0;
        int64_t begin = 0, end = 0;
        int64_t receivedOn = 0;   // the day
    };
    struct Books {
        void Fields(FieldList& list);

        List<Season> seasons;
        int64_t remindedOn = 0;
    };
    struct News;   // as home tells of them

    int64_t EndOfLast(int packId) const;   // or of the last of all training packs

    Visit& visit;
    Books books;
    int alert = 0;
    int64_t alertEnd = 0;
};
