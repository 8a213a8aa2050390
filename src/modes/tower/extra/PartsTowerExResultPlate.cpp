/*
 * Shows what one party did to the enemies' common life. Initialize reads the shared histories and
 * the list of life left, stores what the party found and what it left behind, and sets both bars
 * to the former. ShowLife, called later, lets the second bar sink to the latter and then shows the
 * win or the rest in numbers. Initialize must therefore come first.
 */
#include "modes/tower/extra/PartsTowerExResultPlate.h"

#include "battle/BattleDefine.h"
#include "core/SingletonTree.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "data/ePartyType.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTowerExResultPlate, unitIconParent, life, lifeBefore, lifeLeft, lifeLabel, winObject, absentLabel,
       damageRankButton, myPartySaveButton)

void PartsTowerExResultPlate::Initialize(int party, eBattleResult result, const List<int>& members)
{
    auto tower = CreateSingletonTree<PartsTowerExResultPlate>().Get<TowerTempData>();
    // A party has fought if the damage history has an entry at its index, which needs one entry
    // for each battle, in the order of the parties.
    hasFought = party < TempData::Instance()->UnitDamageHistoryList.Count();
    const List<float>& lives = tower->ExEnemyLifeList;
    // With lives of 0.6 and 0.25, party 0 goes from 1 to 0.6, party 1 from 0.6 to 0.25, and party
    // 2, without an entry, stays at 0.25. Where the entry before is missing as well, the bar
    // starts full.
    before = party > 0 && party <= lives.Count() ? lives[party - 1] : 1;
    left = party < lives.Count() ? lives[party] : before;
    ShowParty(members);
    life->SetActive(hasFought);
    lifeBefore->SetValue(before);
    lifeLeft->SetValue(before);
    lifeLabel->SetText("");
    absentLabel->SetActive(!hasFought);
    winObject->SetActive(false);
    isWinner = result == eBattleResult::WIN;
    damageRankButton->SetEnabled(hasFought);
    // The lists are indexed at the click. That holds only because the button is disabled for a
    // party that has no entry in the history.
    damageRankButton->onClick = {Bind(this, [party] {
        const TempData& temp = *TempData::Instance();
        Dialogs::OpenDamageRanking(temp.UnitDamageHistoryList[party], temp.EnemyDamageHistoryList[party],
                                   temp.EnemyColorHistoryList[party], eClanChatBattleType::NONE,
                                   eBattleCategory::INVALID_VALUE, true);
    })};
    SetUpSaving(party, members);
}

// In a saved party 1 stands for whoever is borrowed.
void PartsTowerExResultPlate::ShowParty(const List<int>& members)
{
    auto tower = CreateSingletonTree<PartsTowerExResultPlate>().Get<TowerTempData>();
    // The icons are created once and filled anew on later calls.
    if (unitIcons.IsEmpty())
        unitIcons = MyPartyUtility::CreateUnitIcons(unitIconParent, eUnitIconScale::NORMAL);
    for (int i = 0; i < unitIcons.Count(); i++) {
        // Places beyond the party's size get the invalid id, which is meant to end in the empty
        // icon below.
        int unitId = i < members.Count() ? members[i] : UnitDefine::INVALID_UNIT_ID;
        auto lent = unitId == UnitDefine::DISPATCH_UNIT_ID
                        ? TowerUtility::GetExDispatchUnit(tower->ExDispatchUnitList, tower->ExDispatchUnitId,
                                                          tower->ExDispatchOwnerId)
                        : nullptr;
        // If the borrowed unit's record isn't found, its id goes on to the checks below like any
        // other.
        if (lent)
            unitIcons[i]->SetUnitIconFromClanDispatchUnit(*lent, eUnitIconTopLeftSprite::LEVEL);
        else if (UserData::Instance()->IsMyUnit(unitId))
            unitIcons[i]->SetUnitIconForUserUnit(unitId);
        else
            unitIcons[i]->SetNonCharacter();
    }
}

void PartsTowerExResultPlate::SetUpSaving(int party, const List<int>& members)
{
    // A party that has fought is saved from its damage history; one that hasn't is put together
    // from its members below.
    if (hasFought)
        return SetUpSavePartyButton(*myPartySaveButton, eBattleCategory::TOWER_EX,
                                    TempData::Instance()->UnitDamageHistoryList[party], false);
    // Only the player's own units can be saved. If none remain, the button is disabled, and a
    // click on it tells why.
    List<int> own = members;
    own.RemoveAll([](int unitId) { return !UserData::Instance()->IsMyUnit(unitId); });
    myPartySaveButton->SetEnabled(!own.IsEmpty());
    myPartySaveButton->onDisabledClick = {Bind(
        this, [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::MY_PARTY_CAN_NOT_SAVE_SUPPORT_NOTIFICATION); })};
    // The list is captured by value, because members is a reference that may be gone by the time
    // of the click.
    myPartySaveButton->onClick = {Bind(this, [own] {
        int power = 0;
        for (int unitId : own)
            power += UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData->Power;
        MyPartyUtility::SaveMyPartyCommon(own, eBattleCategory::TOWER_EX, power);
    })};
}

void PartsTowerExResultPlate::ShowLife()
{
    if (hasFought)
        StartRoutine(Sink());
}

Routine PartsTowerExResultPlate::Sink()
{
    constexpr float DURATION = 0.5f;
    // From 0.6 to 0.25 the bar stands at 0.425 after 0.25 seconds.
    for (float time = 0; time < DURATION; time += World::Current().DeltaTime()) {
        lifeLeft->SetValue(Lerp(before, left, time / DURATION));
        co_await NextFrame();
    }
    // The loop ends without drawing the last step, so the exact end value is set here.
    lifeLeft->SetValue(left);
    winObject->SetActive(isWinner);
    // The fraction is cut to whole percent: 0.25 shows 25, while 0.004 would show 0 and is raised
    // to 1.
    if (!isWinner)   // who lives on has more than nothing
        lifeLabel->SetText(eTextId::TOWER_EX_ENEMY_LIFE_LEFT, std::max(1, static_cast<int>(left * 100)));
}
