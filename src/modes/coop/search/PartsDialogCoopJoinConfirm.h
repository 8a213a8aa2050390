// What the player sees of a lobby before he joins it: its quest, who is there, what the host has written, and how long it
// stays open.
#pragma once

#include "data/CoopRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
class UnitIcon;

namespace Dialogs {

void OpenCoopJoinConfirm(const LobbyInfo& lobbyInfo, Action<> onClickJoin);

}

class ParamDialogCoopJoinConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogCoopJoinConfirm(const LobbyInfo& lobby);

    const ::LobbyInfo LobbyInfo;
};

class PartsDialogCoopJoinConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishHide() override { StopRoutine(remainingTimeIE); }
    void Fields(FieldList& list) override;

private:
    void ShowMembers(const List<CoopMemberInfo>& members);

    Ref<CustomUILabel> labelQuestTitle, difficultyLabel, lobbyTypeLabel, lobbyComment, labelRemainingTime;
    Ref<UISprite> difficultySprite, lobbyTypeSprite;
    List<Ref<SceneObject>> playerIconPoses;
    List<Ref<CustomUILabel>> joinUserNames, joinUserLevels;

    List<Ref<UnitIcon>> playerIconList;
    Routine remainingTimeIE;
};
