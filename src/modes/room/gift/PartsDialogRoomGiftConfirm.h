// Asks how many of a gift a character gets, while the gauge of his bond shows what that brings.
#pragma once

#include "data/UserRecords.h"
#include "data/master/exp/UnitExpTable.h"
#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

#include <optional>

class CustomUILabel;
class PartsDialogPlateObjectTransaction;
class UIProgressBar;
class UISprite;
class UITexture;
class UIToggle;
class UnitIcon;

namespace Master {
struct ItemData;
}

class ParamDialogRoomGiftConfirm final : public ParamDialogCommonAbstract {
public:
    // Where a bond would be. One gift action leads into the next level at most.
    struct Progress {
        int current, next;   // points within the level, and of it
        bool reachNext, reachLevelMax;
    };

    ParamDialogRoomGiftConfirm(int itemId, int unitId);

    bool IsCurrentLevelMax() const { return !NextLevelLoveMaster; }   // no gift raises it
    int calcMaxTransaction() const;
    int calcTotal(int giveNum) const;   // of the bond afterwards
    Progress calcProgressParam(int baseTotal) const;

    const int UnitId;
    Ref<const Master::ItemData> ItemMaster;
    Shared<UserChara> CharaData;
    UnitExpTable CurrentLevelLoveMaster;
    std::optional<UnitExpTable> NextLevelLoveMaster;
    int CurrentPossesionNum = 0;
    int GiftGiveNumForInterface = 1;
    bool IsSkipPresentAnimeInterface = false;
};

class PartsDialogRoomGiftConfirm final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    int updateInformation(int giveNum);
    Routine execBarAnime(int endNum);
    void updateLovePtProgressUI(const ParamDialogRoomGiftConfirm::Progress& progress);
    void onClickToggle();

    Ref<CustomUILabel> itemName, currentPossessionNum;
    Ref<UITexture> itemTexture;
    Ref<SceneObject> unitIconDrawRoot;
    Ref<CustomUILabel> currentLoveRank, progressPointLabel, progressAlertLabel;
    Ref<UIProgressBar> pointGauge;
    Ref<UISprite> loveRankMaxSprite;
    Ref<PartsDialogPlateObjectTransaction> transactionGroup;
    Ref<UIToggle> dramaSkipToggle;

    Ref<UnitIcon> unitIcon;
    Shared<ParamDialogRoomGiftConfirm> confirmParam;
    int progressTotal = 0;   // that the gauge shows now
    Routine barAnime;
};
