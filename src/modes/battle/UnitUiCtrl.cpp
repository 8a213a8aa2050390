/*
 * Gives each fighter a panel and keeps the panels in step with the battle, and runs the buttons
 * for auto mode and speed. Initialize chooses the units, ties the panels to them, sets up the
 * buttons and only then takes over earlier settings, since these are applied through the same
 * handlers that a tap calls. The battle holds the state of auto mode; the speed is kept here and
 * passed on to its time scale. Changes by button are stored at once where that is allowed, and
 * SaveSettings stores the final state for the next battle.
 */
#include "modes/battle/UnitUiCtrl.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/SystemSettingDefine.h"
#include "data/TutorialDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "engine/scene/World.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/BattleUnitPanel.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/battle/SupportGaugeStrip.h"
#include "modes/coop/session/CoopTempData.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/SaveDataManager.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/PartsStarControl.h"
#include "ui/widget/TouchManager.h"

using enum eBattleCategory;
using SystemSettingDefine::eTypeButtonState;

constexpr char BTN_ON_SPRITE_NAME[] = "btn_battle_main_Active_Auto", BTN_OFF_SPRITE_NAME[] = "btn_battle_main_Normal_Auto",
               BTN_ON_SPRITE_NAME_SPEED[] = "btn_battle_main_Active_SpeedUp",
               BTN_OFF_SPRITE_NAME_SPEED[] = "btn_battle_main_Normal_SpeedUp",
               BTN_ON_SPRITE_NAME_SPEED_QUADRUPLE[] = "btn_battle_main_Active_SpeedUp4x";

FIELDS(UnitUiCtrl, panels, grid, skillModeButton, gameSpeedButton, skillModeButtonBg, gameSpeedButtonBg,
       skillModeButtonEffect, gameSpeedButtonEffect, supportGaugeStrip)

void UnitUiCtrl::Initialize(BattleManager& battle)
{
    battleManager = &battle;
    coop = CoopBattleProcessor::Of(battle);
    PartsStarControl::StartTiming = static_cast<float>(World::Current().UnscaledTime());
    bool isDefence = battle.Stage->IsDefenceMode;
    // In defence the panels show the enemies, when helping those who can come, and otherwise the
    // player's own units.
    List<Ref<UnitCtrl>> units = isDefence ? battle.EnemyList : IsHelping() ? Helpers() : battle.UnitCtrls;
    // Empty places are removed before the panels are dealt out, so the units fill them without
    // gaps and the panels left over are hidden.
    units.RemoveAll([](const Ref<UnitCtrl>& unit) { return !unit || unit->PrefabId == TutorialDefine::TUTORIAL_HERO_ID; });
    for (int i = 0; i < panels.Count(); i++) {
        panels[i]->SetActive(i < units.Count());
        if (i < units.Count())
            panels[i]->Show(*units[i],
                            {.hasStars = battle.BattleCategory != STORY,
                             .showsPosition = isDefence,
                             .canBeTapped = !isDefence && !BattleUnionBurstController::IsAutoForced(battle.BattleCategory),
                             .isHelper = IsHelping()});
        panels[i]->Button()->onLongPress = {Bind(this, &UnitUiCtrl::TellUnionBurst, panels[i])};
        panels[i]->Button()->onPressNow = {Bind(this, &UnitUiCtrl::OnFingerOver, panels[i])};
        if (battle.BattleCategory == TUTORIAL)
            panels[i]->onSkillReady = Bind(this, &UnitUiCtrl::TeachUnionBurst, panels[i]);
    }
    grid->Reposition();
    supportGaugeStrip->SetActive(IsHelping());
    if (IsHelping())
        SetUpHelpers();
    // Has to come before the settings are taken over, because they ask whether the buttons are
    // enabled.
    SetUpButtons();
    // A shared battle starts with what was chosen in the lobby, not with the saved settings.
    if (coop)
        return TakeOverLobbySettings();
    TakeOverSettings();
}

void UnitUiCtrl::ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn)
{
    // Units are matched by identity, so a change to one that has no panel does nothing here.
    for (const Ref<BattleUnitPanel>& panel : panels)
        if (panel->Unit() == &unit)
            panel->ChangeStateIcon(icon, isOn);
}

void UnitUiCtrl::_Update()
{
    if (IsHelping())
        return StepHelpers();
    // Alone the panels are stepped with true; in a shared battle it is false as long as support
    // skills are inactive.
    for (const Ref<BattleUnitPanel>& panel : panels)
        panel->Step(!coop || !coop->IsSupportSkillInactive());
}

void UnitUiCtrl::PlaySkillOn(const UnitCtrl& unit)
{
    for (const Ref<BattleUnitPanel>& panel : panels)
        if (panel->Unit().Get() == &unit)
            panel->PlaySkillOn();
}

void UnitUiCtrl::TellUnionBurst(Ref<BattleUnitPanel> panel)
{
    const UnitCtrl& unit = *panel->Unit();
    int skill = unit.UnionBurstSkillId;
    // Remembered even if no dialog opens, so that OnFingerOver can tell a new panel from the one
    // already told.
    toldPanel = panel;
    // Nothing is told unless the battle is running, nor about guests, nor during the tutorial.
    if (battleManager->GameState == eBattleGameState::PLAY && !UnitUtility::JudgeIsGuest(unit.UnitId) &&
        !TutorialState::IsStartTutorial())
        Dialogs::OpenDialogPopUnitSkillWithData(*panel->Button(), skill, unit.SkillLevels.Get(skill, 1),
                                                *unit.UnitParameter->UniqueData);
}

// While one is told, the finger may slide on to the others.
void UnitUiCtrl::OnFingerOver(Ref<BattleUnitPanel> panel)
{
    // Only with a dialog already open and a single finger down; without the check for the panel,
    // the same dialog would be opened again and again under a resting finger.
    if (dialogMgr->IsUse(eDialogId::POP_UP) && toldPanel != panel && TouchManager::Instance()->TouchCount() == 1)
        TellUnionBurst(panel);
}

void UnitUiCtrl::HidePopUp() { dialogMgr->ForceCloseOne(eDialogId::POP_UP); }

// The first picture that glows: the battle stands still for a story, and then nothing but this picture can be tapped.
void UnitUiCtrl::TeachUnionBurst(Ref<BattleUnitPanel> panel)
{
    constexpr int STORY = 22;
    // Each panel of the tutorial reports here, but only the first report gets through.
    if (std::exchange(hasTaughtUnionBurst, true))
        return;
    // Added to the handlers instead of replacing them, so that the tap does what it did before and
    // also ends the lesson.
    panel->Button()->onClick.Add(Bind(this, &UnitUiCtrl::EndLesson));
    // The lesson opens when the story is over: first the battle is paused, then the focus is laid
    // on this panel.
    battleManager->PlayStory(STORY, Bind(this, [this, panel] {
                                 isLessonOpen = true;
                                 battleManager->GamePause(true);
                                 dialogMgr->OpenFocus(nullptr, {panel->sceneObject});
                             }));
}

void UnitUiCtrl::EndLesson()
{
    // The handler stays on the button after the lesson. Taps before it opens or after it has ended
    // stop here, so they cannot resume a battle that was paused for another reason.
    if (!std::exchange(isLessonOpen, false))
        return;
    dialogMgr->ForceCloseOne(eDialogId::FOCUS_OBJECT);
    battleManager->GamePause(false);
}

// In stories and in the tutorial it is told when what happens.
void UnitUiCtrl::SetUpButtons()
{
    bool isFree = battleManager->BattleCategory != STORY && battleManager->BattleCategory != TUTORIAL;
    for (const Ref<CustomUIButton>& button : {skillModeButton, gameSpeedButton}) {
        button->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::DISABLE_PAUSE_BUTTON); })};
        button->SetEnabled(isFree);
    }
    // Where auto mode is forced, the button can still be tapped outside stories and the tutorial,
    // but a tap explains instead of switching.
    if (BattleUnionBurstController::IsAutoForced(battleManager->BattleCategory))
        skillModeButton->onClick = {Bind(this, &UnitUiCtrl::TellWhyAuto)};
    else
        skillModeButton->onClick = {Bind(this, &UnitUiCtrl::onClickSkillModeBtn)};
    gameSpeedButton->onClick = {Bind(this, &UnitUiCtrl::onClickSpeedBtn)};
}

void UnitUiCtrl::TakeOverSettings()
{
    AutoSpeedSetting setting = saveDataMgr->AutoSpeedSetting();
    bool takesOver = setting.ButtonState == eTypeButtonState::ON;
    // Sets the value it already has, only to bring the picture and the light of the button into
    // line with it.
    SetAutoMode(battleManager->unionBursts.IsAutoMode);
    // The handler toggles, so it may be called only while auto mode is off; otherwise it would
    // switch it off.
    if (takesOver && setting.IsAuto && !battleManager->unionBursts.IsAutoMode && skillModeButton->IsEnabled()) {
        onClickSkillModeBtn();
        // Has to follow the call, because onClickSkillModeBtn clears this flag.
        battleManager->OnlyAutoClearFlag = true;
    }
    // Starts from slow, so that the one click below leads to a known speed.
    setSpeedMode(false, false);
    if (!takesOver || !setting.IsSpeedUp || !gameSpeedButton->IsEnabled())
        return;
    // From fast but not fourfold, the click below goes on to fourfold; from slow it would stop at
    // fast.
    if (battleManager->BattleCategory == DUNGEON && saveDataMgr->IsDungeonSpeedQuadruple())
        setSpeedMode(true, false);   // one step further
    onClickSpeedBtn();
}

void UnitUiCtrl::SetAutoMode(bool isOn)
{
    battleManager->unionBursts.IsAutoMode = isOn;
    skillModeButtonBg->SetSpriteName(isOn ? BTN_ON_SPRITE_NAME : BTN_OFF_SPRITE_NAME);
    skillModeButtonEffect->SetActive(isOn);
}

void UnitUiCtrl::onClickSkillModeBtn()
{
    // A tap by the player during the battle means that it was not on auto from beginning to end.
    battleManager->OnlyAutoClearFlag = false;
    SetAutoMode(!battleManager->unionBursts.IsAutoMode);
    // In a shared battle the choice goes to CoopTempData, and the saved setting stays as it was.
    if (coop)
        CoopTempData::Instance()->IsAuto = battleManager->unionBursts.IsAutoMode;   // until the quest ends
    else
        saveAutoSetting();
}

void UnitUiCtrl::TellWhyAuto() const
{
    switch (battleManager->BattleCategory) {
    case ARENA:
    case ARENA_REPLAY:
        return viewMgr->OpenNoticeWindow(eTextId::DISABLE_SKILL_MODE_CONTENTS,
                                         ConstText::Name(eTextId::BATTLE_ARENA));
    case GRAND_ARENA:
    case GRAND_ARENA_REPLAY:
        return viewMgr->OpenNoticeWindow(eTextId::DISABLE_SKILL_MODE_CONTENTS,
                                         ConstText::Name(eTextId::GRAND_ARENA));
    case QUEST_REPLAY:
        return viewMgr->OpenNoticeWindow(eTextId::DISABLE_SKILL_MODE_CONTENTS,
                                         ConstText::Name(eTextId::REPLAY));
    // The others get a notice that names no mode.
    default:
        return viewMgr->OpenNoticeWindow(eTextId::DISABLE_SKILL_MODE_BUTTON);
    }
}

void UnitUiCtrl::setSpeedMode(bool isOn, bool isQuadruple)
{
    isSpeedMode = isOn;
    isDungeonQuadruple = isQuadruple;
    battleManager->battleTimeScale.SetDungeonQuadruple(isQuadruple);
    battleManager->battleTimeScale.SetSpeedupFlag(isOn);
    // Fourfold implies fast, so it is asked first.
    gameSpeedButtonBg->SetSpriteName(isQuadruple ? BTN_ON_SPRITE_NAME_SPEED_QUADRUPLE
                                     : isOn      ? BTN_ON_SPRITE_NAME_SPEED
                                                 : BTN_OFF_SPRITE_NAME_SPEED);
    gameSpeedButtonEffect->SetActive(isOn);
}

void UnitUiCtrl::onClickSpeedBtn()
{
    // In a dungeon a tap goes from slow to fast, from fast to fourfold and from fourfold back to
    // slow; elsewhere hasMore stays false, and it only changes between slow and fast.
    bool hasMore = battleManager->BattleCategory == DUNGEON && isSpeedMode && !isDungeonQuadruple;
    setSpeedMode(!isSpeedMode || hasMore, hasMore);
    saveSpeedSetting();
}

void UnitUiCtrl::saveAutoSetting() const
{
    AutoSpeedSetting setting = saveDataMgr->AutoSpeedSetting();
    // Auto mode is stored only while settings are to be carried over.
    if (setting.ButtonState != eTypeButtonState::ON)
        return;
    setting.IsAuto = battleManager->unionBursts.IsAutoMode;
    saveDataMgr->SetAutoSpeedSetting(setting);
}

// Other modes leave the dungeon's fourfold speed alone, unless they are slow.
void UnitUiCtrl::saveSpeedSetting() const
{
    AutoSpeedSetting setting = saveDataMgr->AutoSpeedSetting();
    setting.IsSpeedUp = isSpeedMode;
    saveDataMgr->SetAutoSpeedSetting(setting);
    // Outside a dungeon isDungeonQuadruple is false: a fast battle there keeps a stored fourfold
    // speed, and a slow one clears it.
    if (battleManager->BattleCategory == DUNGEON || !isSpeedMode)
        saveDataMgr->SetIsDungeonSpeedQuadruple(isDungeonQuadruple);
}

void UnitUiCtrl::SaveSettings() const
{
    if (coop)
        return;
    AutoSpeedSetting setting = saveDataMgr->AutoSpeedSetting();
    // If nothing is to be carried over, both are cleared, including a speed that a tap has stored
    // during the battle.
    if (setting.ButtonState != eTypeButtonState::ON) {
        setting.IsSpeedUp = setting.IsAuto = false;
        return saveDataMgr->SetAutoSpeedSetting(setting);
    }
    // A disabled button shows what the battle prescribes, not what the player wants, so its state
    // must not overwrite the saved one.
    if (gameSpeedButton->IsEnabled())
        saveSpeedSetting();
    // Forced auto mode is no choice either, although its button may be enabled.
    if (skillModeButton->IsEnabled() && !BattleUnionBurstController::IsAutoForced(battleManager->BattleCategory))
        saveAutoSetting();
}
