// What somebody in the room says, and what the player reads of his bond.
#include "core/text/TextUtil.h"
#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/room/MasterRoomEmotionIcon.h"
#include "data/master/room/MasterRoomUnitComments.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/audio/SoundSource.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/data/RoomRules.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "rules/OwnUnits.h"
#include "rules/UnitGrowth.h"
#include "sound/SoundManager.h"
#include "ui/util/ExtensionMethods.h"

using Trigger = eRoomCharaCommentTrigger;

// What fits his bond and the hour. Anything goes without a bond that was already there in the beginning.
void RoomCharacter::CommentData::ShuffleReset(const Shared<UserChara>& charaParam)
{
    if (allCommentList.IsEmpty())
        return;
    showCommentIndex = 0;
    useCommentList.Clear();
    // With bond 3 in time zone 2, a comment for step 3 is in if its time is 0 or 2; one for step 4
    // or for time 1 is out. Time 0 fits any hour.
    int bond = charaParam ? charaParam->LoveLevel : 1, hours = static_cast<int>(RoomUtil::CalcCharaVoiceTimeZone());
    for (Comment comment : allCommentList)
        if (comment->beloved_step <= bond && (comment->time == 0 || comment->time == hours))
            useCommentList.Add(comment);
    Shuffle(useCommentList);
}

// Goes through the shuffled list, so nothing is repeated before the round is over. Null when
// nothing fits.
RoomCharacter::CommentData::Comment RoomCharacter::CommentData::FetchComment(const Shared<UserChara>& charaParam)
{
    if (useCommentList.IsEmpty())
        return nullptr;
    Comment comment = useCommentList[showCommentIndex++];
    // With three comments the third call brings the index to 3 and starts a new round; only then
    // are bond and hour looked at again. The comment was taken out before, as the reset clears the
    // list.
    if (showCommentIndex == useCommentList.Count())
        ShuffleReset(charaParam);
    return comment;
}

// Searches all comments, whatever the bond and the hour, and doesn't disturb the round.
RoomCharacter::CommentData::Comment RoomCharacter::CommentData::FetchComment(int voiceId) const
{
    for (Comment comment : allCommentList)
        if (comment->voice_id == voiceId)
            return comment;
    return nullptr;
}

void RoomCharacter::makeUnitCommnetData()
{
    auto master = MasterDataManager::Instance();
    charaParam = UnitUtility::SearchCharaParamByUnitId(unitId);
    // Everything is emptied first, because a closer bond calls this again and the comments would
    // otherwise be listed twice.
    autoCommentData = tapCommentData = itemCommentData = {};
    emotionAutoIconList.Clear();
    emotionTapIconList.Clear();
    for (auto comment : master->masterRoomUnitComments->GetListWithUnitIdOrderByVoiceIdAsc(unitId))
        switch (static_cast<Trigger>(comment->trigger)) {
        case Trigger::Auto: autoCommentData.allCommentList.Add(comment); break;
        case Trigger::Tap: tapCommentData.allCommentList.Add(comment); break;
        case Trigger::Item: itemCommentData.allCommentList.Add(comment); break;
        default: break;
        }
    // The item comments aren't shuffled: they are fetched by voice, which needs no round.
    autoCommentData.ShuffleReset(charaParam);
    tapCommentData.ShuffleReset(charaParam);
    for (auto icon : master->masterRoomEmotionIcon->dictionary()) {
        if (icon->enable_auto)
            emotionAutoIconList.Add(icon->id);
        if (icon->enable_tap)
            emotionTapIconList.Add(icon->id);
    }
}

// Words aren't mirrored with him.
void RoomCharacter::OpenSpeakingBalloon(Trigger trigger)
{
    sceneObject->SetLocalScale(RoomDefine::SCAL_FORWARD_X);
    // Whatever isn't Tap takes the auto comments, Item included.
    openSpeakingBalloon((trigger == Trigger::Tap ? tapCommentData : autoCommentData).FetchComment(charaParam));
}

static eVoiceType VoiceOf(const Master::RoomUnitComments& comment)
{
    using enum eVoiceType;
    // The hour goes before the trigger: a tap comment with a time is ROOM_TIME, not ROOM_TAP.
    if (comment.time != 0)
        return ROOM_TIME;
    auto trigger = static_cast<Trigger>(comment.trigger);
    return trigger == Trigger::Tap ? ROOM_TAP : trigger == Trigger::Item ? ROOM_ITEM : ROOM_AUTO;
}

void RoomCharacter::openSpeakingBalloon(CommentData::Comment targetComment)
{
    // Null is a normal case, from an empty round or a motion without words; what is being said
    // then goes on.
    if (!targetComment || TutorialUtility::IsRoomTutorialExec())
        return;
    // There is one source for his voice, so the old words are cut off before the new ones start.
    voiceSource->Stop();
    RoomBalloonManager::Instance()->OpenSpeakingBalloon(TextUtil::ReplaceNewLine(targetComment->description), this);
    SoundManager::Instance()->PlayVoiceByOuterSource(voiceSource, unitId, VoiceOf(*targetComment),
                                                     targetComment->voice_id);
}

void RoomCharacter::OpenEmotionIcon(Trigger trigger)
{
    const List<int>& icons = trigger == Trigger::Tap ? emotionTapIconList : emotionAutoIconList;
    // The draw leaves out its upper bound and needs at least one icon.
    if (!icons.IsEmpty())
        RoomBalloonManager::Instance()->OpenEmotionIconBalloon(icons[Random::Global().Int(0, icons.Count())], this,
                                                               PartsRoomBalloon::eEmotionBalloonType::Default);
}

void RoomCharacter::CloseBalloon(bool isFadeClose)
{
    RoomBalloonManager::Instance()->CloseBalloon(unitId, isFadeClose);
}

bool RoomCharacter::IsPlayingVoice() const { return SoundManager::IsPlayVocieByOuterSource(voiceSource); }

RoomCharacter::LikeParam RoomCharacter::searchLikeParam() const
{
    // The bond is counted over all levels, the balloon shows the part within this one. With 120 in
    // all, a level that starts at 100 and a next_exp of 50, that is 20 of 50. At the highest rank
    // both numbers are 20, so it looks full.
    const UnitExpTable& level = *(*MasterDataManager::Instance()->masterLoveChara)[charaParam->LoveLevel];
    bool isRankMax = UnitUtility::IsLoveRankMax(unitId, charaParam->CharaLove);
    int currentLike = charaParam->CharaLove - level.total_exp;
    return {currentLike, isRankMax ? currentLike : level.next_exp, charaParam->LoveLevel, isRankMax};
}

void RoomCharacter::OpenLikeBalloon()
{
    CloseBalloon(true);
    if (!MasterDataManager::Instance()->masterUnitData->Get(unitId))
        return;   // the mascot
    // Speaking is ended and a requested voice withdrawn, so that no words take the place of this
    // balloon.
    if (State() == eState::Voice)
        VoiceCancelToWaitAI();
    SetAiEventRequestCancel(eAIEvent::Voice);
    sceneObject->SetLocalScale(RoomDefine::SCAL_FORWARD_X);
    LikeParam like = searchLikeParam();
    RoomBalloonManager::Instance()->OpenLikeBallon(like.currentLike, like.maxLike, like.likeRank, like.isRankMax, this);
    // The player now sees the new rank, so the rise is settled and the next one is measured from
    // here.
    IsLikeRankUp = false;
    likeRank = like.likeRank;
}

// With a closer bond he has more to say.
bool RoomCharacter::UpdateLikeParam()
{
    LikeParam like = searchLikeParam();
    RoomBalloonManager::Instance()->SetLikeParam(unitId, like.currentLike, like.maxLike, like.likeRank, like.isRankMax);
    // likeRank is not raised here but in OpenLikeBalloon. After a rise from 4 to 5 the result
    // therefore stays true until the balloon has been opened.
    if (likeRank < like.likeRank) {
        IsLikeRankUp = true;
        makeUnitCommnetData();
    }
    return IsLikeRankUp;
}
