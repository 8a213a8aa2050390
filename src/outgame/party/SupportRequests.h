// Whom the player's clan would lend him now. Each mode has its own list; those who are too weak for it are left out.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"

struct DungeonClanDispatchUnitListPostParam {
    void Fields(FieldList& list);

    int dungeonAreaId;
};
// Fields fills the list from the answer and Apply then hands it on, so Apply is of use only after
// the reading.
struct DungeonClanDispatchUnitListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<ClanDispatchUnit>> DispatchUnitList;
};

struct ClanBattleSupportUnitListPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanBattleSupportUnitListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;
};

struct SekaiSupportUnitListPostParam {
    void Fields(FieldList& list);

    int clanId;
};
// Has the same unit type as the clan battle list, but Apply overwrites RemainingCount.
struct SekaiSupportUnitListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;
};

// Nothing to send: the body is an empty object.
struct TowerSupportUnitListPostParam {};
struct TowerSupportUnitListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    // Apply stores this as DispatchUnitList in TowerTempData, next to ExDispatchUnitList, which
    // comes from the other tower request.
    List<Shared<ClanDispatchUnit>> SupportUnitList;
};

struct TowerExSupportUnitListPostParam {};
struct TowerExSupportUnitListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<TowerExDispatchUnit>> SupportUnitList;
};
