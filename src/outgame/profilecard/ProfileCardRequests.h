// The card that the player has made of himself, as the server keeps it.
#pragma once

#include "data/BaseReceiveParam.h"

struct MyProfileCardDisplayStatus {
    void Fields(FieldList& list);

    bool ViewerId = false, Level = false, Power = false, ClanBattle = false, Arena = false, GrandArena = false,
         Tower = false;
};

struct MyProfileCardSetting {
    void Fields(FieldList& list);

    int UnitId = 0;
    int Skin = 0;   // a ProfileSetting::eState
    int EmblemId = 0;
    int Background = 0;   // a design
    Shared<MyProfileCardDisplayStatus> DispStatus;
    std::string Comment;
};

// What the card can tell of him. Clan battle 0 and rank 0 stand for none.
struct MyProfileCardScore {
    void Fields(FieldList& list);

    int TotalPower = 0;
    int ClanBattleId = 0, ClanBattleScore = 0;
    int ArenaRank = 0, GrandArenaRank = 0;
    int TowerClearedFloorNum = -1;   // -1: never been there
    int TowerClearedExQuestCount = 0;
    int ClanId = 0;
    List<int> EmblemIdList;   // his own
};

struct ProfileMakerGetMyProfilePostParam {};
struct ProfileMakerGetMyProfileReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<MyProfileCardSetting> Profile;   // empty before he has saved one
    Shared<MyProfileCardScore> Score;
};

struct ProfileMakerSetMyProfilePostParam {
    void Fields(FieldList& list);

    Shared<MyProfileCardSetting> profile;
};
struct ProfileMakerSetMyProfileReceiveParam : BaseReceiveParam {};
