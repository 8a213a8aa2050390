// Plays a motion asset where it is placed in the scene:
//
//     banner                                   whoever moves the presentation moves this object
//         MOT_root
//             .VxRoot asset=battle_start       content/motions/battle_start.motion
//
// It builds the asset's objects below itself as soon as it wakes, and fits them to the screen. From then on the manager
// moves it once a frame.
#pragma once

#include "engine/scene/Component.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxMotion.h"
#include "motion/runtime/VxRootParameter.h"

#include <unordered_map>

class VxAsset;
class VxMeshParameterGroup;
class VxObjectBase;

class VxRoot final : public Component {
public:
    VxRoot();
    ~VxRoot() override;

    void SetAsset(Ref<VxAsset> value) { asset = value; }   // before it wakes

    const Shared<VxRootParameter>& Parameter() const { return parameter; }
    VxMeshParameterGroup& MeshParameterGroup() const { return *meshParameterGroup; }
    Ref<VxMotion> RootMotion() const { return rootMotion; }   // null when the asset has none
    SceneObject* TopObject() const { return sceneObject->Parent().Get(); }

    // Every part of it, in the order in which they were built
    const std::vector<std::unique_ptr<VxBase>>& DataList() const { return dataList; }
    VxBase* DataOf(const SceneObject* object) const;   // null: none
    template <class T>
    Ref<T> DataOf(const SceneObject* object) const
    {
        return dynamic_cast<T*>(DataOf(object));
    }

    // Parts by the names of their objects, anywhere below one of them. A path such as "OBJ_board/PLN_stamp" is sought
    // step by step, and a name need only be contained unless `isFullMatch`.
    template <class T>
    List<Ref<T>> Find(const SceneObject& from) const
    {
        List<Ref<T>> found;
        VxCommon::EachObject(from, [&](const SceneObject& object) { found.AddIfNonNull(DataOf<T>(&object)); });
        return found;
    }
    template <class T>
    Ref<T> Find(SceneObject& from, const std::string& path, bool isFullMatch = false) const
    {
        return DataOf<T>(VxCommon::FindGameObject(from, path, isFullMatch));
    }
    template <class T>
    Ref<T> FindComponent(SceneObject& from, const std::string& path, bool isFullMatch = false) const
    {
        SceneObject* found = VxCommon::FindGameObject(from, path, isFullMatch);
        return found ? found->GetComponent<T>() : nullptr;
    }
    template <class T>
    Ref<T> FindUI(SceneObject& from, const std::string& path, bool isFullMatch = false) const   // a widget that works
    {
        Ref<T> widget = FindComponent<T>(from, path, isFullMatch);
        return widget && widget->Exist() ? widget : nullptr;
    }

    bool Visible() const { return visible; }
    bool VisibleInHierarchy() const { return visibleInHierarchy; }
    void SetVisible(bool value);   // at once
    void UpdateRoot();             // once a frame

    // Its time. A negative time or delta stands for the real one.
    float DeltaTime() const { return deltaTime; }   // what its motions take at their next update
    float SyncTime() const { return syncTime; }     // the clock of loops that stay in step
    void SetCustomDeltaTime(bool enable, float delta);
    void SetCustomSyncTime(bool enable, float time);
    bool UseCustomDeltaTime() const { return useCustomDeltaTime; }
    float CustomDeltaTime() const { return customDeltaTime; }
    bool UseCustomSyncTime() const { return useCustomSyncTime; }
    float CustomSyncTime() const { return customSyncTime; }

    // Moves only once in `interval` + 1 frames. Roots with the same interval take turns.
    void SetUpdateInterval(int interval);
    void ResetUpdateInterval();
    int UpdateInterval() const { return updateInterval; }
    int UpdateGroup() const { return updateGroup; }

    // What all its parts start from
    int DefaultSortOffset() const { return defaultSortOffset; }
    void SetDefaultSortOffset(int value);
    bool DrawTextLater() const { return drawTextLater; }
    void SetDrawTextLater(bool value);
    int DefaultStencilRefOffset() const { return defaultStencilRefOffset; }
    void SetDefaultStencilRefOffset(int value);
    float DefaultColliderThickness() const { return defaultColliderThickness; }
    void SetDefaultColliderThickness(float value);
    float DefaultDepthOffset() const { return defaultDepthOffset; }
    void SetDefaultDepthOffset(float z);
    void SetDefaultScaleOffset(float scale);

    // Counters from which parts take their places while they are built
    int SortOrderInterval() const { return sortOrderInterval; }
    int SortOrderCount() const { return sortOrderCount; }
    void CountUpSortOrder(int step) { sortOrderCount += step; }
    int SortOrderCountForDrawTextLater() const { return sortOrderCountForDrawTextLater; }
    void CountUpSortOrderForDrawTextLater() { sortOrderCountForDrawTextLater++; }
    int StencilRefCount() const { return stencilRefCount; }
    void CountUpStencilRef();

    // The corners of the screen that the asset was made for, and of the one that there is, as seen from the root
    Vector2 ScreenRightWorldPosition() const { return screenRightWorldPosition; }   // upper right
    Vector2 ScreenLeftWorldPosition() const { return -screenRightWorldPosition; }   // lower left
    Vector2 CurrentScreenRightWorldPosition() const { return currentScreenRightWorldPosition; }
    Vector2 CurrentScreenLeftWorldPosition() const { return currentScreenLeftWorldPosition; }
    float ScreenScale() const { return screenScale; }                  // units of the world for one of the asset
    float CurrentScreenScale() const { return currentScreenScale; }    // the same, fitted to the screen

    // For its parts, while they are built
    bool IsInitializing() const { return initializeFlag; }
    VxObjectBase* CreateObject(const VxObjectParameterBase& object, VxMotion& motion);
    void FinalizeLater(VxObjectBase& object) { finalizeTargetDataList.push_back(&object); }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void OnDestroy() override;

    void CreateHierarchy();
    VxMotion* CreateMotion(const std::string& id, SceneObject& object, VxObject* parentObject);
    template <class T>
    T* Add(std::unique_ptr<T> part);
    void CalculateScreenPosition();
    void FixData();
    void UpdateEnd();

    Ref<VxAsset> asset;   // set by the template
    Shared<VxRootParameter> parameter;
    std::unique_ptr<VxMeshParameterGroup> meshParameterGroup;
    std::vector<std::unique_ptr<VxBase>> dataList;
    std::unordered_map<const SceneObject*, VxBase*> dataTable;
    std::vector<VxObjectBase*> finalizeTargetDataList;
    VxMotion* rootMotion = nullptr;

    bool visible = false, visibleInHierarchy = false;
    bool initializeFlag = false;   // until the first update has run: everything counts as visible

    int sortOrderInterval = 1;     // texts with shadows or outlines take several places
    int sortOrderCount = 0;
    int sortOrderCountForDrawTextLater = 5;
    int stencilRefCount = -1;

    int defaultSortOffset = 0, defaultStencilRefOffset = 0;
    float defaultColliderThickness = 1, defaultDepthOffset = 0;
    bool drawTextLater = false;

    Vector2 screenRightWorldPosition, currentScreenRightWorldPosition, currentScreenLeftWorldPosition;
    float screenScale = 0, currentScreenScale = 0;

    float deltaTime = 0, syncTime = 0;
    bool useCustomSyncTime = false, useCustomDeltaTime = false;
    float customSyncTime = 0, customDeltaTime = 0;
    int updateInterval = 0, updateGroup = 0;
    int currentUpdateState = 0;    // its motions move in this frame when it is 0
};
