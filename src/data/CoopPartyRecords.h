// The players of a co-op quest and the units that they bring.
#pragma once

#include "data/UnitData.h"

struct UnitParameter;

NAMED_ENUM(eCoopUserType, NONE, HOST, GUEST)
NAMED_ENUM(eCoopUserOnlineState,
    NONE = -1, SUBSTITUTED, ONLINE, LEAVING, KICKED, QUEST_SELECTED, WAVE_READY, DISCONNECTED = 9, RESUME)
NAMED_ENUM(eCoopUserGameState, NONE = -1, ALIVE, DEAD)

// A unit as it is shown, and what it brings along
struct CoopEnemyUnitData {
    int UnitId = 0;
    int CurrentHp = 0;
    int Energy = 0;
    int UnitPower = 0;
    int UnitLevel = 0;
    int UnitRarity = 0;
    int PromotionLevel = 0;
    ::SkinData SkinData;
};

struct UserCoopUnitParam : CoopEnemyUnitData {
    UserCoopUnitParam() = default;
    explicit UserCoopUnitParam(const CoopEnemyUnitData& unit);   // without its looks, HP and TP
    explicit UserCoopUnitParam(const UnitParameter& unit);       // the player's own

    bool IsExercisedSupportSkill = false;
};

// The unit that a player is shown with
struct NodeSkinData {
    void Fields(FieldList& list);

    int IconSkinId = 0;
    int SdSkinId = 0;
    int MotionId = 0;
};
struct NodeFavoriteUnitInfo {
    void Fields(FieldList& list);

    int UnitId = 0;
    int UnitRarity = 0;
    int PromotionLevel = 0;
    NodeSkinData SkinData;
};

// A player in the lobby or in its battle
struct PartyUserInfo {
    bool IsOnline() const;   // or somebody plays for him
    bool IsHost() const { return UserType == eCoopUserType::HOST; }

    int Position = 0;   // in the lobby
    int ViewerId = 0;
    std::string UserName;
    int TeamLv = 0;
    NodeFavoriteUnitInfo FavoriteUnit;
    eCoopUserType UserType{};
    eCoopUserOnlineState UserOnlineState{};
    eCoopUserGameState UserGameState{};
    bool IsLastBeated = false, IsPlayedDeadAnimation = false;   // in the battle
    bool IsInitialized = false;                                 // in the lobby
};
