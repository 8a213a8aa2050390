// The ways into the party edit. Some ask the server first whom others lend.
#include "data/master/unit/MasterUnitData.h"
#include "data/player/UserData.h"
#include "modes/tower/TowerUtility.h"
#include "network/ApiManager.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditArena.h"
#include "outgame/party/PartsPartyEditClanBattle.h"
#include "outgame/party/PartsPartyEditClanSupport.h"
#include "outgame/party/PartsPartyEditDungeon.h"
#include "outgame/party/PartsPartyEditFavorite.h"
#include "outgame/party/PartsPartyEditGlobalRaid.h"
#include "outgame/party/PartsPartyEditMyParty.h"
#include "outgame/party/PartsPartyEditMypage.h"
#include "outgame/party/PartsPartyEditQuest.h"
#include "outgame/party/PartsPartyEditRoom.h"
#include "outgame/party/PartsPartyEditSelectChara.h"
#include "outgame/party/PartsPartyEditTower.h"
#include "outgame/party/PartsPartyEditTowerEx.h"
#include "outgame/party/SupportRequests.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonOneIconConfirm.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "unit/UnitParameter.h"

template <class Variant>
static void Show(DialogManager& dialogs, eDialogId id, Action<> decide, Action<> cancel,
                 const std::function<void(Variant&)>& setUp = [](Variant&) {}, Action<> finishHide = nullptr)
{
    auto& dialog = dynamic_cast<DialogCommonPartyEdit&>(*dialogs.Open(id));
    dialog.SetDecideCallback(std::move(decide));
    dialog.SetCancelCallback(std::move(cancel));
    dialog.SetFinishHideCallback(std::move(finishHide));
    dialog.Init<Variant>(setUp);
    dialog.Show();
}

void DialogManager::OpenPartyEditQuest(ePartyEditQuest type, Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditQuest>(*this, eDialogId::PARTY_EDIT_MAIN_QUEST, decideCallback, cancelCallback,
                              [&](PartsPartyEditQuest& edit) { edit.Init(type); });
}

void DialogManager::OpenPartyEditMypage(Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditMypage>(*this, eDialogId::PARTY_EDIT_MY_PAGE, decideCallback, cancelCallback);
}

void DialogManager::OpenPartyEditFavorite(Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditFavorite>(*this, eDialogId::PARTY_EDIT_FAVORITE, decideCallback, cancelCallback);
}

void DialogManager::OpenPartyEditSelectChara(int currentId, Action<int> updateId, Action<> decideCallback,
                                             Action<> cancelCallback)
{
    Show<PartsPartyEditSelectChara>(*this, eDialogId::PARTY_EDIT_SELECT_CHARA, decideCallback, cancelCallback,
                                    [&](PartsPartyEditSelectChara& edit) {
                                        edit.SetCurrentId(currentId);
                                        edit.SetSelectCharaId(updateId);
                                    });
}

void DialogManager::OpenPartyEditMyParty(Shared<UserMyParty> party, Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditMyParty>(*this, eDialogId::PARTY_EDIT_MY_PARTY, decideCallback, cancelCallback,
                                [&](PartsPartyEditMyParty& edit) { edit.Init(party); });
}

void DialogManager::OpenPartyEditArena(Shared<SearchOpponent> opponent, Action<> decideCallback,
                                       Action<> cancelCallback)
{
    Show<PartsPartyEditArena>(*this, eDialogId::PARTY_EDIT_ARENA, decideCallback, cancelCallback,
                              [&](PartsPartyEditArena& edit) { edit.InitArena(opponent); });
}

void DialogManager::OpenPartyEditGrandArena(Shared<GrandArenaSearchOpponent> opponent, Action<> decideCallback,
                                            Action<> cancelCallback)
{
    Show<PartsPartyEditArena>(*this, eDialogId::PARTY_EDIT_ARENA, decideCallback, cancelCallback,
                              [&](PartsPartyEditArena& edit) { edit.InitGrandArena(opponent); });
}

void DialogManager::OpenPartyEditRoom(int releaseFloorNum, int defaultFloorNum, Action<> decideCallback,
                                      Action<> cancelCallback, Action<> finishCallback)
{
    Show<PartsPartyEditRoom>(*this, eDialogId::PARTY_EDIT_ROOM, decideCallback, cancelCallback,
                             [&](PartsPartyEditRoom& edit) { edit.Init(releaseFloorNum, defaultFloorNum); },
                             finishCallback);
}

void DialogManager::OpenPartyEditClanSupport(bool isClanBattle, Action<int> callback, Action<> cancelCallback)
{
    Show<PartsPartyEditClanSupport>(*this, eDialogId::PARTY_EDIT_CLAN_SUPPORT, nullptr, cancelCallback,
                                    [&](PartsPartyEditClanSupport& edit) {
                                        edit.Init(callback);
                                        edit.SetIsClanBattle(isClanBattle);
                                    });
}

void DialogManager::OpenSupportUnitConfirmDialog(bool isClanBattle, int unitId, Action<> decideExec)
{
    auto user = UserData::Instance();
    auto unit = user->UnitParameterDictionary[unitId];
    auto param = MakeShared<ParamDialogCommonOneIconConfirm>();
    param->SetTitle(eTextId::DISPATCH_CONFIRM_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, decideExec);
    param->ItemTitleDiscribe = ConstText::Name(eTextId::SUPPORT_CHARACTER_SET_CONFIRM);
    param->ItemName = unit->MasterData->UnitName;
    param->Id = unitId;
    param->ItemTitle = ConstText::Name(eTextId::BATTLE_POWER);
    param->ItemNum = unit->UniqueData->Power;
    if (isClanBattle)
        param->AlertText =
            ConstText::Name(TowerUtility::IsTowerReleased(user->NowUnixTime()) ? eTextId::EVENT_SUPPORT_CONFIRM_ALERT
                                                                               : eTextId::CLAN_BATTLE_ONLY_GET_MANA);
    OpenMiddleCommon(eDialogId::COMMON_ONE_ICON_CONFIRM, param);
}

void DialogManager::OpenPartyEditDungeon(int dungeonAreaId, Action<> decideCallback, Action<> cancelCallback)
{
    apiMgr->AddDungeonClanDispatchUnitListPostParam({dungeonAreaId});
    apiMgr->Exec(Bind(this, [this, decideCallback, cancelCallback] {
        Show<PartsPartyEditDungeon>(*this, eDialogId::PARTY_EDIT_DUNGEON, decideCallback, cancelCallback,
                                    [](PartsPartyEditDungeon& edit) { edit.Init(); });
    }));
}

void DialogManager::OpenPartyEditClanBattle(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback,
                                            int carryOverType)
{
    apiMgr->AddClanBattleSupportUnitListPostParam({UserData::Instance()->UserClan->ClanId});
    apiMgr->Exec(Bind(this, [this, isNeedConfirm, decideCallback, cancelCallback, carryOverType] {
        Show<PartsPartyEditClanBattle>(
            *this, eDialogId::PARTY_EDIT_CLAN, decideCallback, cancelCallback,
            [&](PartsPartyEditClanBattle& edit) { edit.Init(carryOverType, isNeedConfirm); });
    }));
}

void DialogManager::OpenPartyEditGlobalRaid(Action<> decideCallback, Action<> cancelCallback)
{
    Action<> open = Bind(this, [this, decideCallback, cancelCallback] {
        Show<PartsPartyEditGlobalRaid>(*this, eDialogId::PARTY_EDIT_GLOBAL_RAID, decideCallback, cancelCallback,
                                       [](PartsPartyEditGlobalRaid& edit) { edit.Init(); });
    });
    if (!UserData::Instance()->IsInClan())
        return open();
    apiMgr->AddSekaiSupportUnitListPostParam({UserData::Instance()->UserClan->ClanId});
    apiMgr->Exec(open);
}

void DialogManager::OpenPartyEditTower(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback)
{
    apiMgr->AddTowerSupportUnitListPostParam({});
    apiMgr->Exec(Bind(this, [this, isNeedConfirm, decideCallback, cancelCallback] {
        Show<PartsPartyEditTower>(*this, eDialogId::PARTY_EDIT_TOWER, decideCallback, cancelCallback,
                                  [&](PartsPartyEditTower& edit) { edit.Init(isNeedConfirm); });
    }));
}

void DialogManager::OpenPartyEditTowerEx(Action<> decideCallback, Action<> cancelCallback)
{
    apiMgr->AddTowerExSupportUnitListPostParam({});
    apiMgr->Exec(Bind(this, [this, decideCallback, cancelCallback] {
        Show<PartsPartyEditTowerEx>(*this, eDialogId::PARTY_EDIT_TOWER_EX, decideCallback, cancelCallback,
                                    [](PartsPartyEditTowerEx& edit) { edit.Init(); });
    }));
}
