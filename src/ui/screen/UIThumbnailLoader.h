// Shows the thumbnail of one room item or gift in a dialog, downloading it first where that is needed, and gives it
// back once the dialog has closed.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Routine.h"

class UITexture;
enum class eResourceId : int;

class UIThumbnailLoader final : public Object {
public:
    static constexpr Rect ITEM_THUMBNAIL_SIZE{-100, -45, 200, 120};

    // `isRectSetting`: gives the widget the place and size above, once there is a picture.
    void Setup(eResourceId thumbnailResourceId, Ref<UITexture> thumbTexture, int64_t itemId, int64_t itemLevel,
               bool isRectSetting, bool isThumbnaulUnload);
    void DownloadAndLoadAndDisplay();
    void DestroyAtClose();

private:
    Routine DownloadAndLoad();
    Routine Download();
    void Display(Ref<Object> picture);

    Ref<UITexture> thumbTexture;
    eResourceId thumbnailResourceId{};
    int64_t resourceIndex = -1;
    bool isRectSetting = true;
    bool isThumbnaulUnload = false;
    bool isNeedDownload = false;
    Routine downloadLoadRoutine;
};
