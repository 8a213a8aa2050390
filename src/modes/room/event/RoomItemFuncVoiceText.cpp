/*
 * Lets a desk on the floor speak for the unit it belongs to. Create decides whether an item gets a
 * voice at all, the constructor picks the tap comments that suit the present time zone, and
 * SetCharaBalloonText shows and speaks one of them per call. The list is not renewed later, so it
 * keeps the time zone in which the object was made.
 */
#include "modes/room/event/RoomItemFuncVoiceText.h"

#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomSetup.h"
#include "data/master/room/MasterRoomUnitComments.h"
#include "engine/audio/SoundSource.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemBase.h"
#include "sound/SoundManager.h"

Shared<RoomItemFuncVoiceTextCareTaker> RoomItemFuncVoiceTextCareTaker::Create(RoomItemBase& roomItem)
{
    if (roomItem.ItemType() != RoomDefine::eItemType::Floor || roomItem.FuncType() != eRoomItemFunc::CareTakerDesk)
        return nullptr;
    RoomBalloonManager::Instance()->RegisterCommentBalloonByLoad();
    return MakeShared<RoomItemFuncVoiceTextCareTaker>(roomItem);
}

RoomItemFuncVoiceTextCareTaker::RoomItemFuncVoiceTextCareTaker(RoomItemBase& roomItem)
    : roomItem(roomItem), unitId(roomItem.WorkItemData()->MasterSetup->unitId),
      voiceSource(roomItem.sceneObject->AddComponent<SoundSource>())
{
    int hours = static_cast<int>(RoomUtil::CalcCharaVoiceTimeZone());
    auto comments = MasterDataManager::Instance()->masterRoomUnitComments->GetListWithUnitIdOrderByVoiceIdAsc(unitId);
    // A comment with time 0 suits every time zone, any other only its own.
    for (auto comment : comments)
        if (comment->trigger == static_cast<int>(eRoomCharaCommentTrigger::Tap) &&
            (comment->time == 0 || comment->time == hours))
            tapCommentList.Add(comment);
}

void RoomItemFuncVoiceTextCareTaker::SetCharaBalloonText()
{
    using enum eVoiceType;
    if (tapCommentList.IsEmpty())
        return;
    const Master::RoomUnitComments& comment = *tapCommentList[showCommentIndex];
    // Three comments are shown as 0, 1, 2, 0. The return for an empty list also keeps this from
    // dividing by zero.
    showCommentIndex = (showCommentIndex + 1) % tapCommentList.Count();
    RoomBalloonManager::Instance()->OpenSpeakingBalloon(unitId, TextUtil::ReplaceNewLine(comment.description),
                                                        &roomItem);
    // All sentences share one source, so the last one is cut off before the next begins.
    voiceSource->Stop();
    SoundManager::Instance()->PlayVoiceByOuterSource(voiceSource, unitId, comment.time != 0 ? ROOM_TIME : ROOM_TAP,
                                                     comment.voice_id);
}

void RoomItemFuncVoiceTextCareTaker::CloseCharaBalloonText()
{
    RoomBalloonManager::Instance()->CloseBalloon(unitId, true);
}
