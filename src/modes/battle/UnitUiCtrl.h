// The panels of the five who fight, at the bottom of the screen, and beside them the buttons for auto mode and speed. The
// panels stand as the units do: who is in front is on the right. A tap on one asks for its unit's union burst; held, it tells
// what that does.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/List.h"

class BattleManager;
class BattleUnitPanel;
class CoopBattleProcessor;
class CustomUIButton;
class SupportGaugeStrip;
class UIGrid;
class UISprite;
class UnitCtrl;
enum class eStateIconType : int;

class UnitUiCtrl final : public Component, private ManagerReferences {
public:
    void Initialize(BattleManager& battle);   // once both sides stand there
    void ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn);
    void _Update();                           // after each step of the battle
    void PlaySkillOn(const UnitCtrl& unit);   // its burst begins
    void HidePopUp();                         // something else is to be seen

    void SaveSettings() const;   // for the next battle

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void TellUnionBurst(Ref<BattleUnitPanel> panel);
    void OnFingerOver(Ref<BattleUnitPanel> panel);
    void TeachUnionBurst(Ref<BattleUnitPanel> panel);
    void EndLesson();
    // In shared battles: SupportPanels.cpp
    bool IsHelping() const;   // another player's party fights, and the panels show who can come to help
    List<Ref<UnitCtrl>> Helpers() const;
    void SetUpHelpers();
    void StepHelpers();
    void onTapPanelForCoopPlayer(Ref<BattleUnitPanel> panel);
    void TakeOverLobbySettings();

    void SetUpButtons();
    void TakeOverSettings();
    void SetAutoMode(bool isOn);
    void onClickSkillModeBtn();
    void TellWhyAuto() const;   // nobody can switch it off here
    void setSpeedMode(bool isOn, bool isQuadruple);
    void onClickSpeedBtn();
    void saveAutoSetting() const;
    void saveSpeedSetting() const;

    List<Ref<BattleUnitPanel>> panels;
    Ref<BattleUnitPanel> toldPanel;   // the last one whose burst was told
    Ref<UIGrid> grid;                 // in which they stand
    Ref<CustomUIButton> skillModeButton, gameSpeedButton;
    Ref<UISprite> skillModeButtonBg, gameSpeedButtonBg;
    Ref<SceneObject> skillModeButtonEffect, gameSpeedButtonEffect;   // the light around one that is on

    Ref<SupportGaugeStrip> supportGaugeStrip;

    BattleManager* battleManager = nullptr;
    CoopBattleProcessor* coop = nullptr;   // when several players share the battle
    bool isSpeedMode = false, isDungeonQuadruple = false;
    bool hasTaughtUnionBurst = false, isLessonOpen = false;
};
