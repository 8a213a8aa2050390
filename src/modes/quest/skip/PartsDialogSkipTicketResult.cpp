/*
 * Replays skipped runs while their plates come in. InitializeParam reads SkipTicketTempData,
 * builds the scene and hands the plate controller its callbacks; FinishShow starts the plates.
 * From then on the controller leads: a new plate updates the material count and triggers an attack
 * or the end animation, and OnEnd settles the final state. The dialog's button and the back key
 * stay locked until Finish, which waits for the alert if one opens. FinishHide removes the figures
 * and starts the chain of dialogs that may follow. isEndPlayed is shared by the callbacks, so the
 * end animation is asked for once.
 */
#include "modes/quest/skip/PartsDialogSkipTicketResult.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/SystemIdDefine.h"
#include "data/UnitDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterSkipBossData.h"
#include "data/master/quest/MasterSkipMonsterData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/quest/skip/SkipDialogAnimation.h"
#include "modes/quest/skip/SkipTicketResultPlateController.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSkipTicketResult, stage, skipAnimObject, charaPosition, monsterPosition, bossPosition,
       skipTicketResultPlateController, runLabel, targetMaterialNumLabel, targetMaterialIcon, touchArea)

void PartsDialogSkipTicketResult::InitOnAwake()
{
    touchArea->onClick = {Bind(skipTicketResultPlateController, &SkipTicketResultPlateController::SkipToEnd)};
}

void PartsDialogSkipTicketResult::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Boss scenes run half as fast again as the others: 2.3 * 1.5 = 3.45.
    constexpr float DEFAULT_ANIMATION_SPEED = 2.3f, BOSS_ANIMATION_SPEED = 3.45f;
    param = given.As<ParamDialogSkipTicketResult>();
    if (!param)
        return;
    param->SetOneButtonEnable(false);
    dialogBase->SetIsCloseBackKey(false);
    touchArea->SetActive(true);
    isEndPlayed = false;
    runLabel->SetText("");

    // Reading the flag clears it as well, so an exchange is told by one result and not again by
    // the next.
    isExpExchanged = std::exchange(TempData::Instance()->IsExchangeTeamExp, false);

    auto skip = SkipTicketTempData::Instance();
    // A TargetMaterial of 0 means that no material is looked for. The icon is hidden here, and
    // ShowTargetMaterial hides the number by the same test.
    targetMaterialIcon->SetActive(skip->TargetMaterial != 0);
    if (skip->TargetMaterial != 0)
        targetMaterialIcon->SetId(skip->TargetMaterial, skip->MaterialInventoryType());

    LoadScene();
    float speed = IsBossMode() ? BOSS_ANIMATION_SPEED : DEFAULT_ANIMATION_SPEED;
    // This has to follow LoadScene: the speed also goes to the figures, and the scene knows them
    // only after LoadScene has passed them on.
    skipAnimObject->SetAnimationSpeed(speed);
    skipTicketResultPlateController->Init(
        speed, {.onPlate = Bind(this, &PartsDialogSkipTicketResult::OnItemAnimationStart),
                .isScenePlaying = Bind(skipAnimObject, &SkipDialogAnimation::IsPlayAnimation),
                .onScrolled = Bind(this, &PartsDialogSkipTicketResult::OnScrolled),
                .onEnd = Bind(this, &PartsDialogSkipTicketResult::OnEnd)});
    // With 0 plates the loop reads no reward, so the label starts at what he possesses, or hidden
    // if no amount is needed.
    ShowTargetMaterial(0);
}

// A blade cuts, all else bumps.
static eResourceId HitEffectOf(int weapon)
{
    using enum SystemIdDefine::eWeaponMotionType;
    // The list decides alone. A new kind of blade gets the sword effect only if it is added here.
    for (auto blade : {SHORTSWORD, SWORD, LONGSWORD, LONGSWORD_2, SWORD_KIMONO})
        if (weapon == static_cast<int>(blade))
            return eResourceId::FX_SKIP_TICKET_HIT_SWORD;
    return eResourceId::FX_SKIP_TICKET_HIT_OTHERS;
}

void PartsDialogSkipTicketResult::LoadScene()
{
    // A boss record comes before a quest record. If neither is found both ids stay 0, no texture
    // is set and no monster is loaded.
    int enemyUnitId = 0, backgroundId = 0;
    if (auto boss = masterDataMgr->masterSkipBossData->Get(param->BossId)) {
        enemyUnitId = boss->skip_motion_id;
        backgroundId = boss->skip_bg_id;
        bossPosition->SetLocalPosition({float(boss->skip_position_x), float(boss->skip_position_y)});
        bossPosition->SetLocalScale({float(boss->skip_scale_x), float(boss->skip_scale_y), 1});
    } else if (auto quest = masterDataMgr->masterSkipMonsterData->Get(param->QuestID)) {
        enemyUnitId = quest->wave_group_id_1;
        backgroundId = quest->bg_skip_id;
    }
    if (backgroundId != 0)   // where its battles are
        skipAnimObject->SetBgTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, backgroundId));
    // Against a boss the player stays null. The clips may still call for his motions, and Play
    // ignores them for a missing figure.
    if (!IsBossMode())
        LoadPlayer();
    if (enemyUnitId != 0)
        monster = LoadFigure(enemyUnitId, 0, IsBossMode() ? bossPosition : monsterPosition);
    skipAnimObject->SetSkeletonData(player, monster);
    // The effect depends on the weapon, so the player must be loaded by now. If he couldn't be,
    // type 0 is looked up instead.
    skipAnimObject->LoadHitEffect(IsBossMode() ? eResourceId::FX_SKIP_TICKET_HIT_SWORD_BOSS
                                               : HitEffectOf(player ? player->MotionType() : 0));
    skipAnimObject->InitAnimation(IsBossMode());
}

// Whoever walks on the event's map fights there, too.
void PartsDialogSkipTicketResult::LoadPlayer()
{
    // Outside the event, or when it has no unit chosen (0), the favourite unit is taken, in the
    // rarity that the user's data give.
    int ofEvent = RizuzuzUtility::IsRizuzuzQuest(param->QuestID) ? TempData::Instance()->RizuzuzTemp.PlayerUnitId : 0;
    player = ofEvent != 0 ? LoadFigure(ofEvent, 0, charaPosition)
                          : LoadFigure(UserData::Instance()->UserInfo->FavoriteUnitId, UnitDefine::USER_DATA_RARITY,
                                       charaPosition);
}

Ref<UiSkeletonController> PartsDialogSkipTicketResult::LoadFigure(int unitId, int rarity, Ref<SceneObject> parent) const
{
    // The result may be null, which LoadScene and FinishHide allow for. Both sets of animations
    // are loaded before IDLE is started from them.
    auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unitId, rarity, parent);
    if (figure) {
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
        figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);   // creatures have all theirs there
        figure->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    }
    return figure;
}

void PartsDialogSkipTicketResult::SetDepth(int depth)
{
    // Hit effects and plates lie one step above the stage: at depth 10 the stage has order 10, and
    // they have 11.
    stage->SetDepth(depth);
    stage->SetSortingOrder(depth);
    skipAnimObject->SetSortingOrder(depth + 1);
    skipTicketResultPlateController->SetSortOrder(depth + 1);
}

void PartsDialogSkipTicketResult::FinishShow() { skipTicketResultPlateController->StartAnimation(); }

// The runs come first. What comes after them is the end, once.
void PartsDialogSkipTicketResult::OnItemAnimationStart(int plate)
{
    ShowTargetMaterial(plate + 1);
    int runs = SkipTicketTempData::Instance()->QuestResultList.Count();
    // The plates of the runs come first, so an index from runs on is the bonus or the total. With
    // 3 runs, plates 0 to 2 bring an attack, plate 3 the end animation, and a plate 4 changes only
    // the count.
    if (plate >= runs) {
        if (!std::exchange(isEndPlayed, true))
            skipAnimObject->PlayEndAnimation();
        return;
    }
    skipAnimObject->PlayAttackAnimation();
    runLabel->SetText(eTextId::PROGRESS_PARAM, plate + 1, runs);
}

// A boss is given no rest.
void PartsDialogSkipTicketResult::OnScrolled()
{
    // Once the end has been triggered, no further blows are asked for.
    if (IsBossMode() && !isEndPlayed)
        skipAnimObject->PlayBossAttackLoopAnimation();
}

// After so many plates: either how many he has of those that he needs, or how many came.
void PartsDialogSkipTicketResult::ShowTargetMaterial(int plateCount)
{
    constexpr int MOST = 9999;
    auto skip = SkipTicketTempData::Instance();
    const List<SkipPlate>& plates = skipTicketResultPlateController->Plates();
    // If an amount is needed, counting starts from his possession, else from 0. Needing 10 and
    // having 4, with plates that bring 3 and then 4, he sees 4, 7 and 11 of 10; the alert colour
    // goes with the last.
    int needed = skip->MaterialNumNecessary, count = needed > 0 ? skip->MaterialNumPossession : 0;
    // plateCount may not exceed the number of plates, as nothing checks it here. The total is
    // passed over because it repeats what the other plates brought, which would count twice.
    for (int i = 0; i < plateCount; i++)
        if (plates[i].kind != SkipPlate::Kind::TOTAL)
            for (const InventoryInfo& reward : plates[i].rewards)
                if (reward.Id == skip->TargetMaterial)
                    count += reward.Received;
    count = std::min(MOST, count);
    // Without a needed amount a count of 0 is hidden; with one, 0 is shown too, since it tells
    // what is missing.
    targetMaterialNumLabel->SetActive(skip->TargetMaterial != 0 && (needed > 0 || count > 0));
    if (needed == 0)
        targetMaterialNumLabel->SetText(eTextId::MULTIPLICATION_NUM, count);
    else if (count < needed)
        targetMaterialNumLabel->SetText(
            ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Format(eTextId::PROGRESS_PARAM, count, needed)));
    else
        targetMaterialNumLabel->SetText(eTextId::PROGRESS_PARAM, count, needed);
}

void PartsDialogSkipTicketResult::OnEnd()
{
    // Label, count and end animation are brought to their final state here, whether or not
    // OnItemAnimationStart was called for each plate before.
    int runs = SkipTicketTempData::Instance()->QuestResultList.Count();
    runLabel->SetText(eTextId::PROGRESS_PARAM, runs, runs);
    ShowTargetMaterial(skipTicketResultPlateController->Plates().Count());
    if (!std::exchange(isEndPlayed, true))
        skipAnimObject->PlayEndAnimation();
    touchArea->SetActive(false);
    // If an alert opens, its button calls Finish instead, so the dialog stays locked behind it.
    if (!OpenAlert())
        Finish();
}

// What he couldn't carry waits among his presents. That experience is exchanged he can learn for good.
bool PartsDialogSkipTicketResult::OpenAlert()
{
    // The exchange is told unless he has ticked it away earlier; lost room for items is told each
    // time. With neither, false leaves Finish to the caller.
    bool isExchangeTold = isExpExchanged && !saveDataMgr->IsSkipDispTeamExpWasted();
    bool isSendPresent = TempData::Instance()->IsSendPresent;
    if (!isExchangeTold && !isSendPresent)
        return false;
    auto alert = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    alert->SetTitle(eTextId::DIALOG_SKIP_TICKET_RESULT_TITLE);
    alert->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    if (isSendPresent)
        alert->SetText(eTextId::ALERT_ITEM_MAX_OVER);
    if (isExchangeTold) {
        // Starts out true like the value given to the checkbox, so pressing OK without touching
        // the box saves true.
        isSkipDispExpExchanged = true;
        alert->SetBlank(ParamDialogBulkConfirm::SMALL);
        alert->SetText(eTextId::ALERT_TEAM_LV_MAX_TWO_LINE);
        alert->SetCheckBox(eTextId::SKIP_DISP_EXP_EXCHANGEDTEXT, true,
                           Bind(this, [this](bool isTicked) { isSkipDispExpExchanged = isTicked; }));
    }
    alert->SetOneButtonParam(eTextId::OK, false, Bind(this, [this, isExchangeTold] {
                                 // An alert about presents alone leaves the saved choice as it
                                 // was.
                                 if (isExchangeTold) {
                                     saveDataMgr->SetIsSkipDispTeamExpWasted(isSkipDispExpExchanged);
                                     saveDataMgr->Save();
                                 }
                                 Finish();
                             }));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, alert);
    return true;
}

void PartsDialogSkipTicketResult::Finish()
{
    param->SetOneButtonEnable(true);
    dialogBase->SetIsCloseBackKey(true);
}

void PartsDialogSkipTicketResult::FinishHide()
{
    // The player is null in boss mode, and either figure is if it couldn't be loaded.
    for (Ref<UiSkeletonController> figure : {player, monster})
        if (figure)
            figure->Destroy();
    // The level-up dialog gets the present level and the number of levels gained, and calls
    // ShowWhatFollows itself. Without a gain it is called directly, so both ways lead there.
    int levels = SkipTicketTempData::Instance()->LevelUpgrade;
    if (levels > 0)
        Dialogs::OpenPlayerLevelUp(UserData::Instance()->UserInfo->TeamLevel, levels,
                                   Bind(this, &PartsDialogSkipTicketResult::ShowWhatFollows));
    else
        ShowWhatFollows();
}

void PartsDialogSkipTicketResult::ShowWhatFollows()
{
    // Each early return ends the chain: after a change of date or of view, neither the shop nor
    // the clan points are opened, and SkipResultFinishCallback isn't passed on.
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    if (viewMgr->CurrentViewId() == eViewId::QUEST_MAP && TutorialUtility::CheckContentReleaseWithTutorial())
        return viewMgr->ChangeView(eViewId::QUEST_MAP);   // as it opens, it announces that, and the tutorial begins
    // INVALID_VALUE stands for no release. Only then does the limited shop get its turn, and after
    // it the clan points, which take over SkipResultFinishCallback. A real release stops the chain
    // here.
    Dialogs::CheckAndOpenContentRelease(Bind(this, [this](eSystemId released) {
        if (released == eSystemId::INVALID_VALUE)
            ShopUtility::OpenLimitedShopIfOpen(
                Bind(this, [this] { ClanBattleUtil::OpenClanPointDialog(param->SkipResultFinishCallback); }));
    }));
}
