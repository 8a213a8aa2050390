/*
 * Edits one party whose type follows from the kind of content, and saves it. Init picks the type
 * and loads the party, onInit then words the dialog by that type, so Init has to come first.
 * During the first tutorial the party is prepared before loading, and deciding restores the backup
 * instead of saving the choice.
 */
#include "outgame/party/PartsPartyEditQuest.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/UnitParty.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"

// The first tutorial has the whole party chosen, and later the place filled that is left for who was drawn.
static void PrepareTutorialParty()
{
    // This step goes its own way and leaves the backup list alone.
    if (TutorialUtility::CheckCurrentStep(TutorialDefine::TutorialStep::QUEST_1))
        return TutorialUtility::TemporarilyRemoveUnit();
    List<int> party = TempData::Instance()->TutorialbackUpPartyList;
    // Leaves a place open for the drawn unit: with a backup of 1, 2, 3 and 3 drawn, the party
    // starts as 1, 2.
    party.Remove(TempData::Instance()->TutorialGachaGetUnitId);
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::QUEST, party);
}

void PartsPartyEditQuest::Init(eType type)
{
    // Comes before the loading below, so that the edit starts from the prepared party.
    if (TutorialState::IsStartTutorial())
        PrepareTutorialParty();
    // Indexed by the value of type, so the order must match ePartyEditQuest; a value of 1 gives
    // ARENA_DEF.
    static constexpr ePartyType PARTIES[] = {ePartyType::QUEST, ePartyType::ARENA_DEF, ePartyType::COOP,
                                             ePartyType::RIZUZUZ, ePartyType::TOWER};
    setPartyUnitIdList(PARTIES[static_cast<int>(type)], eSelectParty::PARTY_1);
}

void PartsPartyEditQuest::onInit()
{
    // These two types get the plain decide text, without the large button's sound.
    bool isBattleNext = partyType != ePartyType::ARENA_DEF && partyType != ePartyType::COOP;
    dialog->SetTitleText(eTextId::TEAM_EDIT_TITLE);
    if (isBattleNext)
        dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON, CustomUIButton::eButtonSE::LARGE);
    else
        dialog->SetDecideButtonText(eTextId::PARTY_EDIT_DECIDE);
    editPlate->Init(PartsPartyEditPlate::eType::UnitIcons);
    editPlate->SetTitle(eTextId::NOW_MEMBER);
    scrollController->isBattlePos = true;
}

void PartsPartyEditQuest::OnClickDecide()
{
    if (TutorialState::IsStartTutorial()) {   // it has shown how parties are made, and keeps the player's own
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::QUEST, TempData::Instance()->TutorialbackUpPartyList);
        return DecideExec();
    }
    // A party that fails the check is answered like a tap on the disabled button, and nothing is
    // saved.
    if (!UnitUtility::CheckPartyEdit(nowPartyUnitIdList()))
        return OnDisabledClickDecide();
    SaveParties({{partyType, eSelectParty::PARTY_1}});
}
