// The small figure behind the screens that show one unit. It plays short motions and returns to its idle one.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class UITexture;
class UnitSkeletonController;
enum class eSkeletonCharacterAnimeId : int;

class PartsUnitSkeleton final : public Component, private ManagerReferences {
public:
    void Init();

    // Prepared ahead: it stays hidden until Resume.
    void StartLoadCreate(int unitId, int rarity, Action<int> initCall, Vector2 scale);
    // In place of the one that is there; it comes in once the screen runs smoothly.
    void LoadCreateImmidiate(int unitId, int rarity, bool destroyAnime, Action<int> unloadCall, Action<int> initCall,
                             Vector2 scale);
    void DestroyUnitSkeleton(bool destroyAnimation, Action<int> unload = nullptr);
    void Destroy();         // with what lies in front of it
    void CreateBgFront();   // the part of the background that hides its feet

    void Play(eSkeletonCharacterAnimeId anime);   // nothing while another motion runs
    Routine ForcePlay(eSkeletonCharacterAnimeId anime);
    void Idle(const std::string& idleName);   // unless it plays that one
    void EntryIdle(const std::string& idleName);
    void Resume();
    bool isPlayAnime() const;

    Ref<UnitSkeletonController> UnitSkeleton() const { return unitSkeleton; }
    int CurrentUnitId() const { return unitSkeleton ? currentUnitId : 0; }   // 0: nobody is there
    void SetUnitSkeleton(Ref<UnitSkeletonController> skeleton) { unitSkeleton = skeleton; }
    Ref<SceneObject> SkeletonPosition() const { return skeletonPosition; }

    void Fields(FieldList& list) override;

private:
    void Prepare(Vector2 scale);
    void Land();

    Ref<SceneObject> skeletonPosition;
    Ref<UITexture> bgTextureFront;
    Ref<UnitSkeletonController> unitSkeleton;
    int currentUnitId = 0;
};
