/*
 * Fills and plays the first page of a victory: the team's experience and gold, the stars, and a
 * plate for each unit. Initialize builds it from the values before the battle, and StartAnimation
 * runs Present, which lets the team, then the units, then their bonds grow in turn. A tap stops
 * that routine, and Finish sets the final values at once. Both ways end in ShowButtons, and the
 * next button runs Leave, which clears the page and calls onNext. The gauges share the flag
 * isGaugeHeld, by which the window for a new player level makes them wait.
 */
#include "modes/quest/result/PartsQuestResultFormer.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/TextId.h"
#include "data/QuestRecords.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/ResultLineUp.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/quest/result/GaugeRun.h"
#include "modes/quest/result/PartsQuestResultStar.h"
#include "modes/quest/result/PartsQuestResultUnitInfo.h"
#include "modes/quest/result/ResultButtons.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/tower/battle/TowerBattle.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialScenes.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "rules/UnitDamageInfo.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestResultFormer, userInfoAnimator, teamLvNumAnimator, buttonAnimator, starObject, teamLvNum, getTeamExpNum,
       getGoldNum, teamExpProgressBar, teamLvMaxSprite, alertMax, teamLvUpParticle, statusPlateParentObjects, nextButton,
       reportButton, savePartyButton, postToClanChatButton, touchArea)

static void ShowGain(CustomUILabel& label, int gained)
{
    // A negative difference is shown as 0 too, without a plus sign.
    if (gained > 0)
        label.SetText(eTextId::PLUS_NUMBER, gained);
    else
        label.SetTextNum(0);
}

// A dialog may be used again for the next victory.
void PartsQuestResultFormer::Forget()
{
    // Emptying the list alone would drop the references and leave the old plates in the scene.
    for (const Ref<PartsQuestResultUnitInfo>& plate : statusPlate)
        plate->sceneObject->Destroy();
    statusPlate.Clear();
    unitLoveDataList.Clear();
    *isGaugeHeld = isLevelUpShown = false;
    buttonAnimator->SetActive(true);
}

void PartsQuestResultFormer::Initialize(BattleManager& battle)
{
    Forget();
    auto temp = TempData::Instance();
    // Read first, because ShowTeam and CreatePlates both take the gains from it.
    levelInfo = UserData::Instance()->QuestParameters->QuestLevelInfo;
    // Tower battles bring no stars and no plates, only the team. Present, Finish and Leave rely on
    // that through the empty list and this flag.
    isUserOnly = TowerBattle::IsOfTower(battle.BattleCategory);
    stars = isUserOnly ? 0 : temp->LatestClearStarNum;
    starObject->Initialize();
    starObject->SetActive(!isUserOnly);
    ShowTeam();
    if (!isUserOnly)
        CreatePlates(battle);

    nextButton->onClick = {Bind(this, [this, winners = Ref(&battle)] {
        winners->RunOutBattleResult();
        StartRoutine(Leave());
    })};
    ResultButtons::TellTutorial(nextButton, TutorialDefine::SceneID::QUEST_1_QUESTWINRESULT_FORMER,
                                TutorialDefine::SceneID::QUEST_2_QUESTWINRESULT_FORMER);
    reportButton->onClick = {Bind(this, [category = battle.BattleCategory] {
        Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, category, true);
    })};
    SetUpSavePartyButton(*savePartyButton, battle.BattleCategory);
    TowerBattle::SetUpPostButton(*postToClanChatButton);
    // In the tutorial these two stay visible but take no taps, so the next button remains the way
    // on.
    for (const Ref<CustomUIButton>& aside : {reportButton, savePartyButton})
        aside->SetCollider(!TutorialState::IsStartTutorial());
    touchArea->onClick = {Bind(this, &PartsQuestResultFormer::OnTouch)};
    // Taps count from StartAnimation until ShowButtons; outside that time there is nothing to
    // skip.
    touchArea->SetCollider(false);
    // The last argument is the place within the animation: 1 puts it at its end at once, 0 plays
    // it from the start.
    buttonAnimator->Play("QUEST_anime_button_entry", 0, 1);
    userInfoAnimator->Play("QUEST_anime_unit_entry", 0, 1);
}

// The share of the current level. With total_exp 100, next_exp 200 and 150 points it is 50 / 200,
// so 0.25. A level without a row, or with nothing left to gain, gives 0 and avoids a division by
// zero.
static float TeamRatio(int level, int exp)
{
    const UnitExpTable* row = (*MasterDataManager::Instance()->masterExperienceTeam)[level];
    return row && row->next_exp != 0 ? static_cast<float>(exp - row->total_exp) / static_cast<float>(row->next_exp) : 0;
}

// The last one of the table only tells where the one before it would end.
static bool IsLastTeamLevel(int level)
{
    // If the table ends at 100, level 99 looks for 101, finds nothing and is the last; level 98
    // finds 100 and is not.
    return !(*MasterDataManager::Instance()->masterExperienceTeam)[level + 2];
}

static int GoldOfBattle()
{
    auto temp = TempData::Instance();
    // Gold comes from the battle itself and from additional rewards, where it may stand among
    // other things.
    int gold = temp->BattleStageData->CurrentBattleGold;
    for (const InventoryInfo& reward : temp->CurrentAdditionalBattleReward)
        if (reward.Type == eInventoryType::Gold)
            gold += reward.Received;
    return gold;
}

void PartsQuestResultFormer::ShowTeam()
{
    auto temp = TempData::Instance();
    teamLvNum->SetTextNum(temp->BeforeTeamLevel);
    // Without a team record nothing was gained, and 0 is shown.
    ShowGain(*getTeamExpNum, levelInfo->Team ? levelInfo->Team->Exp - temp->BeforeTeamExp : 0);
    ShowGain(*getGoldNum, GoldOfBattle());
    teamExpProgressBar->SetValue(TeamRatio(temp->BeforeTeamLevel, temp->BeforeTeamExp));
    teamLvMaxSprite->SetActive(false);
    alertMax->SetActive(false);
}

// One search for experience and bonds alike: the member pointer says which id to compare. Slots
// may be empty. The answer points into the array and is null if nobody matches.
template <class Status>
static const Status* StatusOf(const std::array<Shared<Status>, 5>& all, int Status::* key, int id)
{
    for (const Shared<Status>& status : all)
        if (status && (*status).*key == id)
            return status.Get();
    return nullptr;
}

// Nobody tells of those who have gained nothing: they stay as they are.
static ExpStatus ExperienceOf(const LevelParameter& levels, int unitId, const TempBeforeUnitLevelData& before)
{
    if (const ExpStatus* gained = StatusOf(levels.Unit, &ExpStatus::UnitId, unitId))
        return *gained;
    // The level and total from before the battle, in the same form as a gain, so that the plate
    // needs no special case.
    ExpStatus same;
    same.Parse({.StartLevel = before.Level, .Total = before.Exp, .UnitId = unitId}, ExpStatus::NextExpType::UNIT);
    return same;
}

static LoveStatus BondOf(const LevelParameter& levels, int charaId, const TempBeforeUnitLevelData& before)
{
    // Bonds belong to the character and not to the unit, hence the other id.
    if (const LoveStatus* gained = StatusOf(levels.Love, &LoveStatus::CharaId, charaId))
        return *gained;
    LoveStatus same;
    same.Parse({.StartLevel = before.LoveLevel, .Total = before.LoveExp, .CharaId = charaId});
    return same;
}

// Each below whom it is about
void PartsQuestResultFormer::CreatePlates(const BattleManager& battle)
{
    List<Ref<UnitCtrl>> row = ResultLineUp::Row(battle);
    // Runs over the places, not the units, so that places beyond the row are hidden again when
    // fewer units have won.
    for (int i = 0; i < statusPlateParentObjects.Count(); i++) {
        Ref<UnitCtrl> unit = i < row.Count() ? row[i] : nullptr;
        statusPlateParentObjects[i]->SetLocalPosX(ResultLineUp::PlaceOf(i, row.Count()));
        statusPlateParentObjects[i]->SetActive(bool(unit));
        if (!unit)
            continue;
        auto plate = ResourceManager::Instance()->InstantiateAndGetComponent<PartsQuestResultUnitInfo>(
            eResourceId::UI_PARTS_BATTLE_RESULT_CHARA_INFO, statusPlateParentObjects[i]);
        statusPlate.Add(plate);
        plate->PlateAnimator()->Play("QUEST_anime_user_entry", 0, 1);
        const TempBeforeUnitLevelData* before = TempData::Instance()->BeforeUnitParameters.TryGet(unit->UnitId);
        // A unit without values from before the battle is shown as support: it gets no gauges, no
        // bond and no jump.
        if (!before) {
            plate->SetSupportUnit();
            continue;
        }
        LoveStatus bond = BondOf(*levelInfo, UnitUtility::GetCharaId(unit->UnitId), *before);
        plate->Initialize(unit->UnitId, ExperienceOf(*levelInfo, unit->UnitId, *before), bond, *before);
        // Each goes in at the front, so a row of A, B, C is told as C, B, A. ShowBonds uses the
        // list later.
        if (bond.Upgrade > 0)
            unitLoveDataList.Insert(0, {.UnitId = unit->UnitId, .LoveLevel = bond.Level, .position = {},
                                        .object = unit->sceneObject});   // from right to left
        plate->onLevelUp = Bind(unit, [this, unit = unit.Get()] { ShowLevelUp(*unit); });
    }
}

// However many levels it was, he jumps once, and is as glad as before.
Routine PartsQuestResultFormer::Jump(Ref<UnitCtrl> unit)
{
    using Motion = UnitCtrl::Motion;
    unit->PlayAnime(Motion::JOY_SHORT);
    // The unit is asked for again after each frame, as it may vanish while the routine waits.
    while (unit && unit->IsPlayingBattleMotion())
        co_await NextFrame();
    // If another motion has begun meanwhile, such as the smile of ShowBonds, it is left alone.
    if (unit && unit->IsPlaying(Motion::JOY_SHORT))
        unit->PlayAnime(Motion::JOY_RESULT, true);
}

void PartsQuestResultFormer::ShowLevelUp(UnitCtrl& unit)
{
    // A further level during the jump neither starts it again nor adds a second sound and effect.
    if (unit.IsPlaying(UnitCtrl::Motion::JOY_SHORT))
        return;
    StartRoutine(Jump(&unit));
    SoundManager::Instance()->PlaySe(eSE::SYS_UNIT_LEVEL_UP_03);
    auto stars = ResourceManager::Instance()->InstantiateAndGetComponent<ParticleSystem>(eResourceId::FX_LEVEL_UP,
                                                                                         unit.sceneObject);
    // A new object has its own layer; it takes the unit's, so that it is drawn with the unit.
    stars->sceneObject->ChangeChildObjectLayer(unit.sceneObject->layer);
    stars->Play();
}

void PartsQuestResultFormer::StartAnimation()
{
    SetActive(true);
    touchArea->SetCollider(true);
    // Kept so that Finish can stop it.
    presentation = Present();
    StartRoutine(presentation);
}

Routine PartsQuestResultFormer::Present()
{
    userInfoAnimator->Play("QUEST_anime_user_appear", 0, 0);
    co_await Animator::EndOf(userInfoAnimator);
    for (const Ref<PartsQuestResultUnitInfo>& plate : statusPlate)
        plate->PlateAnimator()->Play("QUEST_anime_unit_appear", 0, 0);
    // The plates start together, so the end of the first stands for all of them. Tower battles
    // have none, and then there is nothing to wait for.
    if (!statusPlate.IsEmpty())
        co_await Animator::EndOf(statusPlate[0]->PlateAnimator());
    if (!isUserOnly)
        co_await starObject->PlayAnime(stars);

    auto temp = TempData::Instance();
    // From here on the limits of the team are shown; ShowTeam had hidden them.
    alertMax->SetActive(temp->IsExchangeTeamExp);
    teamLvMaxSprite->SetActive(IsLastTeamLevel(temp->BeforeTeamLevel));
    // TeamRun reads the team record, which is missing if the team has gained nothing.
    if (levelInfo->Team)
        co_await FillGauges({TeamRun()}, isGaugeHeld);

    constexpr float WAIT_TIME_WITH_LVUP = 1.2f;   // so that a new level is seen before the bonds move
    List<GaugeRun> experience, bonds;
    // Each plate adds to both lists, so that all experience fills together and the bonds follow
    // together afterwards.
    for (const Ref<PartsQuestResultUnitInfo>& plate : statusPlate)
        plate->AddRuns(experience, bonds);
    co_await FillGauges(experience, isGaugeHeld);
    if (IsAnyRaised())
        co_await Seconds(WAIT_TIME_WITH_LVUP);
    co_await FillGauges(bonds, isGaugeHeld);
    StartRoutine(ShowButtons());
}

bool PartsQuestResultFormer::IsAnyRaised() const
{
    for (const Shared<ExpStatus>& unit : levelInfo->Unit)
        if (unit && unit->Upgrade > 0)
            return true;
    return false;
}

GaugeRun PartsQuestResultFormer::TeamRun()
{
    return {.Bar = teamExpProgressBar,
            .End = levelInfo->Team->ExpRatio,
            .Upgrade = levelInfo->Team->Upgrade,
            .LevelUpCallback = Bind(this, [this](int levels) {
                // The callback tells how many levels in all, not how many since the last call:
                // from 12, a 2 means 14, even if one frame passed both.
                int level = TempData::Instance()->BeforeTeamLevel + levels;
                teamLvNum->SetTextNum(level);
                teamLvNumAnimator->Play("LevelUp_Num_anime", 0, 0);
                teamLvMaxSprite->SetActive(IsLastTeamLevel(level));
                OpenPlayerLevelUp();
            })};
}

// Once, however many levels it was. All gauges wait for it.
void PartsQuestResultFormer::OpenPlayerLevelUp()
{
    // The exchange answers the old value and sets the new one, so the second call returns here.
    // Forget resets it for the next victory.
    if (std::exchange(isLevelUpShown, true))
        return;
    teamLvUpParticle->Play();
    *isGaugeHeld = true;
    // Closing the window releases the gauges. If this callback did not come, FillGauges would wait
    // without end.
    Dialogs::OpenPlayerLevelUp(levelInfo->Team->Level, levelInfo->Team->Upgrade,
                               Bind(this, [this] { *isGaugeHeld = false; }));
}

// A new player level is told first; the next tap leads to the end.
void PartsQuestResultFormer::OnTouch()
{
    if (TutorialState::IsStartTutorial())
        return;   // the first time everything is to be seen
    if (levelInfo->Team && levelInfo->Team->Upgrade > 0 && !isLevelUpShown)
        return OpenPlayerLevelUp();
    Finish();
}

void PartsQuestResultFormer::Finish()
{
    // Comes first: a running Present would overwrite the final values and start ShowButtons a
    // second time.
    StopRoutine(std::exchange(presentation, nullptr));
    SoundManager::Instance()->StopAllSe();
    auto user = UserData::Instance()->UserInfo;
    userInfoAnimator->Play("QUEST_anime_user_appear", 0, 1);
    starObject->SetAnimeEnd(stars);
    // The user data already holds the state after the battle, so it is right even if no level was
    // gained.
    teamLvNum->SetTextNum(user->TeamLevel);
    teamLvMaxSprite->SetActive(IsLastTeamLevel(user->TeamLevel));
    // Without a team record the ratio is worked out from the player's level and experience.
    teamExpProgressBar->SetValue(levelInfo->Team ? levelInfo->Team->ExpRatio : TeamRatio(user->TeamLevel, user->TeamExp));
    alertMax->SetActive(TempData::Instance()->IsExchangeTeamExp);
    for (const Ref<PartsQuestResultUnitInfo>& plate : statusPlate) {
        plate->PlateAnimator()->Play("QUEST_anime_unit_appear", 0, 1);
        plate->FinishAnimation();
    }
    StartRoutine(ShowButtons());
}

Routine PartsQuestResultFormer::ShowButtons()
{
    // Comes before the waits below. A tap during them would run Finish again and start this
    // routine twice.
    touchArea->SetCollider(false);
    if (!unitLoveDataList.IsEmpty())
        co_await ShowBonds();
    // Follows the bonds, so that the windows do not lie over each other; the tutorial goes without
    // it.
    if (!TutorialState::IsStartTutorial())
        ClanBattleUtil::OpenClanPointDialog(nullptr);
    co_await ResultButtons::Appear(buttonAnimator, "QUEST_anime_button_appear");
}

// Each whose bond has grown smiles, and says what that means. The music is silent until the first one has spoken.
Routine PartsQuestResultFormer::ShowBonds()
{
    constexpr float LOVE_EFFECT_FADE_TIME = 2, MUSIC_FADE_TIME = 1;
    constexpr Vector2 FEET_TO_HEART{0, 0.3f};
    auto sound = SoundManager::Instance();
    // Remembered before the fade, so that the same piece can be brought back.
    AudioPlayback music = sound->LastPlayedBgm();
    sound->StopFadeBgm(0, LOVE_EFFECT_FADE_TIME);
    Ref<SceneObject> screen = ViewManager::Instance()->ExceptUiRoot();
    // The exchange empties the list, so each bond is told once even if this runs again. The loop
    // works on copies, whose position can be filled in freely.
    for (UnitDefine::UnitLoveData bond : std::exchange(unitLoveDataList, {})) {
        // The figure may be gone; the window then opens without a smile and with the position
        // unchanged.
        if (bond.object) {
            Ref<UnitCtrl> unit = bond.object->GetComponent<UnitCtrl>();
            // Loaded first, because the next line plays it at once.
            unit->GetCurrentSkeletonCtrl()->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::SMILE);
            unit->PlayAnime(UnitCtrl::Motion::SMILE, true);
            Vector3 place = screen->ToLocal().Point(bond.object->Position());
            // The window needs the place in the screen's own coordinates, a little above the feet:
            // a unit at (1, -0.5) gives (1, -0.2).
            bond.position = Vector2{place.x, place.y} + FEET_TO_HEART;
        }
        // Shared with the callback of the window. The loop below waits for it, so that the windows
        // come one by one.
        auto isOver = MakeShared<bool>(false);
        Dialogs::OpenDearLevelUp({bond}, Bind(this, [isOver] { *isOver = true; }), false);
        while (!*isOver)
            co_await NextFrame();
        // The exchange clears the name, so the music returns after the first window and is not
        // started again after the others. Had no music played, nothing starts.
        if (!music.CueName.empty())
            sound->PlayBGMCrossFade(music.CueSheetName, std::exchange(music.CueName, ""), MUSIC_FADE_TIME, MUSIC_FADE_TIME);
    }
}

Routine PartsQuestResultFormer::Leave()
{
    buttonAnimator->SetActive(false);   // one tap is enough
    SoundManager::Instance()->PlaySe(eSE::BTL_RESULT_TRANSITION);
    for (const Ref<PartsQuestResultUnitInfo>& plate : statusPlate)
        plate->PlateAnimator()->Play("QUEST_anime_unit_disappear", 0, 0);
    if (!statusPlate.IsEmpty())
        co_await Animator::EndOf(statusPlate[0]->PlateAnimator());
    userInfoAnimator->Play("QUEST_anime_user_disappear", 0, 0);
    co_await Animator::EndOf(userInfoAnimator);
    if (!isUserOnly)
        co_await starObject->PlayExitAnime(stars);
    // Present and Finish read this for the warning, so it is cleared only when the page is left;
    // the next victory must not inherit it.
    TempData::Instance()->IsExchangeTeamExp = false;
    SetActive(false);
    // Comes last, when this page has gone. The dialog goes on to its second page from here, or
    // leaves.
    onNext();
}
