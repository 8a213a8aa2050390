/*
 * Works out what a number of gifts would do to a bond and shows it before they are given.
 * OpenRoomPresentConfirm makes the param object, whose constructor looks up the present love level
 * and the next. The dialog and the button callbacks share this object: the counter and the toggle
 * write their choice into it, and the confirm button reads it when pressed. progressTotal keeps
 * what the gauge shows, so a new number moves the gauge on from there.
 */
#include "modes/room/gift/PartsDialogRoomGiftConfirm.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/input/UIToggle.h"
#include "modes/room/RoomController.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitGrowth.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/MathUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomGiftConfirm, itemName, currentPossessionNum, itemTexture, unitIconDrawRoot, currentLoveRank,
       progressPointLabel, progressAlertLabel, pointGauge, loveRankMaxSprite, transactionGroup, dramaSkipToggle)

using Param = ParamDialogRoomGiftConfirm;

// Each move of the gauge is timed by this, however many points it covers.
static constexpr float PROGRESS_BAR_ANIME_SEC = 0.25f;

Param::ParamDialogRoomGiftConfirm(int itemId, int unitId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_GIFT_CONFIRM), UnitId(unitId),
      ItemMaster(masterDataMgr->masterItemData->Get(itemId)), CharaData(UnitUtility::SearchCharaParamByUnitId(unitId)),
      CurrentPossesionNum(UserData::Instance()->SearchPossession(eInventoryType::Item, itemId))
{
    const auto& levels = *masterDataMgr->masterLoveChara;
    CurrentLevelLoveMaster = *levels[CharaData->LoveLevel];
    const UnitExpTable* next = levels[CharaData->LoveLevel + 1];
    // The next level stays empty if there is no further row, if this level asks for no points, if
    // the bond is at its limit, or if the unit can't reach the class that the next level needs.
    // IsCurrentLevelMax depends on this alone.
    if (next && CurrentLevelLoveMaster.next_exp > 0 && !UnitUtility::IsLoveRankMax(unitId, CharaData->CharaLove) &&
        next->unlocked_class <= static_cast<int>(UnitUtility::GetMaxClassId(unitId)))
        NextLevelLoveMaster = *next;
}

// The division rounds up to the number of gifts that fills the level. If it begins at 100, needs
// 50 and the bond is 120, then 30 are missing, and gifts worth 20 give (30 + 19) / 20 = 2. Someone
// who has only one gets 1. The value counts as at least 1, so nothing is divided by zero.
int Param::calcMaxTransaction() const
{
    if (IsCurrentLevelMax())
        return 1;
    int missing = CurrentLevelLoveMaster.total_exp + CurrentLevelLoveMaster.next_exp - CharaData->CharaLove;
    int value = std::max(ItemMaster->Value, 1);
    return std::clamp((missing + value - 1) / value, 1, std::max(CurrentPossesionNum, 1));
}

int Param::calcTotal(int giveNum) const
{
    int total = CharaData->CharaLove + ItemMaster->Value * giveNum;
    // A total that reaches the unit's limit is cut back to the start of the next level. If that is
    // 150, a total of 160 becomes 150. At the last level the sum stays as it is.
    return !IsCurrentLevelMax() && UnitUtility::IsLoveRankMax(UnitId, total) ? NextLevelLoveMaster->total_exp : total;
}

// Take a level that begins at 100 and needs 50. A total of 120 gives 20 of 50, and 160 gives 10
// points within the next level, unless the limit is reached, when the gauge is shown full.
Param::Progress Param::calcProgressParam(int baseTotal) const
{
    int current = baseTotal - CurrentLevelLoveMaster.total_exp, next = CurrentLevelLoveMaster.next_exp;
    if (current < next)
        return {current, next, false, false};
    // This has to come before the last return, which reads the next level and would find none at
    // the maximum.
    if (IsCurrentLevelMax() || UnitUtility::IsLoveRankMax(UnitId, baseTotal))
        return {next, next, true, true};
    return {current - next, NextLevelLoveMaster->next_exp, true, false};
}

void Dialogs::OpenRoomPresentConfirm(int giftItemId, int unitId)
{
    Ref<RoomController> room = RoomController::Instance();
    // A gift can be confirmed only while the room waits for the choice of a character.
    if (!room || room->State() != RoomController::eState::GiveGiftCharaSelect)
        return;
    auto param = MakeShared<Param>(giftItemId, unitId);
    param->SetTitle(eTextId::ROOM_GIFT_TITLE);
    param->SetAlert(param->IsCurrentLevelMax() ? eTextId::ROOM_ALERT_TRUNCATION_GIFT_ITEM
                                               : eTextId::ROOM_ALERT_EACH_LOVE_RANK_UP);
    param->SetTwoButtonParam(eTextId::CANCEL, Bind(room, [room, giftItemId] {
                                 room->CallbackGivePresentCharaSelectWait(giftItemId);
                                 room->CancelGiveGiftDialog();
                             }),
                             eTextId::ROOM_GIFT_STORAGE_BUTTON_LABEL,
                             Bind(room, [room, giftItemId, param = param.Get()] {
                                 room->CallbackGivePresentRunConf(giftItemId, param->GiftGiveNumForInterface,
                                                                  param->IsSkipPresentAnimeInterface);
                             }));
    DialogManager::Instance()->OpenBigCommon(eDialogId::ROOM_GIFT_CONFIRM, param);
}

void PartsDialogRoomGiftConfirm::InitOnAwake()
{
    dramaSkipToggle->onChange = {Bind(this, &PartsDialogRoomGiftConfirm::onClickToggle)};
}

void PartsDialogRoomGiftConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    confirmParam = param.As<Param>();
    int unitId = confirmParam->UnitId;
    itemName->SetText(confirmParam->ItemMaster->Name);
    currentPossessionNum->SetText(eTextId::REWARD_NUM, confirmParam->CurrentPossesionNum);
    thumbnailLoaderInitialize(1);
    getThumbnailLoader(0).Setup(eResourceId::ICON_ITEM, itemTexture, confirmParam->ItemMaster->Id, 0, false, false);
    // The icon is made once and used again if the dialog is initialized anew.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconDrawRoot);
    unitIcon->SetSimpleUnitIcon(
        *UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData->CreateUnitDataForView());
    dramaSkipToggle->SetValue(saveDataMgr->RoomGiftPresentSkip(), false);
    // Copied here because onClickToggle returns before writing it when the toggle equals the saved
    // setting.
    confirmParam->IsSkipPresentAnimeInterface = dramaSkipToggle->Value();

    // The animation starts from this value, so it is set before the counter can report a number.
    progressTotal = confirmParam->CharaData->CharaLove;
    transactionGroup->Initialize({.ResetNumber = 1,
                                  .StartNumber = 1,
                                  .MaxNumber = confirmParam->calcMaxTransaction(),
                                  .UpdateCurrentNum = Bind(this, &PartsDialogRoomGiftConfirm::updateInformation)});
    // The first gift is shown at once. If an animation towards the same total has been started, it
    // finds its end reached and stops.
    progressTotal = confirmParam->calcTotal(1);
    updateLovePtProgressUI(confirmParam->calcProgressParam(progressTotal));
}

int PartsDialogRoomGiftConfirm::updateInformation(int giveNum)
{
    confirmParam->GiftGiveNumForInterface = giveNum;
    if (!confirmParam->IsCurrentLevelMax()) {
        // Two routines at once would both write progressTotal, so the old one ends first.
        StopRoutine(barAnime);
        barAnime = StartRoutine(execBarAnime(confirmParam->calcTotal(giveNum)));
    }
    return giveNum;
}

Routine PartsDialogRoomGiftConfirm::execBarAnime(int endNum)
{
    int startNum = progressTotal;
    for (float elapsed = 0; progressTotal != endNum;) {
        // With frames of 0.1 seconds elapsed goes 0.1, 0.2, 0.25. Since min then returns the limit
        // itself, the comparison below holds exactly and the last step sets endNum, whatever the
        // cast has cut off before.
        elapsed = std::min(elapsed + World::Current().DeltaTime(), PROGRESS_BAR_ANIME_SEC);
        progressTotal = elapsed == PROGRESS_BAR_ANIME_SEC
                            ? endNum
                            : static_cast<int>(MathUtil::EaseOut(startNum, endNum, elapsed / PROGRESS_BAR_ANIME_SEC));
        updateLovePtProgressUI(confirmParam->calcProgressParam(progressTotal));
        co_await NextFrame();
    }
}

void PartsDialogRoomGiftConfirm::updateLovePtProgressUI(const Param::Progress& progress)
{
    bool isMax = confirmParam->IsCurrentLevelMax(), isLimit = isMax || progress.reachLevelMax;
    // A level that needs no points is shown full, which also avoids a division by zero.
    pointGauge->SetValue(isLimit || progress.next < 1 ? 1 : static_cast<float>(progress.current) / progress.next);
    currentLoveRank->SetText(eTextId::ROOM_LOVE_RANK_FORMAT,
                             confirmParam->CharaData->LoveLevel + (!isMax && progress.reachNext));
    loveRankMaxSprite->SetActive(isLimit);
    progressAlertLabel->SetActive(isLimit);
    progressAlertLabel->SetText(isMax ? eTextId::ROOM_ALERT_NOMORE_LOVE_RANK_UP : eTextId::ROOM_ALERT_LOVE_RANK_MAX);
    progressPointLabel->SetActive(!isLimit);
    progressPointLabel->SetText(eTextId::PROGRESS_PARAM, progress.current, progress.next);
}

// It also reports how it begins.
void PartsDialogRoomGiftConfirm::onClickToggle()
{
    bool isSkipped = dramaSkipToggle->Value();
    // A value equal to the saved one is no change by the player, so there is no sound and nothing
    // to save.
    if (isSkipped == saveDataMgr->RoomGiftPresentSkip())
        return;
    soundMgr->PlaySe(isSkipped ? eSE::SYS_BUTTON_SMALL : eSE::SYS_CANCEL_SMALL);
    confirmParam->IsSkipPresentAnimeInterface = isSkipped;
    saveDataMgr->SetRoomGiftPresentSkip(isSkipped);
    saveDataMgr->Save();
}

void PartsDialogRoomGiftConfirm::FinishHide()
{
    // The animation writes to the labels and the gauge, so it must not run on once the dialog is
    // hidden.
    StopRoutine(barAnime);
    resourceMgr->UnloadIconUnit(confirmParam->UnitId);
    PartsDialogRoomWithThumbnail::FinishHide();
}
