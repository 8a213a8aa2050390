/*
 * Fills one plate of the replay list and sets what its buttons do. SetData keeps the replay, since
 * ShowParty and the watch button read it from the member, and gathers the ids of its units for
 * saving the party. It can run again on the same plate, so whatever belonged to an earlier replay
 * has to be replaced.
 */
#include "modes/quest/replay/PartsQuestCaptureReplayPlate.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/quest/replay/QuestReplay.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/UnitParty.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsQuestCaptureReplayPlate, starCtrl, playerLevelLabel, totalPowerLabel, unitIconTransforms, positionPlates,
       replayButton, myPartyButton)

void PartsQuestCaptureReplayPlate::SetData(const QuestReplayData& replay, int questId)
{
    // Comes first, because ShowParty already needs the master data.
    FindManagers();
    questReplayData = replay;
    starCtrl->SetActiveStars(replay.ClearFlg);
    playerLevelLabel->SetTextNum(replay.TeamLevel, eColorGradation::ParamEmphasisGreen);
    totalPowerLabel->SetTextCurrency(replay.Power, eColorGradation::ParamEmphasisOrange);
    ShowParty();

    // Without clearing, the ids of an earlier replay would be saved along with these. Units that
    // ShowParty leaves out are in this list, too.
    unitIdList.Clear();
    for (const Shared<UnitDataForView>& unit : replay.UnitInfo)
        unitIdList.Add(unit->Id);
    // The replay is read from the member at the click, while the quest's id is fixed here.
    replayButton->onClick = {Bind(this, [this, questId] { QuestReplay::Watch(questReplayData, questId); })};
    myPartyButton->onClick = {Bind(this, &PartsQuestCaptureReplayPlate::onClickMyPartyButton)};
    myPartyButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::MY_PARTY_NOT_POSSESSION_NOTIFICATION); })};
    // Any status but ENABLE disables the button, and a tap on it then opens the notice set above.
    myPartyButton->SetEnabled(
        MyPartyUtility::IsMyPartyButtonEnable(eBattleCategory::QUEST_REPLAY, {}, unitIdList, false) ==
        MyPartyDefine::eMyPartySaveButtonStatus::ENABLE);
}

// Who stands in front is the last one at the right. A newer game may have sent somebody whom this one doesn't know.
void PartsQuestCaptureReplayPlate::ShowParty()
{
    // Created once for each plate; later calls only change what the icons show.
    if (unitIconList.IsEmpty())
        unitIconList = MyPartyUtility::CreateUnitIcons(unitIconTransforms, eUnitIconScale::NORMAL);
    auto& known = *masterDataMgr->masterUnitData;
    List<Shared<UnitDataForView>> party = questReplayData.UnitInfo;
    // Unknown units go before the sorting and the loop, which looks up the SearchAreaWidth of each
    // one that is left.
    party.RemoveAll([&](const Shared<UnitDataForView>& unit) { return !known.HasKey(unit->Id); });
    UnitUtility::SortPartyByPosition(party);
    int places = unitIconList.Count();
    for (int i = 0; i < places; i++) {
        bool isUsed = i < party.Count();
        // Places are filled from the last one backwards. With five places and three units,
        // party[0] goes to 4, party[1] to 3 and party[2] to 2, while 1 and 0 stay empty.
        UnitIcon& icon = *unitIconList[places - 1 - i];
        PartsPositionPlate& position = *positionPlates[places - 1 - i];
        // An empty place is given null and loses its collider, so nothing of an earlier party can
        // be seen or touched there.
        icon.SetUnitIconFromUnitDataForView(isUsed ? party[i] : nullptr, false, true);
        icon.ButtonObject()->SetCollider(isUsed);
        Dialogs::TellWhenHeld(icon, isUsed ? party[i] : nullptr);
        position.SetActive(isUsed);
        if (isUsed)
            position.SetPosition(UnitUtility::GetUnitPosType(known.Get(party[i]->Id)->SearchAreaWidth));
    }
}

void PartsQuestCaptureReplayPlate::onClickMyPartyButton()
{
    List<int> own;
    int power = 0;
    // Only units the player owns are saved, and the power is summed from his own, not taken from
    // the replay. If he has two of the five, with 1000 and 1200, the party is saved with 2200.
    for (int unitId : unitIdList)
        if (auto unit = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr)) {
            own.Add(unitId);
            power += unit->UniqueData->Power;
        }
    MyPartyUtility::SaveMyPartyCommon(own, eBattleCategory::QUEST_REPLAY, power, nullptr, true);
}
