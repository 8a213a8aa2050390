/*
 * Plays through party edits as a player would: the fixture opens a dialog, taps unit icons and
 * buttons, lets frames pass and reads the parties back from the edit. What an edit loads, such as
 * the stored party and the mode's temp data, has to be set before it opens. Tests that make such
 * temp data delete it at the end, since it is shared through an instance. Where an opener would
 * ask the server, the test builds the dialog or the edit itself.
 */
#include "TestPlayingGame.h"
#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsCommonPartyEditAbstract.h"
#include "outgame/party/PartsPartyEditClanBattle.h"
#include "outgame/party/PartsPartyEditDungeon.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartyDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"

#include <gtest/gtest.h>

using MyPartyDefine::eSelectParty;

// The helpers for taps and parties go through dialog, so Open or WaitFor has to come before them.
struct PartyEdit : testing::Test, PlayingGame {
    Ref<DialogManager> dialogs = DialogManager::Instance();
    Ref<DialogCommonPartyEdit> dialog;
    bool isDecided = false, isCancelled = false;

    void Open(const List<int>& party)
    {
        // The edit starts from the stored party, so that is where the test puts it.
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::QUEST, party);
        Dialogs::OpenPartyEditQuest(ePartyEditQuest::QUEST, Bind(dialogs, [this] { isDecided = true; }),
                                    Bind(dialogs, [this] { isCancelled = true; }));
        WaitFor(eDialogId::PARTY_EDIT_MAIN_QUEST);
    }

    void WaitFor(eDialogId id)
    {
        // A failed ASSERT leaves only this function; the test that called it goes on.
        ASSERT_TRUE(FramesUntil([this, id] { return bool(dialogs->ObjectOf(id)); }));
        dialog = dialogs->ObjectOf(id)->GetComponent<DialogCommonPartyEdit>();
    }

    // The same unit can have an icon in the list and another on the plate, so a tap has to say
    // which place it means.
    void TapInList(int unitId) { Tap(*dialog->PartyEditIns()->scrollController->sceneObject, unitId); }
    void TapMember(int unitId) { Tap(*dialog->PartyEditIns()->editPlate->sceneObject, unitId); }
    void Tap(SceneObject& place, int unitId)
    {
        for (const auto& icon : place.GetComponentsInChildren<UnitIcon>(true))
            if (icon->UnitId() == unitId) {
                icon->ButtonObject()->OnClick();
                // Gives the edit time to follow the tap before the test looks at the result.
                world.Frames(2);
                return;
            }
        ADD_FAILURE() << "no icon of " << unitId;
    }

    Ref<CustomUIButton> Button(const char* name)
    {
        return dialog->sceneObject->FindDescendant(name)->GetComponent<CustomUIButton>();
    }
    void Press(const char* name)
    {
        Button(name)->OnClick();
        world.Frames(2);
    }

    List<int> Party(eSelectParty party = eSelectParty::PARTY_1)
    {
        return dialog->PartyEditIns()->PartyUnitIdList(party);
    }
    // The first saved party, as an edit takes it
    List<int> Taken(ePartyEdit edit, const Dictionary<eSelectParty, List<int>>& parties,
                    Shared<TowerTempData> tower = nullptr)
    {
        List<int> taken;
        // The callback writes to a local by reference. That works because this function waits for
        // the dialogs to close before it returns.
        Dialogs::OpenDialogMyPartyListOrganize(edit, parties, tower,
                                               Bind(dialogs, [&taken](const List<int>& unitIds) { taken = unitIds; }));
        FramesUntil([this] { return bool(dialogs->ObjectOf(eDialogId::MY_PARTY_LIST)); });
        Ref<SceneObject> list = dialogs->ObjectOf(eDialogId::MY_PARTY_LIST);
        list->FindDescendant("oneButton0")->GetComponent<CustomUIButton>()->OnClick();
        // Choosing a party has to close the list without a further tap.
        EXPECT_TRUE(FramesUntil([this] { return !dialogs->IsOpen(); }));
        return taken;
    }
    bool CanDecide() { return Button("btnDecide")->IsEnabled(); }
};

// Joss reaches 160, Lissel 420.
TEST_F(PartyEdit, PutsWhoReachesLessInFrontAndHasRoomForFive)
{
    Open({100101, 0, 0, 0, 0});
    TapInList(100201);
    // 100201 was tapped last but stands in front, as 160 is less than 420. The zeros of the empty
    // places are gone.
    EXPECT_EQ((List<int>{100201, 100101}), Party());
    for (int unitId : {100501, 100601, 100701})
        TapInList(unitId);
    List<int> five = Party();
    EXPECT_EQ(5, five.Count());
    // Two members and three more make five; the sixth changes nothing.
    TapInList(100801);
    EXPECT_EQ(five, Party());
}

TEST_F(PartyEdit, TakesMembersOutWhereverTheyAreTappedAndNeedsOne)
{
    Open({100201, 100101, 0, 0, 0});
    TapInList(100101);   // it carries a check mark there
    EXPECT_EQ((List<int>{100201}), Party());
    EXPECT_TRUE(CanDecide());
    TapMember(100201);
    EXPECT_TRUE(Party().IsEmpty());
    EXPECT_FALSE(CanDecide());
    // The zeros between the members are dropped, and 100601 stays ahead of 100501.
    dialog->PartyEditIns()->UpdatePartyEdit({0, 100601, 0, 100501, 0});   // a saved one
    EXPECT_EQ((List<int>{100601, 100501}), Party());
    EXPECT_TRUE(CanDecide());
}

TEST_F(PartyEdit, AsksNobodyAboutAPartyThatStaysAsItWas)
{
    Open({100201, 100101, 0, 0, 0});
    // An unchanged party needs no request, so the callback has run by the time this returns and no
    // frames are needed before the check.
    dialog->PartyEditIns()->OnClickDecide();   // there is no server here
    EXPECT_TRUE(isDecided);
    EXPECT_FALSE(isCancelled);
    EXPECT_TRUE(FramesUntil([this] { return !dialogs->IsOpen(); }));

    Open({100201, 100101, 0, 0, 0});
    // The back key counts as cancelling.
    dialogs->CloseBackKey();
    EXPECT_TRUE(isCancelled);
}

TEST_F(PartyEdit, FillsThreePartiesOneAfterTheOther)
{
    auto user = UserData::Instance();
    user->SetPartyUnitIdArray(ePartyType::GRAND_ARENA_DEF_1, {100201});
    user->SetPartyUnitIdArray(ePartyType::GRAND_ARENA_DEF_2, {100601});
    user->SetPartyUnitIdArray(ePartyType::GRAND_ARENA_DEF_3, {100501});
    // Without an opponent the edit is about the three defending parties stored above.
    Dialogs::OpenPartyEditGrandArena(nullptr, nullptr, Bind(dialogs, [this] { isCancelled = true; }));
    WaitFor(eDialogId::PARTY_EDIT_ARENA);
    TapInList(100601);   // he fights in the second one
    // A unit of another party can't be taken from there by a tap, so the first party stays as it
    // was.
    EXPECT_EQ((List<int>{100201}), Party());
    // Before the last party this button only leads on to the next one.
    Press("btnDecide");
    TapMember(100601);
    EXPECT_TRUE(Party(eSelectParty::PARTY_2).IsEmpty());
    EXPECT_TRUE(CanDecide());   // the next one can be looked at
    Press("btnDecide");
    // On the third party the button would decide for all, and the second one is still empty.
    EXPECT_FALSE(CanDecide());
    TapInList(100601);
    // He was taken out of the second party, so he is free now and joins 100501.
    EXPECT_EQ(2, Party(eSelectParty::PARTY_3).Count());
    // Each press goes back by one party, from the third to the first. Only the press on the first
    // one cancels the edit.
    Press("btnCancel");
    Press("btnCancel");
    EXPECT_FALSE(isCancelled);
    Press("btnCancel");
    EXPECT_TRUE(isCancelled);
}

TEST_F(PartyEdit, BorrowsOneUnitWhoTakesThePlaceOfThePlayersOwn)
{
    auto user = UserData::Instance();
    auto raid = SekaiTempData::CreateInstance();
    auto lent = MakeShared<ClanBattleSupportUnit>();
    lent->OwnerViewerId = 7;
    lent->RemainingCount = 1;
    // A copy of the player's own 100201, so both are the same character. Being a copy, its level
    // can be changed below without touching the player's unit.
    lent->UnitData = MakeShared<UnitData>(*user->UnitParameterDictionary[100201]->UniqueData);
    raid->SupportUnitList = {lent};
    raid->RemainingCount = 1;
    user->InitSettingParameter->ClanBattleSetting = MakeShared<ClanBattleSetting>();
    user->SetPartyUnitIdArray(ePartyType::SEKAI, {100101});
    // For a player without a clan this opener sends no request, so the dialog comes up without a
    // server.
    Dialogs::OpenPartyEditGlobalRaid(nullptr, nullptr);
    WaitFor(eDialogId::PARTY_EDIT_GLOBAL_RAID);

    // The fifth tab, at index 4, is the one of the lent units.
    Ref<SceneObject> supportTab = dialog->sceneObject->FindDescendant("buttons4");
    supportTab->FindDescendant("button")->GetComponent<CustomUIButton>()->OnClick();
    world.Frames(2);
    auto list = dialog->PartyEditIns()->supportScrollController;
    Ref<UnitIcon> icon = list->sceneObject->GetComponentsInChildren<UnitIcon>()[0];
    // Level 999 is above what may be borrowed. The old level is kept and put back, so that the
    // same unit can be chosen afterwards. The icon shows a change only once it is told to update.
    int level = std::exchange(lent->UnitData->UnitLevel, 999);
    list->ForceUpdateUnitIconParams();
    EXPECT_EQ(eUnitIconBottomLabel::UPPER_LIMIT_LEVEL, icon->BottomSpriteType());
    lent->UnitData->UnitLevel = level;
    list->ForceUpdateUnitIconParams();
    icon->ButtonObject()->OnClick();
    world.Frames(2);
    // In the party the borrowed unit stands as 1, not by his own id, but his place follows from
    // who he really is.
    EXPECT_EQ((List<int>{1, 100101}), Party());   // Joss reaches less far than Lissel
    EXPECT_EQ(7, raid->SupportOwnerId);

    dialog->sceneObject->FindDescendant("buttons0")
        ->FindDescendant("button")
        ->GetComponent<CustomUIButton>()
        ->OnClick();
    world.Frames(2);
    // The player's own 100201 is refused while the borrowed one of the same character is in the
    // party.
    TapInList(100201);
    EXPECT_EQ((List<int>{1, 100101}), Party());
    // The icon on the plate carries his real id, although the party holds 1.
    TapMember(100201);
    EXPECT_EQ((List<int>{100101}), Party());
    // Taking him out of the party also forgets the choice in the raid's data.
    EXPECT_EQ(0, raid->SupportUnitId);
    SekaiTempData::DeleteInstance();
}

TEST_F(PartyEdit, LeavesOutABorrowedUnitThatHasFallen)
{
    auto user = UserData::Instance();
    auto lent = MakeShared<ClanDispatchUnit>();
    lent->OwnerViewerId = 7;
    lent->CurrentSupportUnit = 1;   // paid for
    lent->UnitData = MakeShared<UnitData>(*user->UnitParameterDictionary[100201]->UniqueData);
    DungeonTempData::CreateInstance()->DispatchUnitList = {lent};
    user->SetPartyUnitIdArray(ePartyType::DUNGEON, {1});
    // The HP is also the number of members expected: with 1 he stays, with 0 the party is empty.
    for (int hp : {1, 0}) {
        lent->Hp = hp;
        // A new edit for each turn, as the party is loaded in Init. It needs no dialog for that,
        // and so no request.
        auto edit = MakeShared<PartsPartyEditDungeon>();
        edit->Init();
        EXPECT_EQ(hp, edit->PartyUnitIdList(eSelectParty::PARTY_1).Count());
    }
    DungeonTempData::DeleteInstance();
}

TEST_F(PartyEdit, RecallsWhoWasBorrowedForAClanBattleWhileHeCanFight)
{
    auto battle = ClanBattleTempData::Init();
    auto lent = MakeShared<ClanBattleSupportUnit>();
    lent->OwnerViewerId = 7;
    lent->UnitData = MakeShared<UnitData>(*UserData::Instance()->UnitParameterDictionary[100201]->UniqueData);
    battle->SupportUnitList = {lent};
    // The last loan is remembered here by unit and owner. The 1 in the stored party doesn't tell
    // who it was, so Init has to find him by these.
    battle->BeforeSupportUnitId = 100201;
    battle->BeforeSupportOwnerId = 7;
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, {1});
    struct Case { const char* what; int isPaid, timesLeft; bool isRehearsal; int members; };
    // He is left out only when he is paid for, has no times left and it isn't a rehearsal.
    // Changing one of the three brings him back.
    for (const Case& c :
         {Case{"he was only in a rehearsal", 0, 1, false, 1}, Case{"he has fought", 1, 0, false, 0},
          Case{"he has fought, but rehearses", 1, 0, true, 1}, Case{"he has time left", 1, 1, false, 1}}) {
        lent->CurrentSupportUnit = c.isPaid;
        lent->RemainingCount = c.timesLeft;
        battle->IsRehearsal = c.isRehearsal;
        auto edit = MakeShared<PartsPartyEditClanBattle>();
        edit->Init(0, false);
        EXPECT_EQ(c.members, edit->PartyUnitIdList(eSelectParty::PARTY_1).Count()) << c.what;
        // The owner is set along with the member: 7 when he is recalled, 0 when nobody is.
        EXPECT_EQ(c.members ? 7 : 0, battle->SupportOwnerId) << c.what;
    }
    ClanBattleTempData::DeleteInstance();
}

TEST_F(PartyEdit, TellsWhoHasFoughtAlreadyAndOnlyRehearses)
{
    auto battle = ClanBattleTempData::Init();
    // In a rehearsal a used unit may still take part, so 100101 stays in the party and only his
    // label tells that he has fought.
    battle->IsRehearsal = true;
    battle->ClanBattleUsedUnit = {100101};
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, {100101, 100201});
    // Opened by hand, because the opener would ask the server first. Init comes before Show, as it
    // does there.
    dialog = dialogs->Open(eDialogId::PARTY_EDIT_CLAN)->sceneObject->GetComponent<DialogCommonPartyEdit>();
    dialog->Init<PartsPartyEditClanBattle>([](PartsPartyEditClanBattle& edit) { edit.Init(0, false); });
    dialog->Show();
    world.Frames(2);
    // The comparison works both ways: 100101 has to carry the label, and the other icons must not.
    for (const auto& icon : dialog->PartyEditIns()->editPlate->sceneObject->GetComponentsInChildren<UnitIcon>())
        EXPECT_EQ(icon->UnitId() == 100101, icon->BottomSpriteType() == eUnitIconBottomLabel::PRODUCTION_USED);
    ClanBattleTempData::DeleteInstance();
}

TEST_F(PartyEdit, TakesASavedPartyWithoutWhoCantFight)
{
    auto tower = MakeShared<TowerTempData>();
    tower->MyUnitsDictionary.Set(100601, MakeShared<TowerUnit>());   // without HP
    // 100501 and 100601 fight in the second party and are left out. HP in the tower don't matter
    // in this mode.
    EXPECT_EQ((List<int>{100201, 100101, 100701}),
              Taken(ePartyEdit::TOWER_EX, {{eSelectParty::PARTY_2, {100501, 100601}}}, tower));
    // No other party holds anybody here, but 100601 has no HP left in the tower, so he alone is
    // missing.
    EXPECT_EQ((List<int>{100201, 100501, 100101, 100701}), Taken(ePartyEdit::TOWER, {}, tower));
    // Outside the tower his HP there don't count and no tower data is passed; only 100501, who is
    // in the second party, is missing.
    EXPECT_EQ((List<int>{100201, 100601, 100101, 100701}),
              Taken(ePartyEdit::ARENA, {{eSelectParty::PARTY_2, {100501}}}));
}
