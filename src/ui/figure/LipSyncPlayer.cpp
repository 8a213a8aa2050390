/*
 * Turns the times of lines into two routines that run side by side on the owner: one for eyes and
 * mouth, one for faces. SetFigure and SetLines prepare them, and PlayLipSync starts them by the
 * line's name. Only the mouth's routine reports the end, so faces set later than that still
 * follow.
 */
#include "ui/figure/LipSyncPlayer.h"

#include "skeleton/UiSkeletonController.h"
#include "ui/figure/LipSyncOthersData.h"

using Anime = eSkeletonCharacterAnimeId;

// Clears the other kind of figure too: Figure() asks for this kind first, so one left over would
// hide a new figure among widgets.
void LipSyncPlayer::SetFigure(Ref<Component> owner, int figureUnitId, Ref<SkeletonController> skeleton)
{
    ownerComponent = owner;
    unitId = figureUnitId;
    skeletonController = skeleton;
    uiSkeletonController = nullptr;
}

void LipSyncPlayer::SetFigure(Ref<Component> owner, int figureUnitId, Ref<UiSkeletonController> skeleton)
{
    ownerComponent = owner;
    unitId = figureUnitId;
    skeletonController = nullptr;
    uiSkeletonController = skeleton;
}

SkeletonPlayer* LipSyncPlayer::Figure() const
{
    if (skeletonController)
        return skeletonController.Get();
    return uiSkeletonController.Get();
}

void LipSyncPlayer::SetLines(const List<std::string>& names, Ref<LipSyncOthersData> data)
{
    lipSyncDataDic.Clear();
    faceSyncDic.Clear();
    for (const std::string& name : names) {
        const auto* record = data ? data->GetRecord(name) : nullptr;
        if (!record)
            continue;
        // A name without a record gets no entry, and PlayLipSync then finds nothing to start.
        lipSyncDataDic.Set(name, {StoryLipSyncData::FromTimes(record->time), record->is_enable});

        // Sorts a copy, so the data keeps its order. Moments become waits: faces at 0.5 and 1.2
        // seconds wait 0.5 and then 0.7.
        auto faces = record->face;
        faces.Sort([](const auto& a, const auto& b) { return a.Time < b.Time; });
        List<FaceSyncRecord> waits;
        float before = 0;
        for (const auto& [time, skin] : faces) {
            waits.Add({time - before, SkeletonDefine::GetSkinId(skin)});
            before = time;
        }
        faceSyncDic.Set(name, waits);
    }
}

void LipSyncPlayer::PlayLipSync(const std::string& targetLipsyncName)
{
    // Comes before the checks, so asking for a line that is missing still ends the one that runs.
    StopActiveCoroutine();
    const StoryLipSyncData* line = lipSyncDataDic.TryGet(targetLipsyncName);
    if (!line || !Figure() || !ownerComponent)
        return;
    // The routine takes the line by value, so SetLines may clear the dictionary while it runs.
    mouth = MoveMouth(*line);
    ownerComponent->StartRoutine(mouth);
    face = ChangeFaces(faceSyncDic[targetLipsyncName]);
    ownerComponent->StartRoutine(face);
}

void LipSyncPlayer::SetPose(Anime eyes, Anime mouthAnime) const
{
    SkeletonPlayer* figure = Figure();
    if (!figure)
        return;
    figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, SkeletonDefine::GetAnimeName(eyes, unitId, -1), false);
    figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, SkeletonDefine::GetAnimeName(mouthAnime, unitId, -1),
                      true);
}

Routine LipSyncPlayer::MoveMouth(StoryLipSyncData line)
{
    for (int i = 0; i < line.LipsyncDataDetail.Count(); i++) {
        const StoryLipSyncDataDetail& stretch = line.LipsyncDataDetail[i];
        if (stretch.State == StoryLipSyncDataDetail::eLipsyncState::TALK)
            SetPose(Anime::STORY_EYE_OPEN, Anime::STORY_MOUTH_TALK);
        else
            SetPose(Anime::STORY_EYE_IDLE, Anime::STORY_MOUTH_CLOSE);
        co_await Seconds(stretch.PlayTime);
    }
    if (SkeletonPlayer* figure = Figure())
        figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK,
                          SkeletonDefine::GetAnimeName(Anime::STORY_EYE_BLINK, unitId, -1), false);
    // Asks for the figure anew in each frame, since it may go during the wait. The loop then ends
    // and the callback still comes.
    while (Figure() && Figure()->IsPlayAnime())
        co_await NextFrame();
    SetPose(Anime::STORY_EYE_IDLE, Anime::STORY_MOUTH_IDLE);
    // Let go before the callback, so that a callback which starts another line doesn't stop the
    // routine it is called from.
    mouth = nullptr;
    lipSyncFinishAction();
}

Routine LipSyncPlayer::ChangeFaces(List<FaceSyncRecord> faces)
{
    for (int i = 0; i < faces.Count(); i++) {
        if (faces[i].Wait > 0)
            co_await Seconds(faces[i].Wait);
        if (skeletonController)
            skeletonController->ChangeSkin(SkeletonDefine::GetSkinName(faces[i].Skin));
        else if (uiSkeletonController)
            uiSkeletonController->ChangeSkin(faces[i].Skin);
    }
}

void LipSyncPlayer::StopLipsync()
{
    // The finish callback doesn't come here, as it stands at the end of the routine that is
    // stopped.
    SetPose(Anime::STORY_EYE_IDLE, Anime::STORY_MOUTH_IDLE);
    StopActiveCoroutine();
}

void LipSyncPlayer::StopActiveCoroutine()
{
    if (!ownerComponent)
        return;
    ownerComponent->StopRoutine(mouth);
    ownerComponent->StopRoutine(face);
}
