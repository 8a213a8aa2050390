// One who lives in the room: a unit of the floor's party, or the mascot. He knows his cell, his figure and what he may
// say; what he does at the moment is his state.
#pragma once

#include "modes/room/character/RoomRoute.h"
#include "modes/room/item/RoomObjectBase.h"
#include "data/UserRecords.h"

#include <optional>

class EffectObject;
class RoomEffect;
class RoomItemBase;
class RoomItemSyncAnimeData;
class SoundSource;
namespace Master {
struct RoomUnitComments;
}

class RoomCharacter final : public RoomObjectBase {
public:
    RoomCharacter();

    static constexpr const char *BONE_COLLIDER_NAME = "Collider", *BONE_BODY_NAME = "body", *BONE_DEPTH_NAME = "depth",
                                *BONE_TRAIL_NAME = "trail";

    void Create(Ref<RoomSkeletonController> skeleton, int unitId, int unitSkinNo, eRoomPersonality personality);

    int UnitId() const { return unitId; }
    int UnitSkinNo() const { return unitSkinNo; }
    eRoomPersonality Personality() const { return personality; }
    // The nature by which his own motions are named
    eRoomPersonality AnimePersonality() const
    {
        return personality == eRoomPersonality::VUDIRE ? eRoomPersonality::VUDIRE : eRoomPersonality::DEF;
    }
    bool IsFrontDepth() const { return isFrontDepth; }   // floats before and above all: the mascot
    Ref<RoomSkeletonController> Skeleton() const { return skeleton; }
    RoomRoute& Route() { return roomRoute; }
    RoomCharacterMove& Move() { return *move; }

    // Where he is: `Pos` is the cell that he keeps, also on his way to the next one.
    RoomPos Pos;
    void SetPosFloor(RoomPos pos);
    void SetPosMoveFloor(RoomPos pos);   // in the player's hand: his depth stays
    void UpdateDepth();
    void UpdateDepthIgnoreFront();
    void SetDepthDirect(int depth);
    int BaseDepth() const { return baseDepth; }
    int NowDepth() const { return skeleton->Depth(); }
    void SetCollider(bool enable);   // whether he can be touched
    bool IsTouched(Vector2 place) const;   // in the world

    // What he does when nobody wants anything of him
    void RunAction();                   // chooses something
    void SetAI(eState state);
    void ChangeWalk();
    void ChangeItem(bool isNowPosAnimation);   // goes to use something; also on his own cell

    // What others want of him: he turns to it as soon as he can.
    void SetAIEvent(eAIEvent event);
    void SetAiEventRequestCancel(eAIEvent aiEvent);
    bool RunAIEvent();                  // true: he has turned to something else
    bool CheckEscapeItem();             // something was put where he stands
    bool IsNowEvent() const;
    bool IsNowEvent(eAIEvent event) const { return EventType() == event; }
    bool IsEntryEvent() const;          // an event may take him now

    // Out of everything
    void LeaveEvents();                // what he does with others ends
    bool CheckEnableContinueEvent();   // true: it did, as something was put where he stands
    void ForceWaitAI(bool closeBalloon);
    void VoiceCancelToWaitAI();
    void ChangeWaitAIWithInitEvent();

    void ChangeWait() { ChangeState(eState::Wait); }
    void ChangeWaitAI() { ChangeState(eState::WaitAI); }
    void ChangeWaitAINow() { ChangeStateNow(eState::WaitAI); }
    void ChangeEscapeWalk() { ChangeState(eState::EscapeWalk); }
    void ChangeAppearNow() { ChangeStateNow(eState::Appear); }
    void ChangeDisapperNow() { ChangeStateNow(eState::Disapper); }
    void ChangeTutorial() { ChangeState(eState::Tutorial); }
    void ChangeStateCharaTouch() { ChangeStateNow(eState::Touch); }
    void ChangeVoice();

    // In the player's hand
    bool ChangeMove();      // false: he can't be taken now
    void ChangeMoveEnd();
    void ChangePanicMove() { ChangeStateNow(eState::CharaPanicMove); }

    // Items, gifts, chats and synchronised play: these hand their states what they need (RoomCharacterEvents.cpp).
    void ChangeItemAnime(int itemIndex, int itemAnimePosNo, RoomPos targetPos, bool itemAnimeReverse);
    void ChangeItemMove(int itemIndex, int itemAnimePosNo, RoomPos targetPos, bool itemAnimeReverse);
    void ChangeGiveStartPresent() { ChangeState(eState::CharaGivePresentStartWait); }
    void ChangeToGivePresentState(RoomDefine::eGivePresentType givePresentType);
    void ChangeToGiveEndPresentState() { ChangeState(eState::CharaGivePresentEndWait); }
    void ChangeGathering(eState state, RoomPos targetPos, eRoomCharaMove targetDir);
    void ChangeSyncItemAnimePlay(Ref<const RoomItemSyncAnimeData> syncAnimeData, int role, int itemIndex,
                                 RoomPos targetPos, Action<eRoomAnimeTiming> callbackAnimeTiming);

    // What he says, and how fond he is of the player (RoomCharacterTalk.cpp)
    void makeUnitCommnetData();
    void OpenSpeakingBalloon(eRoomCharaCommentTrigger trigger);
    void OpenEmotionIcon(eRoomCharaCommentTrigger trigger);
    void CloseBalloon(bool isFadeClose);
    void OpenLikeBalloon();
    bool UpdateLikeParam();   // after a gift: whether the bond has risen since the balloon was opened
    bool IsPlayingVoice() const;

    // The item that he uses
    Ref<RoomItemBase> UseItem() const;
    bool IsUseItem() const { return useItemIndex != -1; }
    void SetUseItemIndex(int index) { useItemIndex = index; }
    void InitUseItemIndex() { useItemIndex = -1; }
    void PlayItemAnime(const std::string& animeName, eRoomAnimeTiming animeTiming, RoomDefine::DirType itemDir,
                       int itemVoiceId);
    void ClearItemEffect();
    void PlayItemSe(const std::string& cueSheetName, int cueSheetNameHash, const std::string& cueName);
    void StopItemSe();

    // What the mascot leaves behind her as she moves
    void PlayTrailEffect();
    void StopTrailEffect();
    void CleanupTrailEffect();   // it ends by itself, where it is

    // His figure
    template <class... Args>
    void PlayAnime(Args... args) { skeleton->PlayAnime(args...); }
    template <class... Args>
    void PlayAnimeNoOverlap(Args... args) { skeleton->PlayAnimeNoOverlap(args...); }
    template <class... Args>
    void EntryAnime(Args... args) { skeleton->EntryAnime(args...); }
    void PlayAnimeNoOverlapPersonality(eSkeletonCharacterAnimeId animeId, eRoomAnimeTiming timing, bool playLoop)
    {
        skeleton->PlayAnimeNoOverlapPersonality(animeId, personality, timing, playLoop);
    }
    void PlayCharaCommonAnimeWithDir(eSkeletonCharacterAnimeId animeId, eRoomPersonality personal,
                                     eRoomCharaMove moveType, bool loop, bool execMotionMix)
    {
        RoomUtil::PlayCharaCommonAnimeWithDir(*skeleton, animeId, personal, moveType, loop, execMotionMix);
    }
    void EntryCharaCommonAnimeWithDir(eSkeletonCharacterAnimeId animeId, eRoomPersonality personal,
                                      eRoomCharaMove moveType, bool loop, bool execMotionMix)
    {
        RoomUtil::EntryCharaCommonAnimeWithDir(*skeleton, animeId, personal, moveType, loop, execMotionMix);
    }
    void PlayIdol();   // stands there, and goes on if he does already
    void StopAnime(int trackIndex) { skeleton->StopAnime(trackIndex); }
    bool IsAnime() const { return skeleton->IsPlayAnime(); }   // one that ends
    std::string PlayAnimeName() const { return skeleton->AnimeName(); }
    bool IsPlayAnime(const std::string& name) const { return skeleton->AnimeName() == name; }
    bool IsAnimation(const std::string& name) const { return skeleton->IsAnimation(name); }
    void SyncSkeletonUpdate(float time) { skeleton->SyncUpdate(time); }
    void SetUseSkeletonSyncUpdate(bool on) { skeleton->SetUseSyncUpdate(on); }
    SkeletonControllerBoneUpdate AddBoneUpdate(Ref<SceneObject> transform, const std::string& boneName)
    {
        return skeleton->AddBoneUpdate(transform, boneName);
    }
    void RemoveBoneUpdate(const SkeletonControllerBoneUpdate& follower) { skeleton->RemoveBoneUpdate(follower); }
    void LoadSkeletonItemAnimationImmediately(int itemId) { skeleton->LoadItemAnimationImmediately(itemId); }
    void LoadSkeletonSyncAnimationImmediately(int id) { skeleton->LoadSyncAnimationImmediately(id); }
    void RemoveSkeletonItemAnimationImmediately() { skeleton->RemoveItemAnimationImmediately(); }
    void UnloadSkeletonResource() { skeleton->UnloadResource(); }
    void SetColor(Color color) override { skeleton->SetCurColor(color); }

    bool IsLikeRankUp = false;   // since the balloon that shows the bond was last opened

private:
    // What he says at one occasion: each comment once, in a new order every time
    struct CommentData {
        using Comment = Ref<const Master::RoomUnitComments>;

        void ShuffleReset(const Shared<UserChara>& charaParam);
        Comment FetchComment(const Shared<UserChara>& charaParam);
        Comment FetchComment(int voiceId) const;

        List<Comment> allCommentList, useCommentList;
        int showCommentIndex = 0;
    };
    struct LikeParam {
        int currentLike, maxLike, likeRank;
        bool isRankMax;
    };

    template <class State>
    void Entry(eState key) { EntryState(key, std::make_unique<State>(*this)); }
    void EntryStateExec() override;
    void Update() override;
    void EntryEventStates();
    template <class State>
    State& StateOf(eState key)
    {
        return dynamic_cast<State&>(*GetState(key));
    }
    void initSkeleton();
    void createBoxCollider();
    void setDepth(int depth);
    void StartTrail();
    void openSpeakingBalloon(CommentData::Comment targetComment);
    LikeParam searchLikeParam() const;
    void execItemEffectPlay(const SkeletonAnimation::Event& event);

    int unitId = -1, unitSkinNo = -1;
    int baseDepth = 0;
    eRoomPersonality personality = eRoomPersonality::DEF;
    bool isFrontDepth = false;
    Ref<RoomSkeletonController> skeleton;
    RoomRoute roomRoute;
    std::optional<RoomCharacterMove> move;
    Ref<SceneObject> boxCollider;   // follows his body; off while he can't be touched

    Shared<UserChara> charaParam;   // null when the player hasn't got him
    CommentData autoCommentData, tapCommentData, itemCommentData;
    List<int> emotionAutoIconList, emotionTapIconList;
    int likeRank = 0;

    int useItemIndex = -1;
    List<Ref<RoomEffect>> refItemEffect;
    RoomDefine::DirType itemAnimeDir = RoomDefine::DirType::Left;
    Ref<SoundSource> itemSeSource, voiceSource;

    Ref<EffectObject> trailEffect;
    std::optional<SkeletonControllerBoneUpdate> boneUpdateTrailEffect;
};
