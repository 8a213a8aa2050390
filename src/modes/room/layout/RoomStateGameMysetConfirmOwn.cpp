/*
 * Shows a saved layout in the room and takes it over into the player's data only after he
 * confirms. Init finds the slot through TriedOn, stops if the storage is too small, and otherwise
 * downloads what is needed before it exchanges the displayed items. Confirming runs Keep, which
 * changes the data and then returns to the room; cancelling returns without changing it and opens
 * the list again. Both ways meet in ReturnToRoom, which rebuilds the display from the player's
 * data. The slot and mysetCurrent are held from Init until After, and the callbacks between depend
 * on them.
 */
#include "modes/room/layout/RoomStateGameMysetConfirmOwn.h"

#include "core/text/TextId.h"
#include "core/util/Random.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/layout/RoomMysetCurrentData.h"
#include "modes/room/layout/RoomMysetDialogs.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/setting/LocalPushManager.h"

RoomStateGameMysetConfirmOwn::RoomStateGameMysetConfirmOwn(RoomController& owner)
    : RoomStateGameBase(owner), ownController(owner)
{
}

// It is defined here because the header only declares RoomMysetCurrentData, and the unique_ptr
// needs the whole type to delete it.
RoomStateGameMysetConfirmOwn::~RoomStateGameMysetConfirmOwn() = default;

void RoomStateGameMysetConfirmOwn::Init()
{
    auto all = RoomAllDataManager::Instance();
    // TriedOn must name an existing place with a layout before this state is entered, as both are
    // used without a check.
    slot = all->MysetUIData->MysetParamDict[all->MysetUIData->TriedOn];
    mysetCurrent = std::make_unique<RoomMysetCurrentData>(*all, *slot->MysetElement.mysetLayout);
    // A count equal to the maximum still fits: with room for 100 things, 100 pass and 101 bring up
    // the message. The list isn't closed in that case, and the return keeps downloads and display
    // from starting.
    if (mysetCurrent->CountStored() > all->StoreHouseItemMax()) {
        Dialogs::OpenRoomMysetReceiptOver(mysetCurrent->CountStored(), all->StoreHouseItemMax());
        controller.ChangeStateUsually();
        return;
    }
    dialogMgr->CloseOne();   // the list
    AddDownloads();
    // The items are exchanged only in this callback, since their pictures have to be on the device
    // first. Until then the room shows the player's own layout.
    downloadMgr->ExecuteDownloadAssetBundle(Bind(&controller, [this] {
        execApplyMysetToItemMgr();
        RoomItemButtonManager::Instance()->OpenRoomMysetButton(slot->ShownName(),
                                                               mysetCurrent->GetMysetErrorStatusText());
    }));
}

void RoomStateGameMysetConfirmOwn::After()
{
    slot = nullptr;
    mysetCurrent = nullptr;
}

void RoomStateGameMysetConfirmOwn::AddDownloads() const
{
    auto resources = RoomResourceManager::Instance();
    for (const auto& [serialId, item] : mysetCurrent->ItemSetDataDic)
        resources->AddDownloadItemAsset(item->ItemID, item->Level);
    // The three themes aren't among the placed items, so they are added separately.
    for (const auto& theme : {mysetCurrent->FloorTheme, mysetCurrent->WallTheme, mysetCurrent->BgTheme})
        resources->AddDownloadItemAsset(theme->ItemID, theme->Level);
    // A background may need more than its own item asset, so it reports each further resource and
    // the callback adds that to the same download.
    RoomItemThemeBackground::CollectNeedResourceForChange(
        *mysetCurrent->BgTheme->MasterItem, [this](const ResourceIdAndIndex& need) {
            downloadMgr->AddDownloadWithPreloadBundle(need.ResourceId, need.ResourceIndex);
        });
}

// Changes only what is seen. Characters are hidden and events switched off first, because the
// furniture around them is being replaced; ReturnToRoom undoes both. Unloading comes last, when
// the former items no longer hold their resources.
void RoomStateGameMysetConfirmOwn::execApplyMysetToItemMgr() const
{
    auto items = RoomItemManager::Instance();
    RoomCharacterManager::Instance()->ToggleRender(false);
    RoomEventManager::Instance()->SetEnable(false);
    items->CreateItems(mysetCurrent->ItemSetDataDic);
    items->ChangeSpriteBg(mysetCurrent->BgTheme->MasterItem);
    items->ChangeSpriteFloor(mysetCurrent->FloorTheme->MasterItem);
    items->ChangeSpriteWall(mysetCurrent->WallTheme->MasterItem);
    RoomResourceManager::Instance()->UnloadUnusedRoomItemResource();
}

void RoomStateGameMysetConfirmOwn::OnClickItemBtnSet()
{
    Dialogs::OpenRoomMysetSetConfirm(*slot, *mysetCurrent, Bind(&controller, [this] { Keep(); }),
                                     Bind(&controller, [this] { CallbackMysetConfirmCancel(); }));
}

void RoomStateGameMysetConfirmOwn::OnClickItemBtnCancel()
{
    // The button and the back key may act only when the item buttons can be closed. The cancel
    // answer of the dialog goes to CallbackMysetConfirmCancel directly, without this test.
    if (RoomItemButtonManager::Instance()->canCloseRoomItemButton())
        CallbackMysetConfirmCancel();
}

void RoomStateGameMysetConfirmOwn::CallbackMysetConfirmCancel()
{
    // The room is restored before the list opens, so the player chooses again in front of his own
    // layout.
    ReturnToRoom();
    Dialogs::OpenRoomMysetList();
}

// The mascot comes to something that was placed for her, and leaves when nothing is.
static void CallMascot()
{
    List<Ref<RoomItemBase>> hers;
    // This looks through the items as they are now displayed, so they must already have been
    // created from the new data.
    RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) {
        if (auto effect = item.WorkItemData()->MasterEffect1; effect && effect->vudire)
            hers.Add(&item);
    });
    auto people = RoomCharacterManager::Instance();
    if (hers.IsEmpty())
        people->DisappearVudire();
    else
        people->AppearVudire(hers[Random::Global().Int(0, hers.Count())]->GetAppearVudirePos());
}

// What the server refuses goes along with the next update.
void RoomStateGameMysetConfirmOwn::Keep()
{
    // The layout is sent at once only if a thing with an effect was stored or newly placed.
    // Otherwise the change waits, marked through SetUpdateApiEnable.
    if (execApplyMysetToDataMgr())
        ownController.SendLayout();
    // The name is read before ReturnToRoom, because that leaves the state and After drops the
    // slot.
    Dialogs::OpenRoomMysetResult(eTextId::ROOM_MYSET_SET, eTextId::ROOM_MYSET_EXEC, slot->ShownName());
    ReturnToRoom();
    CallMascot();
}

// The player's own layout is shown again, whatever it has become. Everybody still stands where he was.
void RoomStateGameMysetConfirmOwn::ReturnToRoom()
{
    auto people = RoomCharacterManager::Instance();
    // After Keep the data already holds the new layout, after a cancel still the old one, so the
    // same call serves both.
    RoomItemManager::Instance()->Create();
    RoomResourceManager::Instance()->UnloadUnusedRoomItemResource();
    RoomEventManager::Instance()->SetEnable(true);
    // The trial hid the characters. In view mode they stay hidden even now.
    people->ToggleRender(!RoomUIManager::Instance()->IsViewMode());
    people->ForEachAllAsc([](RoomCharacter& chara) { RoomMapDataManager::Instance()->WaitOff(chara.Pos); });
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    controller.ChangeStateUsually();
}

bool RoomStateGameMysetConfirmOwn::execApplyMysetToDataMgr() const
{
    auto current = RoomCurrentDataManager::Instance();
    bool hasEffect = false;
    // Things that leave the room are stored before the others are placed.
    for (const Shared<RoomItemSetData>& item : mysetCurrent->ReceiptList) {
        current->SetUpdateApiEnable(item->MasterItem->ItemType());
        current->ReceiptItem(item->SerialID, item->ItemID, item->Level);
        hasEffect |= bool(item->MasterEffect1);
    }
    for (const auto& [serialId, item] : mysetCurrent->ItemSetDataDic) {
        current->SetUpdateApiEnable(item->MasterItem->ItemType());
        // This must be asked before SetupItem, which makes the item a placed one. A thing with an
        // effect that merely moves counts as not new and doesn't hurry the sending, while the same
        // thing taken out of the warehouse does.
        bool isNew = !current->ItemSetDataDic().ContainsKey(serialId);
        if (isNew)
            current->SetupItem(serialId, item->ItemID, item->Level, item->Pos, item->DirType, item->LevelUpEndTime);
        else
            current->AddSetUpData(serialId, item->ItemID, item->Level, item->Pos, item->DirType, item->LevelUpEndTime);
        hasEffect |= isNew && item->MasterEffect1;
    }
    UseThemes();
    LocalPushManager::Instance()->RequestRoomLocalNotification();
    return hasEffect;
}

void RoomStateGameMysetConfirmOwn::UseThemes() const
{
    auto current = RoomCurrentDataManager::Instance();
    auto all = RoomAllDataManager::Instance();
    const RoomItemWarehouseData &floor = *mysetCurrent->FloorTheme, &wall = *mysetCurrent->WallTheme,
                                &background = *mysetCurrent->BgTheme;
    // The comparison has to come before the three calls below, which replace the values it reads.
    // One difference is enough, and all three themes are reported under FloorTheme: a new
    // wallpaper alone marks that type as well.
    if (current->FloorTheme()->ItemID != floor.ItemID || current->WallTheme()->ItemID != wall.ItemID ||
        all->BgData->ItemID != background.ItemID)
        current->SetUpdateApiEnable(RoomDefine::eItemType::FloorTheme);
    current->AddFloorThemeData(floor.SerialID, floor.ItemID, floor.Level);
    current->AddWallThemeData(wall.SerialID, wall.ItemID, wall.Level);
    all->AddBGData(background.SerialID, background.ItemID, background.Level);
}
