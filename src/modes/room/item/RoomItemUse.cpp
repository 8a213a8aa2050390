// Furniture while somebody uses it: he moves its figures, so that both stay in step.
#include "modes/room/RoomMeshController.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/event/RoomItemFuncVoiceText.h"
#include "modes/room/item/RoomItemBase.h"
#include "skeleton/SkeletonController.h"
#include "skeleton/SkeletonDefine.h"

// The first of these motions that it has
static void PlayFirst(Ref<SkeletonController> skeleton, const List<std::string>& names)
{
    // The order of the names is their priority. If the figure has none of them, it is left as it
    // was, with its sync setting untouched.
    for (const std::string& name : names)
        if (skeleton->IsAnimation(name)) {
            // From here on SyncUpdate moves the figure on with the user's time, until
            // StopAnimation switches this off.
            skeleton->SetUseSyncUpdate(true);
            skeleton->StopAnime(0);
            skeleton->PlayAnime(name, false);
            return;
        }
}

// The base keeps the item's own side, while the front follows showDirType, which may differ from
// it. A flat picture has no motion and is passed over.
void RoomItemBase::PlayUse(const List<std::string>& names, DirTypes showDirType)
{
    ChangeState(eState::Animation);
    if (itemObject.IsBase())
        if (auto skeleton = itemObject.BaseObject->GetSkeletonAnimation(DirType()))
            PlayFirst(skeleton, names);
    if (!itemObject.IsFront() || !itemObject.FrontObject->IsSkeleton())
        return;
    // Comes before the figure is fetched, so that the one which gets the motion is also the one on
    // show.
    itemObject.FrontObject->SetActive(showDirType);
    auto skeleton = itemObject.FrontObject->GetSkeletonAnimation(showDirType);
    // A single figure serves both sides and is mirrored by its scale when the wanted side is not
    // the item's own. With a drawing for each side, SetActive has already chosen and no mirroring
    // is needed.
    if (!itemObject.FrontObject->IsReverse())
        skeleton->sceneObject->SetLocalScale(showDirType == DirType() ? RoomDefine::SCAL_FORWARD_X
                                                                      : RoomDefine::SCAL_REVERSE_X);
    PlayFirst(skeleton, names);
}

void RoomItemBase::PlayAnimation(eRoomPersonality personality, int aiNo, eRoomAnimeTiming timing, DirTypes showDirType)
{
    bool isRandom = setupData->animeData.randomAnimeCount != 0;
    auto name = [&](eRoomPersonality nature, int index) {
        return SkeletonDefine::GetRoomItemAnimeName(setupData->animeId, static_cast<int>(nature), index,
                                                    static_cast<int>(timing), static_cast<int>(eRoomAnimeDir::N),
                                                    isRandom);
    };
    // From the most special to the most general: for number 3 it tries this personality with 3,
    // then DEF with 3, then DEF with 0. The timing is the same in all of them.
    PlayUse({name(personality, aiNo), name(eRoomPersonality::DEF, aiNo), name(eRoomPersonality::DEF, 0)}, showDirType);
}

// Falls back in the same order as PlayAnimation, but builds its names from syncAnimeId. The
// pattern index is kept in each try, so a motion of another pattern is never chosen.
void RoomItemBase::PlaySyncAnimation(eRoomPersonality personality, int aiNo, int patternIndex, eRoomAnimeTiming timing,
                                     DirTypes showDirType)
{
    bool isRandom = setupData->animeData.randomAnimeCount != 0;
    auto name = [&](eRoomPersonality nature, int index) {
        return SkeletonDefine::GetRoomSyncItemAnimeName(setupData->syncAnimeId, static_cast<int>(nature), patternIndex,
                                                        index, static_cast<int>(timing), isRandom);
    };
    PlayUse({name(personality, aiNo), name(eRoomPersonality::DEF, aiNo), name(eRoomPersonality::DEF, 0)}, showDirType);
}

void RoomItemBase::EachSkeleton(const std::function<void(SkeletonController&)>& action) const
{
    // Either part may be missing or be a flat picture without a skeleton; such a part is skipped.
    for (const auto* part : {&itemObject.BaseObject, &itemObject.FrontObject})
        if (auto skeleton = *part ? (*part)->GetSkeletonAnimation(DirType()) : nullptr)
            action(*skeleton);
}

void RoomItemBase::SyncUpdate(float deltaTime)
{
    // Both figures get the same time step, so base and front cannot drift apart.
    EachSkeleton([deltaTime](SkeletonController& skeleton) { skeleton.SyncUpdate(deltaTime); });
}

void RoomItemBase::StopAnimation()
{
    // Sync is switched off before the idle motion starts, because nobody will drive the figures
    // any more and they have to run by themselves.
    EachSkeleton([](SkeletonController& skeleton) { skeleton.SetUseSyncUpdate(false); });
    itemObject.StopNonTargetAnime(RoomDefine::ITEM_WAIT_ANIME_NAME_BASIC);
    PlayWaitAnimeAndSkin();
    // The depth is worked out again from the item's cells, and the drawn side goes back to the
    // item's own, since PlayUse may have turned the front.
    SetDepth(RoomUtil::FloorItemPosToDepth(Pos(), width, height));
    SetDrawParts(DirType());
}

void RoomItemBase::SetCharaBalloonText()
{
    if (funcVoiceText)
        funcVoiceText->SetCharaBalloonText();
}

void RoomItemBase::CloseCharaBalloonText()
{
    if (funcVoiceText)
        funcVoiceText->CloseCharaBalloonText();
}

void RoomItemBase::CharaForceWaitAI(bool balloonReset)
{
    // The list is emptied before the loop, so a call that comes back to this item finds no users
    // and cannot change the list being walked. Empty references are skipped.
    for (Ref<RoomCharacter> chara : std::exchange(useCharaList, {}))
        if (chara)
            RoomCharacterManager::Instance()->ForceWaitAI(*chara, balloonReset);
}

void RoomItemBase::SetAnimeFlag(int animePosNo, bool isTaken)
{
    if (animePosNo < animeFlag.Count())   // its places may have changed meanwhile
        animeFlag[animePosNo] = isTaken;
}
bool RoomItemBase::IsAnimeFlag(int animePosNo) const
{
    // A place beyond the list counts as taken, so nobody is sent there: with two places, number 2
    // gives true. The number must not be negative.
    return animePosNo >= animeFlag.Count() || animeFlag[animePosNo];
}
