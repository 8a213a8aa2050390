/*
 * Opens the editor for who lives on which floor and brings the room back to life afterwards.
 * Before the editor opens, the characters' AI and the touch layers are dealt with. MoveIn then
 * returns the room to its usual state and rebuilds the figures once their download is done.
 */
#include "modes/room/character/RoomUnitEdit.h"

#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "outgame/party/PartyDialogs.h"
#include "ui/download/DownloadManager.h"
#include "ui/widget/TouchManager.h"

// They come and go as soon as the figures of the new ones are there.
static void MoveIn()
{
    Ref<RoomControllerBaseSingleton> controller = RoomControllerBaseSingleton::Instance();
    controller->ChangeStateUsually();
    RoomResourceManager::Instance()->AddDownloadSkeletonUnit();
    DownloadManager::Instance()->ExecuteDownloadAssetBundle([] {
        // The download may outlast the room, so the manager is asked for again here and may be
        // gone.
        if (auto people = RoomCharacterManager::Instance())
            people->ReCreateForExecPartyEdit();
    });
}

void Dialogs::OpenRoomUnitEdit()
{
    auto all = RoomAllDataManager::Instance();
    Ref<RoomControllerBaseSingleton> controller = RoomControllerBaseSingleton::Instance();
    RoomCharacterManager::Instance()->ForceWaitAIAllChara(false);
    TouchManager::Instance()->SetLayerMask(TouchManager::eLayer::None);
    // The second callback only restores the usual state, without any download or rebuilding.
    OpenPartyEditRoom(all->FloorMax, all->FloorID, Bind(controller, &MoveIn),
                      Bind(controller, [controller] { controller->ChangeStateUsually(); }),
                      Bind(controller, [] { TouchManager::Instance()->SetLayerMask(RoomTouchManager::INTERFACE); }));
}
