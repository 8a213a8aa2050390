// Moves a character's eyes and mouth while a line of it is heard, and changes its face at set moments. Whoever uses
// this starts the voice himself, at the same time.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "ui/figure/StoryLipSyncData.h"

class LipSyncOthersData;
class SkeletonController;
class SkeletonPlayer;
class UiSkeletonController;
enum class eSkeletonCharacterAnimeId : int;
enum class eSkeletonSkinId : int;

class LipSyncPlayer final : public Object {
public:
    // For the lines with these names, as far as the data has them. The owner lends its routines: they end with it.
    template <class Skeleton>
    void SetLipSyncData(Ref<Component> owner, int figureUnitId, Ref<Skeleton> skeleton,
                        const List<std::string>& lipSyncTargetList, Ref<LipSyncOthersData> data,
                        Action<> finishCallback = nullptr)
    {
        SetFigure(owner, figureUnitId, skeleton);
        lipSyncFinishAction = std::move(finishCallback);
        SetLines(lipSyncTargetList, data);
    }

    // The callback comes when the mouth has come to rest, never for a line that is missing.
    template <class Skeleton>
    void PlayLipSync(Ref<Component> owner, int figureUnitId, Ref<Skeleton> skeleton, const std::string& voiceId,
                     Ref<LipSyncOthersData> data, Action<> finishCallback = nullptr)
    {
        SetLipSyncData(owner, figureUnitId, skeleton, {voiceId}, data, std::move(finishCallback));
        PlayLipSync(voiceId);
    }
    void PlayLipSync(const std::string& targetLipsyncName);   // from the line's beginning

    void StopLipsync();           // and shuts the mouth
    void StopActiveCoroutine();   // and leaves it as it is
    bool isPlayingLipSync() const { return mouth.IsRunning(); }

private:
    struct FaceSyncRecord {
        float Wait;   // after the change before
        eSkeletonSkinId Skin;
    };

    void SetFigure(Ref<Component> owner, int figureUnitId, Ref<SkeletonController> skeleton);
    void SetFigure(Ref<Component> owner, int figureUnitId, Ref<UiSkeletonController> skeleton);
    void SetLines(const List<std::string>& names, Ref<LipSyncOthersData> data);
    SkeletonPlayer* Figure() const;   // null once it is gone
    void SetPose(eSkeletonCharacterAnimeId eyes, eSkeletonCharacterAnimeId mouth) const;
    Routine MoveMouth(StoryLipSyncData line);
    Routine ChangeFaces(List<FaceSyncRecord> faces);

    Ref<Component> ownerComponent;
    Ref<SkeletonController> skeletonController;
    Ref<UiSkeletonController> uiSkeletonController;   // one of the two
    int unitId = 0;
    Dictionary<std::string, StoryLipSyncData> lipSyncDataDic;
    Dictionary<std::string, List<FaceSyncRecord>> faceSyncDic;
    Action<> lipSyncFinishAction;
    Routine mouth, face;
};
