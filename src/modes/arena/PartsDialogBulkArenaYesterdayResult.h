// How yesterday's defence has done, with the party that defends now, or in the grand arena all three.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogBulkArenaYesterdayResult final : public ParamDialogCommonAbstract {
public:
    using ParamDialogCommonAbstract::ParamDialogCommonAbstract;

    int DefenseCount = 0;
    List<int> Powers;   // of each party
    List<List<int>> UnitIds;
};

class PartsDialogBulkArenaYesterdayResult final : public PartsDialogAbstract {
public:
    struct DefensePlate {
        void Fields(FieldList& list);

        List<Ref<SceneObject>> icons;   // a place for each unit
        Ref<CustomUILabel> power;
    };
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> arenaDefenseCount;
    List<DefensePlate> defenseParty;
};
