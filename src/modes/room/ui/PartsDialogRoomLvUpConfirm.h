// What it takes to raise a piece of furniture, and how it will look.
#pragma once

#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class UITable;
class UITexture;
namespace Master {
struct RoomItem;
struct RoomItemDetail;
}

// Holds what the question is about, fixed at the moment of opening. All its fields are const, so
// the answers of the two Enable methods can't change while the dialog is up.
class ParamDialogRoomLvUpConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogRoomLvUpConfirm(int itemId, int curLv);

    bool EnableLvUpByCoin() const;
    bool EnableLvUpByTeamLv() const;

    const int ItemId, CurrentItemLv;
    const int CurrentTeamLv, CurrentCoinNum;   // when it was opened
    const Ref<const Master::RoomItem> ItemMaster;
    // The row of CurrentItemLv, not of the level aimed at: its cost and time are those of the step
    // up from there.
    const Ref<const Master::RoomItemDetail> Detail;
};

// Keeps no parameter: InitializeParam copies what it needs into the labels and loaders.
class PartsDialogRoomLvUpConfirm final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> itemName, curLvText, nextLvText;
    Ref<UITexture> curLvItemThumb, nextLvItemThumb;
    Ref<PartsDialogListingObject> lvUpConditionTxt, needLvUpTime, costCoinNum, currentCoin;
    Ref<SceneObject> AlertTopRoot, AlertBottomRoot;
    Ref<CustomUILabel> AlertTopLabel, AlertBottomLabel;
    Ref<UITable> bottomTable;
};
