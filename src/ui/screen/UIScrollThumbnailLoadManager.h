// The pictures of a long list of furniture. Each is a download of its own, so only those near the visible lines are
// fetched and kept, the nearest first, and four at a time. The plates show what has come:
//
//     thumbnails.Setup(curUIScrollContent, eResourceId::ROOM_ITEM_THUMBNAIL, indices);
//     void Update() override { thumbnails.UpdateProcess(); }
#pragma once

#include "ui/widget/CustomUIScrollContent.h"
#include "ui/widget/CustomUIScrollContentObject.h"

enum class eResourceId : int;

class UIScrollThumbnailPlateBase : public CustomUIScrollContentObject {
public:
    virtual void SetThumbnail() = 0;   // shows it if it is there

    int ItemListIndex = -1;   // -1: it shows nothing
};

class UIScrollThumbnailLoadManager {
public:
    void Setup(Ref<CustomUIScrollContent> list, eResourceId thumbnailId, const List<int64_t>& resourceIndices);
    void UpdateProcess();   // every frame
    void UnloadAll();       // once the list is closed

private:
    enum class eUIThumbnailLoadState { NOTHING, DOWNLOADING, DOWNLOADED, LOADING, LOADED, MISSING };
    struct ThumbnailData {
        int64_t ResourceIndex;
        eUIThumbnailLoadState State;
        bool IsNeed = false;
    };
    using State = eUIThumbnailLoadState;

    void FindNeeded();
    void Begin(State waiting, State running, const std::function<void(ThumbnailData&)>& request);
    void Download(ThumbnailData& thumbnail);
    void Load(const ThumbnailData& thumbnail);
    bool FollowUp();   // whether more can be shown
    void Unload();
    void ShowAll();
    bool IsThere(int64_t resourceIndex) const;

    Ref<CustomUIScrollContent> list;
    eResourceId thumbnailId{};
    List<ThumbnailData> thumbnails;
    List<int> nearest;   // of what is needed soon, the nearest first
    int unloadTimes = 0;
};
