/*
 * Puts one battle on the screen and passes on what happens in it. Open or Prepare leave an opening
 * and a callback in two statics, StartView moves the opening into a new BattleManager, and
 * BeginWhenReady gives that manager to the remaining parts once its units exist. From then on the
 * manager calls back through the BattleScreen methods, most of which hand the call to one or more
 * parts and keep nothing themselves. Pausing goes through MayBePaused, whether the back key or a
 * loss of focus asks for it. FinishView and OnDestroy undo what the battle changed in sound,
 * dialogs and the shared camera.
 */
#include "modes/battle/ViewBattle.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleState.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/TextId.h"
#include "core/util/FrameRateUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/ui/UITexture.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/BattleCutIn.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/BattleHeaderController.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/BattleScenery.h"
#include "modes/battle/BattleSounds.h"
#include "modes/battle/LifeGauges.h"
#include "modes/battle/PartsBossGauge.h"
#include "modes/battle/PartsSkillWindow.h"
#include "modes/battle/ResultLineUp.h"
#include "modes/battle/TransformEffectCtrl.h"
#include "modes/battle/UnitUiCtrl.h"
#include "modes/battle/boss/PartsBossTotalDamage.h"
#include "modes/battle/effects/StateEffects.h"
#include "modes/battle/effects/StrikeBackEffects.h"
#include "modes/coop/battle/CoopBattleHud.h"
#include "modes/rizuzuz/boss/EventSigns.h"
#include "modes/rizuzuz/boss/SpecialBattleHud.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/VexelPlayer.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

// Only what belongs to the screen's own scene is named here. The battle manager is missing from
// the list because StartView creates it.
FIELDS_ON(ViewBase, ViewBattle, field, playCamera, scenery, header, unitUiCtrl, lifeGauges, effects, stateEffects,
          strikeBackEffects, sounds, cutIn, coopHud, curtain, bossCurtain)

void ViewBattle::Prepare(BattleOpening opening, Action<BattleManager&, eBattleResult> callback)
{
    // These are statics because they are filled before the view that uses them has started. A
    // second call before that replaces the first opening.
    next = std::move(opening);
    onEnd = std::move(callback);
}

// After several battles in a row the player returns to where the first one began.
void ViewBattle::Open(BattleOpening opening, Action<BattleManager&, eBattleResult> callback)
{
    // This has to come before ChangeView, since StartView finds its battle in what Prepare leaves
    // behind.
    Prepare(std::move(opening), std::move(callback));
    auto views = ViewManager::Instance();
    int& firstFrom = TempData::Instance()->ReturnViewOnRematch;
    // 0 means that no return view is noted yet. Coming from HOME the first battle writes 0; a
    // second one opened from the battle screen finds 0 and notes the view before it, HOME; a third
    // finds HOME and keeps it, although the view before may be BATTLE by then.
    if (views->CurrentViewId() != eViewId::BATTLE)
        firstFrom = 0;
    else if (firstFrom == 0)
        firstFrom = static_cast<int>(views->BeforeViewId());
    views->ChangeView(eViewId::BATTLE);
}

void ViewBattle::StartView()
{
    // Its own camera draws what lies behind everything.
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);
    // The shared camera must not wipe the picture that the battle's camera has drawn beneath it.
    // OnDestroy turns clearing on again and restores the culling mask.
    viewMgr->CurCamera()->isClearing = false;
    viewMgr->ChangeCameraCullingMask(1 << LayerDefine::LAYER_UI);
    // The order matters: the whole screen goes to the UI layer first and the field is then taken
    // out of it. The other way round the field would end in the UI layer as well, and be drawn by
    // the wrong camera.
    sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_UI);
    field->ChangeChildObjectLayer(LayerDefine::LAYER_DEFAULT);
    // With no opening waiting the view still reports its start, so that the change of view can
    // finish. battleManager stays null, and FinishFadeIn leaves the screen for that reason.
    if (!next.stage)
        return callbackStartView();

    battleManager = resourceMgr->InstantiateAndGetComponent<BattleManager>(eResourceId::BATTLE_MANAGER, field);
    effects->Begin(*battleManager);
    sounds->Begin(*battleManager);
    // Through this pointer the manager reaches the screen, so it has to be set before the opening
    // is moved into Init.
    next.screen = this;
    // In the starting tutorial the log type that came with the opening is kept, whatever the
    // player's setting says.
    if (!TutorialState::IsStartTutorial())
        next.log = UserData::Instance()->InitSettingParameter->BattleLogType;
    // The onEnd called inside is the static one, read when the battle ends and not when this is
    // bound. A Prepare in the meantime would therefore change who hears of the result.
    battleManager->onEnd = Bind(this, [this](eBattleResult result) {
        dialogMgr->ForceCloseOne(eDialogId::VEXEL_PLAYER);   // "Victory!"
        header->HideFinds();
        onEnd(*battleManager, result);
    });
    // Each decided wave adds a space and a hash, so after two waves the text is " h1 h2", with a
    // space in front.
    battleManager->onDecided = Bind(this, [this] { course += " " + HashOfState(*battleManager); });
    // The exchange leaves an empty opening behind. Coming to this screen again without a new
    // Prepare thus finds no stage, instead of fighting the same battle twice.
    battleManager->Init(std::exchange(next, {}));
    header->onRetire = Bind(battleManager, [this] { BattleReport::RetireBattle(*battleManager); });
    // The header gets the sum and not the increase: after 2 boxes and then 1 more it is told 2 and
    // then 3.
    effects->onReward = Bind(header, [this](int boxes) { header->SetRewardNum(rewards += boxes); });
    header->Init(*battleManager);
    scenery->Show(BackgroundOf(0));
    StartRoutine(BeginWhenReady());
}

// Chooses the announcement by the place of the battle in its series. A party number other than 0
// decides first: 1 gives TOWER_EX_SECOND_START and 2 TOWER_EX_FINAL_START. Then the two arena
// categories use GrandArenaBattleNo, which counts from 1 and must lie between 1 and 3, so that 3
// reads index 2, the final one. Whatever remains gets BATTLE_START.
static VexelType OpeningOf(eBattleCategory category)
{
    using enum VexelType;
    constexpr VexelType BATTLES[] = {GRANDARENA_FIRST_START, GRANDARENA_SECOND_START, GRANDARENA_FINAL_START};
    constexpr VexelType PARTIES[] = {BATTLE_START, TOWER_EX_SECOND_START, TOWER_EX_FINAL_START};
    if (int party = TowerExBattle::PartyIn(category))
        return PARTIES[party];
    bool isOfThree = category == eBattleCategory::GRAND_ARENA || category == eBattleCategory::GRAND_ARENA_REPLAY;
    return isOfThree ? BATTLES[TempData::Instance()->GrandArenaBattleNo - 1] : BATTLE_START;
}

// Runs beside the battle and waits three times: until the units exist, until the first frame has
// been counted, and half a second before the announcement. It ends early wherever something else
// takes the announcement's place.
Routine ViewBattle::BeginWhenReady()
{
    // The boss and both unit lists are read below, so nothing may be set up before the manager
    // says that it is ready.
    while (!battleManager->BattleReady())
        co_await NextFrame();
    if (Ref<UnitCtrl> boss = battleManager->GetBossUnit(); boss && boss->IsBoss)
        playCamera->BossBattleScale = boss->BattleCameraSize;
    if (battleManager->Stage->IsDefenceMode)
        playCamera->Mirror();
    // A shared battle can be joined at a later wave, so its stage tells the number; the others
    // begin with 1.
    header->SetWaveNum(IsShared() ? battleManager->Stage->NumStartWave : 1);
    unitUiCtrl->Initialize(*battleManager);
    cutIn->Begin(*battleManager);
    if (IsShared())
        coopHud->Begin(*battleManager);
    lifeGauges->Add(battleManager->UnitList);
    lifeGauges->Add(battleManager->EnemyList);
    // coopHud is asked only in a shared battle, because only there has it been given the manager.
    // The argument is false just when the battle is shared and the hud shows a turn.
    sounds->StartWaves(!IsShared() || !coopHud->ShowsTurn());
    // The start is reported only now, after the parts have their battle, so that the screen isn't
    // shown half set up.
    callbackStartView();

    while (battleManager->FrameCount == 0)
        co_await NextFrame();
    if (battleManager->coop.IsLateToIt())
        co_return;
    bool isTurn = IsShared() && (battleManager->IsBossBattle || coopHud->ShowsTurn());
    if (isTurn)
        coopHud->DispMyTurn();
    // A boss gets his title instead of the usual announcement. A battle with a party number other
    // than 0 goes on to its own announcement even when there is a boss.
    if (battleManager->IsBossBattle && TowerExBattle::PartyIn(battleManager->BattleCategory) == 0) {
        StartRoutine(ShowBossTitle());
        co_return;
    }
    if (isTurn)
        co_return;
    co_await Seconds(0.5f);
    soundMgr->PlaySe(eSE::BTL_BATTLE_START);
    // The menu may have been opened during the half second; then the sound is still heard, but the
    // animation would lie over the menu and is left out.
    if (!dialogMgr->IsUse(eDialogId::BATTLE_MENU))
        Dialogs::OpenVexelPlayer(OpeningOf(battleManager->BattleCategory));
}

// Tries three kinds of title in turn, and the first that shows something ends the routine. Both
// callers test IsBossBattle before they start it, which it relies on when it reads the boss's
// delay.
Routine ViewBattle::ShowBossTitle()
{
    if (SpecialBattleHud::ShowNextMode(sceneObject))
        co_return;
    co_await Seconds(battleManager->GetBossUnit()->ShowTitleDelay);
    if (EventSigns::ShowBoss(battleManager->BattleCategory, sceneObject))
        co_return;
    Ref<SceneObject> title = resourceMgr->LoadImmediately(eResourceId::ANIM_BATTLE_BOSS, viewMgr->ExceptUiRoot());
    // If the title can't be loaded, its sound is left out too, and the battle isn't disturbed.
    if (!title)
        co_return;
    float scale = ScreenWrapper::GetWideAspectRatioForWideScreen();
    title->SetLocalScale({scale, scale, scale});
    title->GetComponent<VexelPlayer>()->Play();
    soundMgr->PlaySeFromName(SoundManager::SE_BATTLE_CUESHEET, "se_btl_boss_appear");
}

// Without a battle there is nothing to stay for.
void ViewBattle::FinishFadeIn()
{
    // The base class is called by name, because the override here would do nothing: MayBePaused is
    // false as long as there is no manager.
    if (!battleManager)
        return ViewBase::OnBackKey();
    FrameRateUtil::ChangeRate(BattleReport::FrameRateOf(*battleManager));
}

// Some have one for all waves, or none at all.
int ViewBattle::BackgroundOf(int wave) const
{
    // The wave counts from 0, and waves beyond the list keep its last entry. With the backgrounds
    // {7, 8}, wave 0 gives 7, and waves 1 and 2 both give 8. An empty list gives 0.
    const List<int>& backgrounds = battleManager->Stage->CurrentBattleBackgrounds;
    return backgrounds.IsEmpty() ? 0 : backgrounds[std::min(wave, backgrounds.Count() - 1)];
}

void ViewBattle::Step()
{
    unitUiCtrl->_Update();
    // Asked anew at each step, so the warning about the time comes back by itself once no unit is
    // a target of the blackout any more.
    header->PauseNoMoreTimeUp(!battleManager->BlackoutUnitTargetList.IsEmpty());
    lifeGauges->Step();
    effects->Step();
}

void ViewBattle::SetPause(bool isPaused)
{
    effects->SetPause(isPaused);
    sounds->SetPause(isPaused);
    header->SkillWindow()->Pause(isPaused);
}

bool ViewBattle::IsPaused() const { return header->IsPaused || isWithoutFocus; }
void ViewBattle::SetRestTime(float seconds) { header->SetRestTime(seconds); }
void ViewBattle::SetGold(int all) { header->SetGoldNum(all); }

// CurrentWave counts from 0 and is still that of the wave just fought. With three waves and
// CurrentWave 1, the next picture is that of index 2, and 1 + 2 equals 3, so the sounds learn that
// the last wave is coming.
void ViewBattle::PlayWaveCurtain(bool isBoss)
{
    unitUiCtrl->HidePopUp();
    if (isBoss)
        bossCurtain->Play(scenery->PictureOf(BackgroundOf(battleManager->CurrentWave + 1)));
    else
        curtain->Play();
    sounds->LeaveWave(battleManager->CurrentWave + 2 == battleManager->Stage->CurrentBattleWaves.Count());
}

// Here the number counts from 1, hence the 1 taken off for the background. The curtains open last,
// when the scene behind them has been exchanged; both are told to, since it isn't remembered which
// of them was played.
void ViewBattle::SetWave(int number)
{
    scenery->Show(BackgroundOf(number - 1));
    header->SetWaveNum(number);
    cutIn->LoadMovies(battleManager->EnemyList);
    // Only the enemies are new. The player's units got their gauges in BeginWhenReady.
    lifeGauges->Add(battleManager->EnemyList);
    sounds->SetWave(number);
    if (battleManager->IsBossBattle)
        StartRoutine(ShowBossTitle());
    curtain->Open();
    bossCurtain->Open();
}

void ViewBattle::HideControls()
{
    unitUiCtrl->HidePopUp();
    header->SetActive(false);
    unitUiCtrl->SetActive(false);
    playCamera->StartRoutine(playCamera->ResetBossScale());
}

// The battle shows through. It goes on without a story that nobody has.
void ViewBattle::PlayStory(int storyId, Action<> onEnd)
{
    constexpr bool IS_MISSING_AN_ERROR = false;
    unitUiCtrl->HidePopUp();
    // The story counts as missing only if neither the script bundle nor the resource for this id
    // has it. Then onEnd, here the parameter and not the static, is called before this method
    // returns.
    if (!ResourceManager::IsExistResource(eBundleId::STORYDATA_SCRIPTS, storyId) &&
        !resourceMgr->LoadResourceImmediately<FileAsset>(eResourceId::STORY_DATA, storyId, IS_MISSING_AN_ERROR)) {
        Log::Warning(Format("the battle goes on without the story {0}, which is missing", storyId));
        return onEnd();
    }
    // The last argument below is true for a battle outside a story, where StoryID is 0; inside one
    // it follows what VoiceDownload says.
    const StoryTempData& around = TempData::Instance()->StoryTemp;   // when the battle belongs to a story itself
    Dialogs::OpenTutorialAdventure(storyId, Bind(this, [this, onEnd] {
        // The battle's own frame rate is set again before onEnd lets it go on.
        FrameRateUtil::ChangeRate(BattleReport::FrameRateOf(*battleManager));
        onEnd();
    }), nullptr, around.StoryID == 0 || around.VoiceDownload());
}

void ViewBattle::PlayTimeUp(Action<> callback)
{
    cutIn->StartRoutine(cutIn->FadeOut());
    // The callback goes to the animation, so the battle learns only after it that it may finish.
    Dialogs::OpenVexelPlayer(VexelType::TIME_UP, std::move(callback));
}

// Anything but a win ends with a blurred background, and in the boss categories with the units
// lined up as well. After a win the categories that have a line-up form it first, and the units
// cheer in either case.
void ViewBattle::ShowEnd(eBattleResult result)
{
    sounds->ShowEnd(result);
    if (result != eBattleResult::WIN) {
        playCamera->SetBgBlur(true);
        if (ResultLineUp::IsOfBoss(battleManager->BattleCategory)) {
            effects->TurnOffAllEffects();
            lifeGauges->SetActive(false);
            ResultLineUp::FormBoss(*battleManager, *playCamera);
        }
        return;
    }
    if (ResultLineUp::IsFor(battleManager->BattleCategory)) {
        // The winners' effects end before Form rearranges them for the result.
        for (const Ref<UnitCtrl>& winner : ResultLineUp::Row(*battleManager))
            effects->EndOf(*winner);
        ResultLineUp::Form(*battleManager, *playCamera);
        playCamera->StartRoutine(playCamera->ZoomToResult(ResultLineUp::FeetOf(*battleManager)));
        playCamera->SetBgBlur(true);
    }
    StartRoutine(Cheer());
}

// A jump for joy, and then each shows it in a manner of his own.
Routine ViewBattle::Cheer()
{
    constexpr float JUMP_TIME = 1.6f;
    List<Ref<UnitCtrl>> winners = battleManager->UnitList;
    for (const auto& [viewerId, helpers] : battleManager->coop.CoopUnitsDictionary)
        winners.AddRange(helpers);
    // The list is a local of the coroutine and outlives the wait, so the reference stays valid for
    // the second call. Who is dead or summoned is asked anew in each call.
    auto play = [&winners](UnitCtrl::Motion motion, bool isLoop) {
        for (const Ref<UnitCtrl>& unit : winners)
            if (!unit->IsDead && !unit->IsSummonOrPhantom()) {
                unit->SetLeftDirection(false);
                unit->PlayAnime(motion, isLoop);
            }
    };
    play(UnitCtrl::Motion::JOY_LONG, false);
    if (!ResultLineUp::IsOfBoss(battleManager->BattleCategory))   // otherwise the result itself begins with it
        Dialogs::OpenBattleWin(VexelInfo::TypeOf(battleManager->Processor().getVexelResourceId()));
    co_await Seconds(JUMP_TIME);
    play(UnitCtrl::Motion::JOY_RESULT, true);
}

void ViewBattle::AnnounceCutIn(UnitCtrl& unit)
{
    // The sound begins here only if the cut-in accepts the announcement. Otherwise PlayCutIn
    // starts it.
    if (cutIn->Announce(unit))
        sounds->BeginCutIn(unit);
}

void ViewBattle::PlayCutIn(UnitCtrl& unit, Action<> onEnd)
{
    // Asked before Play can change the answer. An announced cut-in already has its sound, which
    // would otherwise begin twice.
    bool isAnnounced = cutIn->IsAnnounced(unit);
    unitUiCtrl->HidePopUp();
    unitUiCtrl->_Update();   // nobody else may begin now
    header->PauseNoMoreTimeUp(true);
    unitUiCtrl->PlaySkillOn(unit);
    lifeGauges->Sort();
    effects->BeginCutIn();
    // Added before onEnd is moved into Play, and only for the player's own units; those of others
    // and the co-op helpers don't trigger it.
    if (IsShared() && !unit.IsOther && !unit.IsCoopUnit)
        onEnd += Bind(coopHud, &CoopBattleHud::ShowUnionBurst);
    cutIn->Play(unit, std::move(onEnd));
    if (!isAnnounced)
        sounds->BeginCutIn(unit);
}

void ViewBattle::ShowSupportSkill(UnitCtrl&, int viewerId) { coopHud->ShowSupportSkill(viewerId); }
void ViewBattle::ShowLifeGauge(UnitCtrl& unit) { lifeGauges->Add({Ref(&unit)}); }

void ViewBattle::SetBlackout(Color color)
{
    cutIn->SetBlackout(color);
    // An alpha of 0 means that the blackout is over, so the effects can return to their usual
    // drawing order.
    if (color.a == 0)
        effects->SetSortOrderBack();
}

void ViewBattle::BeginTotal(UnitCtrl& unit) { effects->BeginTotal(unit); }
void ViewBattle::ShowTotals(const List<Ref<UnitCtrl>>& targets) { effects->ShowTotals(targets); }

void ViewBattle::ShowState(UnitCtrl& unit, ActionState state, int)
{
    effects->ShowState(unit, state);
    sounds->ShowState(unit, state);
}

void ViewBattle::ShowMoment(UnitCtrl& unit, Moment moment)
{
    effects->ShowMoment(unit, moment);
    sounds->ShowMoment(unit, moment);
}

void ViewBattle::ShowDarkness(UnitCtrl& unit, int look) { effects->ShowDarkness(unit, look); }

void ViewBattle::ShowMotion(UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name, float startTime)
{
    sounds->ShowMotion(unit, motion, name, startTime);
}

void ViewBattle::ShowSkill(UnitCtrl& unit, const Shared<Skill>& skill)
{
    effects->ShowSkill(unit, skill);
    sounds->ShowSkill(unit, *skill);
}

void ViewBattle::ShowEffect(const SkillEffect& made) { effects->ShowEffect(made); }
void ViewBattle::EndEffects(const Skill& skill, bool isOnlyLoop) { effects->EndEffects(skill, isOnlyLoop); }
void ViewBattle::EndReaction(const std::string& name) { effects->EndReaction(name); }

// A skill is seen to hit like its owner's weapon, whatever else it shows; but not with each bit of its poison.
void ViewBattle::ShowDamage(const DamageData& hit, int64_t landed, bool isCritical, const Skill* skill)
{
    effects->ShowDamage(hit, landed, isCritical, skill);
    // Calls the effects directly and not ShowHit of this class, which would add the attacker's
    // sound. Source and skill may both be null, so they are tested before they are dereferenced; a
    // skill that moves like the plain ATTACK is left out.
    bool isBlow = hit.DamageSoundType == DamageData::eDamageSoundType::HIT;
    if (isBlow && hit.Source && skill && skill->AnimId != UnitCtrl::Motion::ATTACK)
        effects->ShowHit(*hit.Target, *hit.Source, *skill);
}

void ViewBattle::ShowBossDamage(const DamageData& hit, int64_t total, bool isUnionBurst)
{
    if (isUnionBurst)
        header->BossTotalDamage()->SetDamageUB(total, hit.DamegeEffectType, hit.Target, {});
    else
        header->BossTotalDamage()->SetDamageNormal(total);
}

void ViewBattle::ShowMiss(UnitCtrl& unit, const UnitCtrl* source, eDamageEffectType type)
{
    effects->ShowMiss(unit, source, type);
}

void ViewBattle::ShowRecovery(UnitCtrl& unit, int value) { effects->ShowRecovery(unit, value); }
void ViewBattle::ShowEnergy(UnitCtrl& unit, int value) { effects->ShowEnergy(unit, value); }

void ViewBattle::RecoveryEffect(UnitCtrl& unit, bool isEnergy, bool isRegenerate)
{
    effects->RecoveryEffect(unit, isEnergy, isRegenerate);
}

void ViewBattle::ShowHit(UnitCtrl& target, const UnitCtrl& attacker, const Skill& skill)
{
    effects->ShowHit(target, attacker, skill);
    sounds->ShowHit(attacker);
}

void ViewBattle::ShowSkillName(UnitCtrl& unit, const std::string& name)
{
    // A boss has every skill named in the window, and one's own unit only its union burst. Another
    // player's union burst is named nowhere, and the remaining skills appear at the unit's life
    // gauge.
    bool isUnionBurst = unit.CurrentState == ActionState::SKILL_1;
    if (unit.IsBoss || (isUnionBurst && !unit.IsOther))
        header->SkillWindow()->Indicate(name, unit.IsBoss);
    else if (!isUnionBurst)
        lifeGauges->IndicateSkillName(unit, name);
}

void ViewBattle::ShowSummon(UnitCtrl& unit, int skillNum)
{
    lifeGauges->Add({Ref(&unit)});
    effects->ShowSummon(unit, skillNum);
}

void ViewBattle::ShowField(const FieldDataBase& shown) { effects->ShowField(shown); }
void ViewBattle::HideField(const FieldDataBase& shown) { effects->HideField(shown); }

void ViewBattle::ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn)
{
    lifeGauges->ChangeStateIcon(unit, icon, isOn);
    unitUiCtrl->ChangeStateIcon(unit, icon, isOn);
    header->BossGauge()->ChangeStateIcon(unit, icon, isOn);
    if (icon == eStateIconType::UB_DISABLE)
        stateEffects->ShowWaitingState(unit, isOn);
}

void ViewBattle::ShowAbnormalState(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action)
{
    stateEffects->Show(unit, state, action);
}

void ViewBattle::HideAbnormalState(UnitCtrl& unit, eAbnormalStateCategory category) { stateEffects->Hide(unit, category); }
void ViewBattle::ShowBuff(UnitCtrl& unit, bool isBuff) { stateEffects->ShowBuff(unit, isBuff); }

void ViewBattle::ShowSeal(UnitCtrl& unit, eStateIconType kind, const ActionParameter* action)
{
    stateEffects->ShowSeal(unit, kind, action);
}

void ViewBattle::ShowDispel(UnitCtrl& unit, const ActionParameter* action) { stateEffects->ShowDispel(unit, action); }

void ViewBattle::AddStrikeBacks(UnitCtrl& unit, eStrikeBackEffectType type, int count)
{
    strikeBackEffects->Add(unit, type, count);
}
void ViewBattle::ShowStrikeBack(UnitCtrl& unit, eStrikeBackEffectType type) { strikeBackEffects->Strike(unit, type); }
void ViewBattle::HideStrikeBacks(UnitCtrl& unit) { strikeBackEffects->Hide(unit); }

// Not while something else holds the battle: the menu's end would let it go on.
bool ViewBattle::MayBePaused() const
{
    // IsPauseFrameCount alone would also be true in a cut-in. That case is let through, because
    // the header keeps a request made then until the cut-in has ended.
    bool isHeld = battleManager && battleManager->IsPauseFrameCount && !battleManager->unionBursts.IsPlayCutin();
    return hasFadedIn && battleManager && battleManager->TimeLimit > 0 && !isHeld &&
           header->IsPauseButtonEnabled() && !dialogMgr->IsUse(eDialogId::COMMON_SMALL_TEXT) &&
           !dialogMgr->IsUse(eDialogId::TUTORIAL_ADVENTURE);
}

void ViewBattle::OnBackKey()
{
    if (MayBePaused())
        header->OnClickPauseButton();
}

void ViewBattle::OnApplicationFocus(bool hasFocus)
{
    if (!hasFocus && MayBePaused()) {
        // In a cut-in the header takes the request, as if the button had been pressed. Outside one
        // the battle stops at once and without a menu, which opens only when the focus returns.
        if (battleManager->unionBursts.IsPlayCutin())
            return header->OnClickPauseButton();
        isWithoutFocus = true;
        battleManager->GamePause(true);
    } else if (hasFocus && isWithoutFocus) {
        StartRoutine(OpenMenuAfterReturn());
    }
}

// The touch that brought the player back isn't meant for the menu.
Routine ViewBattle::OpenMenuAfterReturn()
{
    blockLayerMgr->SetBlockCommon(true);
    co_await NextFrame();
    blockLayerMgr->SetBlockCommon(false);
    // The flag is taken and cleared in one step. If the focus comes back twice within a frame, two
    // of these routines run, but only the first opens the menu.
    if (std::exchange(isWithoutFocus, false))
        header->OnClickPauseButton();
}

void ViewBattle::FinishView()
{
    dialogMgr->CloseAll();
    // Settings are kept only from a battle that the player has seen; without a manager or a fade
    // in there is nothing of his to save.
    if (battleManager && hasFadedIn)
        unitUiCtrl->SaveSettings();
    movieMgr->Clear();
    soundMgr->DisableSoundListener();
    soundMgr->RemoveAllCueSheetIgnoreLastPlayed();
    callbackFinishView();
}

void ViewBattle::OnDestroy()
{
    // The view manager or its camera may be gone already when everything is torn down together.
    if (viewMgr && viewMgr->CurCamera()) {
        viewMgr->CurCamera()->isClearing = true;
        viewMgr->ChangeDefaultCameraCullingMask();
    }
}
