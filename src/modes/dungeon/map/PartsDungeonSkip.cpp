/*
 * Offers the next floor right after the walk, with the rewards of the last one. A tap on the
 * button runs through OnSkip, CheckParty, GoWithWhoStands and ShowRewardsAndStart to BeginBattle;
 * a dialog, a request to the server or the storing of the party may come in between, which is why
 * the steps are chained by callbacks. If nobody still stands, the chain ends in the party edit
 * instead. Initialize has to run before StartAnimation, since it hides what that one shows.
 */
#include "modes/dungeon/map/PartsDungeonSkip.h"

#include "core/text/TextId.h"
#include "data/DungeonTempData.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/dungeon/DungeonDialogs.h"
#include "modes/dungeon/DungeonUtility.h"
#include "network/ApiManager.h"
#include "outgame/party/SupportRequests.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDungeonSkipReward, iconTextureArray, itemNumLabelArray, singleLineDisplayLabel, doubleLineDisplayLabel,
       dispAnimator)
FIELDS(PartsDungeonSkip, partsAnimator, unitIconParentArray, skipButton, partsSkipReward)

using UnitDefine::DISPATCH_UNIT_ID;

void PartsDungeonSkipReward::Initialize(const List<InventoryInfo>& rewards)
{
    // With ten slots a line has five: three rewards go to slots 5 to 7, seven rewards to slots 0
    // to 6. Rewards beyond the last slot are not shown.
    int line = iconTextureArray.Count() / 2;
    isSingleLine = rewards.Count() <= line;
    singleLineDisplayLabel->SetActive(isSingleLine);
    doubleLineDisplayLabel->SetActive(!isSingleLine);
    int first = isSingleLine ? line : 0;
    for (int i = 0; i < iconTextureArray.Count(); i++) {
        bool isThere = i >= first && i - first < rewards.Count();
        iconTextureArray[i]->SetActive(isThere);
        itemNumLabelArray[i]->SetActive(isThere);
        if (!isThere)
            continue;
        const InventoryInfo& reward = rewards[i - first];
        bool isAmount = reward.Type == eInventoryType::Gold || reward.Type == eInventoryType::TeamExp;
        iconTextureArray[i]->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
        // Gold and team experience show their amount even if it is 1; other things show a number
        // only from two on.
        itemNumLabelArray[i]->SetActive(isAmount || reward.Count > 1);
        itemNumLabelArray[i]->SetText(isAmount ? eTextId::NUM : eTextId::MULTIPLICATION_NUM, reward.Count);
    }
    // Hidden until StartAnimation, which may come much later than Initialize.
    dispAnimator->SetActive(false);
}

void PartsDungeonSkipReward::StartAnimation(Action<> callback)
{
    dispAnimator->SetActive(true);
    // The object is switched on before the routine starts, and Play lets one frame pass before it
    // sets the animation.
    StartRoutine(Play(std::move(callback)));
}

Routine PartsDungeonSkipReward::Play(Action<> callback)
{
    constexpr float TIME_TO_READ = 1.2f;
    co_await NextFrame();   // where it comes from
    dispAnimator->Play(isSingleLine ? "PartsDungeonSkipRewardShortAppear" : "PartsDungeonSkipRewardLongAppear", 0, 0);
    co_await Seconds(TIME_TO_READ);
    callback();
}

void PartsDungeonSkip::Initialize(const List<InventoryInfo>& rewards, Action<> onPartyEdit)
{
    openPartyEdit = std::move(onPartyEdit);
    // Read once here: a choice made later in the dialog is saved but leaves this flag as it is.
    isNoConfirm = saveDataMgr->DungeonStartConfirm() != 0;
    isBoss = DungeonUtility::IsLastFloor(DungeonTempData::CreateInstance()->CurrentQuestId);
    partsSkipReward->Initialize(rewards);
    ShowOpponents();
    skipButton->onClick = {Bind(this, &PartsDungeonSkip::OnSkip)};
    // The large sound belongs to a tap that asks nothing more; a boss always asks, so there the
    // button keeps its sound.
    if (isNoConfirm && !isBoss)
        skipButton->ChangeEnabledSE(CustomUIButton::eButtonSE::LARGE);
    partsAnimator->SetActive(false);
}

// They stand as in the battle: who is in front stands to the left.
void PartsDungeonSkip::ShowOpponents()
{
    auto dungeon = DungeonTempData::CreateInstance();
    Shared<DungeonQuest> floor = dungeon->QuestDic.Get(dungeon->CurrentQuestId, nullptr);
    List<Shared<DungeonUnit>> waiting;
    if (floor)
        waiting = floor->VersusUnitList;
    // Icons are made on the first call and used again afterwards; one without an opponent is
    // hidden.
    for (int i = 0; i < unitIconParentArray.Count(); i++) {
        if (i == unitIconList.Count())
            unitIconList.Add(
                resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconParentArray[i]));
        UnitIcon& icon = *unitIconList[i];
        icon.SetScale(eUnitIconScale::MINUSCULE);
        icon.SetActive(i < waiting.Count());
        // On the last floor the ids are looked up among the enemies' parameters, on the others the
        // opponent's own record is shown.
        if (i < waiting.Count() && isBoss)
            icon.SetUnitIconFromEnemyParameter(masterDataMgr->masterEnemyParameter->GetFromAllKind(waiting[i]->UnitId));
        else if (i < waiting.Count())
            icon.SetUnitIconFromDungeonUnit(waiting[i], true);
        // The icons are only to be looked at, so they take no taps.
        icon.ButtonObject()->SetCollider(false);
    }
}

void PartsDungeonSkip::StartAnimation()
{
    partsAnimator->SetActive(true);
    partsAnimator->Play("PartsDungeonSkipAppear", 0, 0);
    // Whoever isn't asked sees the rewards now, because ShowRewardsAndStart then leaves them out.
    if (isNoConfirm)
        partsSkipReward->StartAnimation(nullptr);
}

void PartsDungeonSkip::OnSkip()
{
    Action<> check = Bind(this, &PartsDungeonSkip::CheckParty);
    // Comes before the test of isNoConfirm, so the wish not to be asked doesn't count for a boss.
    if (isBoss)
        return Dialogs::OpenDungeonBossStartConfirm(openPartyEdit, check);
    if (isNoConfirm)
        return CheckParty();
    // The wish is saved before the party is checked, so it holds even if no battle follows.
    Dialogs::OpenDungeonStartConfirm(Bind(this, [this, check](bool isNotToAskAgain) {
                                         if (isNotToAskAgain) {
                                             saveDataMgr->SetDungeonStartConfirm(1);
                                             saveDataMgr->Save();
                                         }
                                         check();
                                     }),
                                     false);
}

// Whoever was lent may have fallen; only the server knows.
void PartsDungeonSkip::CheckParty()
{
    auto dungeon = DungeonTempData::CreateInstance();
    // Without a lent unit the state at hand is enough and no request is made.
    if (dungeon->DispatchUnitId == 0)
        return GoWithWhoStands();
    apiMgr->AddDungeonClanDispatchUnitListPostParam({dungeon->EnterAreaId});
    apiMgr->Exec(Bind(this, &PartsDungeonSkip::GoWithWhoStands));
}

// More than a test: for the lent unit it also renews the id and owner in the dungeon's state,
// which the battle needs. A unit of his own must have a state with Hp left, still belong to him
// and reach the dungeon's lowest level.
static bool StillStands(int unitId)
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto user = UserData::Instance();
    // The party holds this fixed id in place of the lent unit's real one.
    if (unitId == DISPATCH_UNIT_ID) {
        auto lent = DungeonUtility::GetCurrentDispatchUnit();
        if (!lent || lent->Hp < 1)
            return false;
        dungeon->DispatchUnitId = lent->UnitData->Id;
        dungeon->DispatchOwnerId = lent->OwnerViewerId;
        return true;
    }
    auto state = dungeon->UnitsDic.Get(unitId, nullptr);
    auto unit = user->UnitParameterDictionary.Get(unitId, nullptr);
    return state && state->Hp > 0 && unit &&
           unit->UniqueData->UnitLevel >= user->InitSettingParameter->DungeonSetting->BorderUnitLevel;
}

void PartsDungeonSkip::GoWithWhoStands()
{
    // The saved party stays untouched for the comparison below, while the copy loses its empty
    // places and the fallen.
    List<int> saved = UserData::Instance()->FindPartyUnitIdArray(ePartyType::DUNGEON), party = saved;
    party.RemoveAll([](int unitId) { return unitId == 0 || !StillStands(unitId); });
    if (party.IsEmpty())
        return openPartyEdit();   // others have to go
    // Filled up to full length again: of {A, B, C, 0, 0} with B fallen, {A, C, 0, 0, 0} is left.
    // Without this a party with empty places would never equal the saved one.
    party.Resize(UnitDefine::PARTY_UNIT_NUM);
    if (party == saved)
        return ShowRewardsAndStart();
    // The battle has to wait until the changed party is stored.
    DungeonUtility::StoreParty(party, Bind(this, &PartsDungeonSkip::ShowRewardsAndStart));
}

void PartsDungeonSkip::ShowRewardsAndStart()
{
    if (isNoConfirm)
        return BeginBattle();
    // Keeps further taps away while the rewards are shown; BeginBattle lifts the block.
    blockLayerMgr->SetBlockCommon(true);
    partsSkipReward->StartAnimation(Bind(this, &PartsDungeonSkip::BeginBattle));
}

void PartsDungeonSkip::BeginBattle()
{
    // Also reached without a block, when the rewards were shown on arrival.
    blockLayerMgr->SetBlockCommon(false);
    DungeonUtility::StartBattle();
}
