// Who stands where in the player's group of an arena, and the player himself, what ranks earn, and the way to another
// group.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsArenaOwnInfo;
class PartsRankingEmblem;
class PartsRankingListController;
struct ArenaStanding;

namespace Dialogs {

void OpenArenaRanking(bool isGrand, Action<> onGroupChanged);   // comes once the dialog is closed

}

class ParamDialogArenaRanking final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogArenaRanking(bool isGrand);

    const bool IsGrand;
    Action<> OnGroupChanged;
};

class PartsDialogArenaRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    const ArenaStanding& Standing() const;
    void SetUp();
    void RequestRanking(int page);
    void ShowRanking();
    void OpenRewardList();

    // To another group
    void OpenChangeGroupDialog();
    void RequestDestinationGroup();
    void RequestChangeGroup(int group);
    void OnSucceededGroupChange();

    Ref<PartsRankingListController> partsRankingListController;
    Ref<SceneObject> emptyLabel;
    Ref<PartsRankingEmblem> partsRankingEmblem;
    Ref<PartsArenaOwnInfo> own;
    Ref<CustomUILabel> joinGroupLabel, myBestRank;
    Ref<CustomUIButton> groupChangeButton, rewardListButton;

    Shared<ParamDialogArenaRanking> param;
};
