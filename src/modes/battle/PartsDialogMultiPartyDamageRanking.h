// What several parties have done that fought one after the other.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class DamageBoard;
class UISprite;
struct UnitDamageInfo;

// The data of the report, with the party as index into all three lists. The player's list sets the
// number of parties; the lookups below cover enemy lists that end sooner.
class ParamDialogMultiPartyDamageRanking final : public ParamDialogCommonAbstract {
public:
    ParamDialogMultiPartyDamageRanking();

    // One for each party
    List<List<Shared<UnitDamageInfo>>> PlayerDamageHistoryList, EnemyDamageHistoryList;
    List<List<int>> EnemyColorIdHistoryList;
    // IsRibbon puts the party's name on a ribbon instead of the plain label. IsEnemyShadow goes on
    // to the board as it is.
    bool IsEnemyShadow = false, IsRibbon = false;

    // Of a party without them: none
    List<Shared<UnitDamageInfo>> EnemiesOf(int party) const;
    List<int> EnemyColorsOf(int party) const;
};

class PartsMultiPartyDamageRankingPlate final : public CustomUIScrollContentObject {
public:
    // Static, because the controller needs the heights before there are any plates.
    static int HeightFor(const ParamDialogMultiPartyDamageRanking& report, int party);

    void Initialize(const ParamDialogMultiPartyDamageRanking& report, int party);
    // Lets the bars grow; from then on Initialize shows them by itself.
    void StartAnimation();
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> partyRibbon;   // one of the two
    Ref<CustomUILabel> partyLabel, ribbonLabel;
    Ref<DamageBoard> board;
    bool isInitialized = false;     // the bars have grown once
};

class PartsMultiPartyDamageRankingPlateController final : public CustomUIScrollContentController {
public:
    void Initialize(Shared<ParamDialogMultiPartyDamageRanking> report);
    void StartAnimation();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // Read each time a plate is filled. The heights were worked out from it once, so its lists
    // must keep their sizes while the dialog is open.
    Shared<ParamDialogMultiPartyDamageRanking> param;
};

class PartsDialogMultiPartyDamageRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override { plateController->StartAnimation(); }
    // One above the dialog's own depth, to keep the list in front of it.
    void SetDepth(int depth) override { plateController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsMultiPartyDamageRankingPlateController> plateController;
};
