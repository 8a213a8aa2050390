// The player's own clan battles: those that counted, and the rehearsals that he has kept; of all bosses or of one.
#pragma once

#include "modes/clan_battle/MyLog.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsClanBattleMyLogInformationScrollController;
class TabObject;
struct ClanBattleMyLogReceiveParam;

class ViewClanBattleMyLog final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    enum eLogType { ACTUAL, REHEARSAL, KINDS };

    void Begin(const ClanBattleMyLogReceiveParam& answer);
    void ChooseKind(int kind);
    void ChooseBoss(int orderNum);   // 0: all of them
    void dispMyBattleLogScrollView();
    void OpenReport(int mylogId);
    void Delete(int mylogId);

    Ref<CustomUIButton> howToPlayButton, helpButton;
    Ref<TabObject> logSelectTabObject, changeSelectOrderTabObject;
    Ref<PartsClanBattleMyLogInformationScrollController> scrollController;
    Ref<SceneObject> alertObject;   // there are none

    List<Shared<MyLog>> logs[KINDS];   // the newest first
    int selectedBosses[KINDS] = {};
    int selectLogType = ACTUAL;
};
