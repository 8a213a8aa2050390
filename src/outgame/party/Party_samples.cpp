/*
 * Lists ready-made calls that open the party dialogs with sample arguments, so that they can be
 * looked at without playing up to them. The calls draw on the UserData singleton for saved parties
 * and units, so it must be filled before one of them runs. Most callbacks are null, as the samples
 * are about showing a dialog and not about what follows from it.
 */
#include "data/ArenaParameters.h"
#include "data/MyPartyInfo.h"
#include "data/UnitParameter.h"
#include "outgame/party/MyPartyDefine.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "player/UserData.h"
#include "rules/eUnitIcon.h"
#include "ui/dialog/DialogSamples.h"

// Party numbers count from 1 while the list counts from 0, so SavedParty(2) reads Party[1]. Tab 1
// must exist and hold that many parties.
static Shared<UserMyParty> SavedParty(int number) { return UserData::Instance()->UserMyPartyDic[1]->Party[number - 1]; }

static Shared<SearchOpponent> SampleOpponent()
{
    auto user = UserData::Instance();
    user->ArenaParameters = MakeShared<ArenaParameters>();
    // Replaces the user's shared arena parameters. Taking the limit from the current time, 120
    // seconds ahead, means it has not yet run out when the dialog opens.
    user->ArenaParameters->ArenaApplyLimitTime = user->NowUnixTime() + 120;
    auto opponent = MakeShared<SearchOpponent>();
    // These ids must be among the user's own units, since the opponent's deck borrows their
    // UniqueData.
    for (int unitId : {100101, 100201, 100501})
        opponent->ArenaDeck.Add(user->UnitParameterDictionary[unitId]->UniqueData);
    return opponent;
}

SAMPLE_DIALOG(OpenPartyEditQuest(ePartyEditQuest::QUEST, nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditMypage(nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditFavorite(nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditSelectChara(100101, nullptr, nullptr, nullptr));
// SampleOpponent runs as an argument, hence before the dialog opens, so the time limit is already
// set by then.
SAMPLE_DIALOG(OpenPartyEditArena(SampleOpponent(), nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditGrandArena(nullptr, nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditRoom(2, 1, nullptr, nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditClanSupport(true, nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditGlobalRaid(nullptr, nullptr));
SAMPLE_ASKING_DIALOG(OpenPartyEditTower(false, nullptr, nullptr));
SAMPLE_ASKING_DIALOG(OpenPartyEditTowerEx(nullptr, nullptr));
SAMPLE_ASKING_DIALOG(OpenPartyEditDungeon(1, nullptr, nullptr));
SAMPLE_DIALOG(OpenPartyEditMyParty(SavedParty(1), nullptr, nullptr));
SAMPLE_DIALOG(OpenDialogMyPartyListEdit());
SAMPLE_DIALOG(OpenDialogMyPartyListOrganize(ePartyEdit::QUEST, {}, nullptr, nullptr));
SAMPLE_DIALOG(OpenDialogMyPartyCall(nullptr));
SAMPLE_DIALOG(OpenDialogMyPartyCopy(SavedParty(1), nullptr));
SAMPLE_DIALOG(OpenDialogMyPartySelectSave(SavedParty(1), nullptr));
SAMPLE_DIALOG(OpenMyPartyClearConfirm(SavedParty(1), 5621, nullptr));
SAMPLE_DIALOG(OpenMyPartyNameEdit(SavedParty(1), nullptr));
SAMPLE_DIALOG(OpenMyPartyTabNameEdit(MyPartyUtility::GetMyPartyTabFromTabIndex(0), nullptr));
// Two different saved parties are needed here, one to be written and one to be replaced.
SAMPLE_DIALOG(OpenMyPartyOverwriteSaveConfirm(SavedParty(1), 5621, SavedParty(2), 0, nullptr));
// The same dialog is sampled once for each of these two save types, with the last flag switched as
// well.
SAMPLE_DIALOG(OpenMyPartySaveConfirm(MyPartyDefine::eSaveDialogType::SPACE, SavedParty(1), 5621, nullptr, false));
SAMPLE_DIALOG(OpenMyPartySaveConfirm(MyPartyDefine::eSaveDialogType::NO_SPACE, SavedParty(1), 5621, nullptr, true));
SAMPLE_DIALOG(OpenMyPartyNotification(SavedParty(1), {{100101, eUnitIconBottomLabel::RETIRE}}, nullptr));
SAMPLE_DIALOG(OpenSameSettingCharaDialog(nullptr));
