// The ways into the party edit. Some ask the server first whom others lend.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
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
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/SupportRequests.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonOneIconConfirm.h"

// The common way to open an edit: the id picks the layout, the Variant what is edited in it. The
// callbacks are in place before Init makes the variant, and setUp hands it the opener's arguments
// before Show. Many set-ups capture by reference, so they hold only while the opener's call lasts
// and must not be kept.
template <class Variant>
static void Show(
    eDialogId id, Action<> decide, Action<> cancel, const std::function<void(Variant&)>& setUp = [](Variant&) {},
    Action<> finishHide = nullptr)
{
    // Being a cast to a reference, it throws when the dialog of this id is of another class,
    // instead of going on with null.
    auto& dialog = dynamic_cast<DialogCommonPartyEdit&>(*DialogManager::Instance()->Open(id));
    dialog.SetDecideCallback(std::move(decide));
    dialog.SetCancelCallback(std::move(cancel));
    dialog.SetFinishHideCallback(std::move(finishHide));
    dialog.Init<Variant>(setUp);
    dialog.Show();
}

void Dialogs::OpenPartyEditQuest(ePartyEditQuest type, Action<> decideCallback, Action<> cancelCallback)
{
    // One layout serves all the values of ePartyEditQuest; the type tells the edit which party it
    // is about.
    Show<PartsPartyEditQuest>(eDialogId::PARTY_EDIT_MAIN_QUEST, decideCallback, cancelCallback,
                              [&](PartsPartyEditQuest& edit) { edit.Init(type); });
}

void Dialogs::OpenPartyEditMypage(Action<> decideCallback, Action<> cancelCallback)
{
    // No set-up here: the edit needs nothing from its caller.
    Show<PartsPartyEditMypage>(eDialogId::PARTY_EDIT_MY_PAGE, decideCallback, cancelCallback);
}

void Dialogs::OpenPartyEditFavorite(Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditFavorite>(eDialogId::PARTY_EDIT_FAVORITE, decideCallback, cancelCallback);
}

void Dialogs::OpenPartyEditSelectChara(int currentId, Action<int> updateId, Action<> decideCallback,
                                       Action<> cancelCallback)
{
    Show<PartsPartyEditSelectChara>(eDialogId::PARTY_EDIT_SELECT_CHARA, decideCallback, cancelCallback,
                                    [&](PartsPartyEditSelectChara& edit) {
                                        edit.SetCurrentId(currentId);
                                        // The decide callback carries no id, so the edit gets a
                                        // callback of its own for the chosen one.
                                        edit.SetSelectCharaId(updateId);
                                    });
}

void Dialogs::OpenPartyEditMyParty(Shared<UserMyParty> party, Action<> decideCallback, Action<> cancelCallback)
{
    Show<PartsPartyEditMyParty>(eDialogId::PARTY_EDIT_MY_PARTY, decideCallback, cancelCallback,
                                [&](PartsPartyEditMyParty& edit) { edit.Init(party); });
}

void Dialogs::OpenPartyEditArena(Shared<SearchOpponent> opponent, Action<> decideCallback, Action<> cancelCallback)
{
    // Both arenas share the layout and the class. Which of the two Init methods is called tells
    // them apart.
    Show<PartsPartyEditArena>(eDialogId::PARTY_EDIT_ARENA, decideCallback, cancelCallback,
                              [&](PartsPartyEditArena& edit) { edit.InitArena(opponent); });
}

void Dialogs::OpenPartyEditGrandArena(Shared<GrandArenaSearchOpponent> opponent, Action<> decideCallback,
                                      Action<> cancelCallback)
{
    // The opponent may be null here, which stands for the parties that defend; the edit has to
    // deal with it.
    Show<PartsPartyEditArena>(eDialogId::PARTY_EDIT_ARENA, decideCallback, cancelCallback,
                              [&](PartsPartyEditArena& edit) { edit.InitGrandArena(opponent); });
}

void Dialogs::OpenPartyEditRoom(int releaseFloorNum, int defaultFloorNum, Action<> decideCallback,
                                Action<> cancelCallback, Action<> finishCallback)
{
    // Of the openers here, this one alone hands on a callback for when the dialog has finished
    // hiding.
    Show<PartsPartyEditRoom>(
        eDialogId::PARTY_EDIT_ROOM, decideCallback, cancelCallback,
        [&](PartsPartyEditRoom& edit) { edit.Init(releaseFloorNum, defaultFloorNum); }, finishCallback);
}

void Dialogs::OpenPartyEditClanSupport(bool isClanBattle, Action<int> callback, Action<> cancelCallback)
{
    // The dialog gets no decide callback, because that could not say who was chosen. The edit gets
    // the one that takes an id.
    Show<PartsPartyEditClanSupport>(eDialogId::PARTY_EDIT_CLAN_SUPPORT, nullptr, cancelCallback,
                                    [&](PartsPartyEditClanSupport& edit) {
                                        edit.Init(callback);
                                        edit.SetIsClanBattle(isClanBattle);
                                    });
}

// Asks with the common dialog of one icon, without an edit, so Show isn't used.
void Dialogs::OpenSupportUnitConfirmDialog(bool isClanBattle, int unitId, Action<> decideExec)
{
    // The unit has to be one of the player's own: name and power are read from his entry without a
    // check.
    auto unit = UserData::Instance()->UnitParameterDictionary[unitId];
    auto param = MakeShared<ParamDialogCommonOneIconConfirm>();
    param->SetTitle(eTextId::DISPATCH_CONFIRM_TITLE);
    // Only OK calls back; the caller isn't told of a refusal.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, decideExec);
    param->ItemTitleDiscribe = ConstText::Name(eTextId::SUPPORT_CHARACTER_SET_CONFIRM);
    param->ItemName = unit->MasterData->UnitName;
    param->Id = unitId;
    param->ItemTitle = ConstText::Name(eTextId::BATTLE_POWER);
    param->ItemNum = unit->UniqueData->Power;
    // Whether it is for a clan battle changes nothing but the warning.
    param->AlertText = DialogManager::getAlertText(isClanBattle);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::COMMON_ONE_ICON_CONFIRM, param);
}

void Dialogs::OpenPartyEditDungeon(int dungeonAreaId, Action<> decideCallback, Action<> cancelCallback)
{
    ApiManager::Instance()->AddDungeonClanDispatchUnitListPostParam({dungeonAreaId});
    // The dialog opens when the reply is there, so the edit finds the list of lent units as it
    // starts. By then this function has returned, which is why the callbacks are captured by
    // value. A free function has no component to bind to, so the DialogManager stands in.
    ApiManager::Instance()->Exec(Bind(DialogManager::Instance(), [decideCallback, cancelCallback] {
        Show<PartsPartyEditDungeon>(eDialogId::PARTY_EDIT_DUNGEON, decideCallback, cancelCallback,
                                    [](PartsPartyEditDungeon& edit) { edit.Init(); });
    }));
}

void Dialogs::OpenPartyEditClanBattle(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback,
                                      int carryOverType)
{
    // The request names the clan, so this may only be called for a player who is in one.
    ApiManager::Instance()->AddClanBattleSupportUnitListPostParam({UserData::Instance()->UserClan->ClanId});
    // Unlike the other requests here, this one brings its own handler for errors.
    ApiManager::Instance()->Exec(
        Bind(DialogManager::Instance(), [isNeedConfirm, decideCallback, cancelCallback, carryOverType] {
            // The inner lambda may capture by reference, since it refers to the copies that the
            // outer one holds while Show runs.
            Show<PartsPartyEditClanBattle>(
                eDialogId::PARTY_EDIT_CLAN, decideCallback, cancelCallback,
                [&](PartsPartyEditClanBattle& edit) { edit.Init(carryOverType, isNeedConfirm); });
        }),
        &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

void Dialogs::OpenPartyEditGlobalRaid(Action<> decideCallback, Action<> cancelCallback)
{
    // Kept in a variable because two ways lead to it: at once, or after the reply.
    Action<> open = Bind(DialogManager::Instance(), [decideCallback, cancelCallback] {
        Show<PartsPartyEditGlobalRaid>(eDialogId::PARTY_EDIT_GLOBAL_RAID, decideCallback, cancelCallback,
                                       [](PartsPartyEditGlobalRaid& edit) { edit.Init(); });
    });
    // Without a clan there is no ClanId to send and nobody to borrow from, yet the player can
    // still fight with his own units. The dialog is then open before this function returns.
    if (!UserData::Instance()->IsInClan())
        return open();
    ApiManager::Instance()->AddSekaiSupportUnitListPostParam({UserData::Instance()->UserClan->ClanId});
    ApiManager::Instance()->Exec(open);
}

void Dialogs::OpenPartyEditTower(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback)
{
    // The request has no parameters, so no clan is needed to send it.
    ApiManager::Instance()->AddTowerSupportUnitListPostParam({});
    ApiManager::Instance()->Exec(Bind(DialogManager::Instance(), [isNeedConfirm, decideCallback, cancelCallback] {
        Show<PartsPartyEditTower>(eDialogId::PARTY_EDIT_TOWER, decideCallback, cancelCallback,
                                  [&](PartsPartyEditTower& edit) { edit.Init(isNeedConfirm); });
    }));
}

void Dialogs::OpenPartyEditTowerEx(Action<> decideCallback, Action<> cancelCallback)
{
    // This mode has a request and a layout of its own, apart from the tower's, and its edit takes
    // no isNeedConfirm.
    ApiManager::Instance()->AddTowerExSupportUnitListPostParam({});
    ApiManager::Instance()->Exec(Bind(DialogManager::Instance(), [decideCallback, cancelCallback] {
        Show<PartsPartyEditTowerEx>(eDialogId::PARTY_EDIT_TOWER_EX, decideCallback, cancelCallback,
                                    [](PartsPartyEditTowerEx& edit) { edit.Init(); });
    }));
}
