/*
 * Keeps a pool of balloons and hands them to owners known by a unit id. Each way of opening one
 * goes through Lend, which picks a free place in the list, hangs that balloon beneath the owner
 * and notes the place in useBalloonDic; the caller then fills and activates it. The dictionary
 * holds places, not balloons, so the list must not be reordered or shortened on its own. A place
 * is noted only as long as its owner has the balloon: Forget or ForceCloseAll removes it, or a
 * later close would hit the next borrower.
 */
#include "modes/room/balloon/RoomBalloonManager.h"

#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/item/RoomItemBase.h"
#include "resource/ResourceId.h"
#include "ui/screen/LayerDefine.h"

static constexpr int DEPTH_STEP = 2;
static constexpr float EMOTION_SECONDS = 1;

void RoomBalloonManager::Init()
{
    // A place is empty when its balloon was destroyed together with its owner.
    for (Ref<PartsRoomBalloon> balloon : commentBalloonList)
        if (balloon)
            balloon->sceneObject->Destroy();
    commentBalloonList.Clear();
    useBalloonDic.Clear();
}

// A new balloon starts inactive, which is what Lend takes for free.
static Ref<PartsRoomBalloon> MakeBalloon()
{
    auto balloon = ResourceManager::Instance()->InstantiateAndGetComponent<PartsRoomBalloon>(
        eResourceId::ROOM_BALLOON, RoomResourceManager::Instance()->BalloonMgrObj());
    balloon->sceneObject->SetLocalPosition(RoomBalloonManager::DEFAULT_SPEAKING_POS);
    balloon->SetAllBalloonActive(false);
    return balloon;
}

void RoomBalloonManager::RegisterCommentBalloonByLoad() { commentBalloonList.Add(MakeBalloon()); }

// Those that went with their owner are made anew. On a mirrored owner the words stay readable.
RoomBalloonManager::OpenPlayBack RoomBalloonManager::Lend(int unitId, Ref<SceneObject> parent)
{
    // The search stops at the first balloon that is neither shown nor closing, or at an empty
    // place. With 0 shown, 1 fading and 2 idle it gives 2; if there were only 0 and 1, a third
    // balloon is added, and 2 is its place.
    int free = 0;
    while (free < commentBalloonList.Count() && commentBalloonList[free] &&
           (commentBalloonList[free]->AllBalloonActive() || commentBalloonList[free]->IsExecClose()))
        free++;
    if (free == commentBalloonList.Count())
        RegisterCommentBalloonByLoad();
    else if (!commentBalloonList[free]) {
        commentBalloonList[free] = MakeBalloon();
        // The owner that went may still have this place on its list. Were it left there, closing
        // that owner's balloons would close the new one.
        for (auto& [owner, held] : useBalloonDic)
            held.Remove(free);
    }

    Ref<PartsRoomBalloon> balloon = commentBalloonList[free];
    balloon->sceneObject->SetParent(parent, false);
    balloon->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_ROOM_PEOPLE);
    balloon->sceneObject->SetLocalPosition(DEFAULT_SPEAKING_POS);
    // A mirrored parent gets a mirrored child, and the two cancel out. This holds for owners that
    // LateUpdate doesn't follow.
    balloon->sceneObject->SetLocalScale({parent->LossyScale().x < 0 ? -1.0f : 1.0f, 1, 1});
    if (!useBalloonDic.ContainsKey(unitId))
        useBalloonDic.Add(unitId, {});
    // An owner may have several balloons at once, so the place is added to those it already has.
    useBalloonDic[unitId].Add(free);
    return {balloon, free};
}

// Has to run before the balloon is active, or it would count itself as shown. Balloons opened on
// top of one another get 0, 2, 4 and so on; once none is shown, the count starts again at 0, so it
// doesn't grow for ever.
void RoomBalloonManager::ShowSpeaking(Ref<PartsRoomBalloon> balloon)
{
    bool isAnyShown = false;
    for (Ref<PartsRoomBalloon> other : commentBalloonList)
        isAnyShown |= other && other->AllBalloonActive();
    depth = isAnyShown ? depth + DEPTH_STEP : 0;
    balloon->SetSpeakingDepth(depth);
    balloon->SetAllBalloonActive(true);
}

void RoomBalloonManager::OpenSpeakingBalloon(const std::string& text, Ref<RoomCharacter> character)
{
    Ref<PartsRoomBalloon> balloon = Lend(character->UnitId(), character->sceneObject).Balloon;
    balloon->ShowSpeakingText(text, character);
    ShowSpeaking(balloon);
}

void RoomBalloonManager::OpenSpeakingBalloon(int unitId, const std::string& text, Ref<RoomItemBase> roomItem)
{
    const auto& base = roomItem->ItemObject().BaseObject;
    Ref<SkeletonController> figure = base ? base->GetSkeletonAnimation(roomItem->DirType()) : nullptr;
    const Bone* bone = figure ? figure->GetSkeleton().FindBone(PartsRoomBalloon::BALLOON_NODE_NAME) : nullptr;
    // Without a figure, or a "balloon" bone in it, the words stand at the default place above the
    // item.
    if (!bone)
        return OpenSpeakingBalloon(unitId, text, roomItem->sceneObject);
    Ref<PartsRoomBalloon> balloon = Lend(unitId, figure->sceneObject).Balloon;
    // Lend has just set the default place, so the bone's place must come after it. It is read
    // once: with no character given, the balloon doesn't follow the bone later.
    balloon->sceneObject->SetLocalPosition({bone->worldX, bone->worldY, 0});
    balloon->ShowSpeakingText(text, nullptr);
    ShowSpeaking(balloon);
}

void RoomBalloonManager::OpenSpeakingBalloon(int unitId, const std::string& text, Ref<SceneObject> parent)
{
    Ref<PartsRoomBalloon> balloon = Lend(unitId, parent).Balloon;
    balloon->ShowSpeakingText(text, nullptr);
    ShowSpeaking(balloon);
}

// Whatever closes by itself may outlive the room's managers.
static auto ForgetWhenClosed(Ref<PartsRoomBalloon> balloon, int unitId, int listIdx)
{
    return Bind(balloon, [unitId, listIdx] {
        if (auto balloons = RoomBalloonManager::Instance())
            balloons->Forget(unitId, listIdx);
    });
}

void RoomBalloonManager::OpenEmotionIconBalloon(int emotionId, Ref<RoomCharacter> character,
                                                eEmotionBalloonType balloonType)
{
    OpenPlayBack lent = Lend(character->UnitId(), character->sceneObject);
    lent.Balloon->ShowEmotionIcon(emotionId, character, balloonType);
    ShowSpeaking(lent.Balloon);
    // The balloon counts as closing from this moment, so Lend passes it over during its second on
    // show and the fade that follows.
    lent.Balloon->Close(EMOTION_SECONDS, true, ForgetWhenClosed(lent.Balloon, character->UnitId(), lent.ListIdx));
}

void RoomBalloonManager::OpenLikeBallon(int currentLike, int maxLike, int likeRank, bool isLoveRankMax,
                                        Ref<RoomCharacter> character)
{
    Ref<PartsRoomBalloon> balloon = Lend(character->UnitId(), character->sceneObject).Balloon;
    balloon->ShowLikeBalloon(currentLike, maxLike, likeRank, isLoveRankMax, character);
    // LateUpdate keeps this up to date later on; setting it here gives the balloon its right order
    // from the start.
    balloon->SetLikeDepth(character->BaseDepth());
    balloon->SetAllBalloonActive(true);
}

void RoomBalloonManager::SetLikeParam(int unitId, int currentLike, int maxLike, int likeRank, bool isLoveRankMax)
{
    // Only the first place the owner holds is updated. Nothing happens if it holds none or the
    // balloon there is gone.
    if (auto held = useBalloonDic.TryGet(unitId); held && !held->IsEmpty())
        if (Ref<PartsRoomBalloon> balloon = commentBalloonList[(*held)[0]])
            balloon->SetLikeParameter(currentLike, maxLike, likeRank, isLoveRankMax);
}

void RoomBalloonManager::Forget(int unitId, int listIdx)
{
    if (auto held = useBalloonDic.TryGet(unitId))
        held->Remove(listIdx);
}

void RoomBalloonManager::CloseBalloon(int unitId, bool isFadeClose)
{
    // A close without a fade calls Forget before it returns, which takes places off the owner's
    // own list, so the loop goes over a copy. Where the balloon is gone, nothing would call back,
    // and the place is dropped directly.
    List<int> held = useBalloonDic.Get(unitId, {});   // it shrinks meanwhile
    for (int listIdx : held)
        if (Ref<PartsRoomBalloon> balloon = commentBalloonList[listIdx])
            balloon->Close(0, isFadeClose, ForgetWhenClosed(balloon, unitId, listIdx));
        else
            Forget(unitId, listIdx);
}

void RoomBalloonManager::ForceCloseAll()
{
    for (Ref<PartsRoomBalloon> balloon : commentBalloonList)
        if (balloon)
            balloon->Close(0, false);
    // These closes carry no callback, and fades that were cut short lose theirs, so all claims are
    // dropped here together.
    useBalloonDic.Clear();
}
