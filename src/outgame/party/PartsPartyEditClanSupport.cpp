/*
 * Lets the player pick one unit to lend, for clan battles or for the dungeon. Init and
 * SetIsClanBattle give the receiver of the id and the purpose, which decides the level limits. The
 * base class does the choosing; here the units lent already are taken out, those of too low a
 * level are marked, and a confirmation stands before the id is handed on.
 */
#include "outgame/party/PartsPartyEditClanSupport.h"

#include "core/text/TextId.h"
#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/DungeonRecords.h"
#include "data/UnitParameter.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartyDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"

void PartsPartyEditClanSupport::onInit()
{
    nowPartyUnitIdList().Clear();
    dialog->SetTitleText(eTextId::PARTY_EDIT_SUPPORT_UNIT);
    dialog->SetDecideButtonText(eTextId::PARTY_EDIT_DISPATCH);
    editPlate->Init(PartsPartyEditPlate::eType::ClanSupport);
    editPlate->SetTitle(eTextId::SUPPORT_UNIT);
    scrollController->isBattlePos = true;
}

int PartsPartyEditClanSupport::onSortScrollView(const UnitSort::Order& order)
{
    // The base fills scrollUnitIdArray, so the removal has to follow it, and the count is taken
    // last: 10 units of which 2 are lent give 8.
    PartsPartyEditOneUnit::onSortScrollView(order);
    for (const Shared<UnitDataForClanMember>& lent : UserData::Instance()->SelfDispatchUnits)
        scrollUnitIdArray.Remove(lent->UnitId);
    return scrollUnitIdArray.Count();
}

void PartsPartyEditClanSupport::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    using enum eUnitIconBottomLabel;
    PartsPartyEditOneUnit::onUpdateUnitIcon(index, icon);
    // A chosen unit stays as the base has drawn it.
    if (icon.IsCheck())
        return;
    auto user = UserData::Instance();
    int level = user->UnitParameterDictionary[icon.UnitId()]->UniqueData->UnitLevel;
    bool isTooWeakForClanBattle = level < ClanBattleUtil::BorderUnitLevel();
    eUnitIconBottomLabel label = NONE;
    // For a clan battle only its own limit counts. For the dungeon the dungeon's limit is tested
    // first: if the limits were 10 there and 30 in clan battles, level 5 would get
    // LOWER_LIMIT_LEVEL and level 20 LOWER_LIMIT_LEVEL_TOWER.
    if (isClanBattle)
        label = isTooWeakForClanBattle ? LOWER_LIMIT_LEVEL_CLAN_BATTLE : NONE;
    else if (level < user->InitSettingParameter->DungeonSetting->BorderUnitLevel)
        label = LOWER_LIMIT_LEVEL;
    else if (isTooWeakForClanBattle)
        label = LOWER_LIMIT_LEVEL_TOWER;
    Mark(icon, label, label != NONE);
}

void PartsPartyEditClanSupport::OnClickDecide()
{
    int unitId = ChosenUnitId();
    Dialogs::OpenSupportUnitConfirmDialog(isClanBattle, unitId, Bind(this, [this, unitId] {
                                              callbackExec(unitId);
                                              DecideExec();
                                          }));
}
