// The list of memories: under the name of each chapter, character or guild its pictures, movies and comics.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/album/memory/MemoryItems.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

using MemoryTapped = Action<MemoryItemData>;

// One of them, or the lock in its place. A locked one tells of taps, too.
class PartsMemoryPlates final : public Component {
public:
    void SetupPlateData(const MemoryItemData& item, const MemoryTapped& onTapped);
    void Fields(FieldList& list) override;

private:
    void ShowThumbnail(const MemoryItemData& item);

    Ref<CustomUIButton> plateButton;
    Ref<UISprite> thumbnailBaseSprite;   // the frame, or what stands there while it is locked
    Ref<UITexture> thumbnail;
    Ref<SceneObject> lockObject;
};

// The first ones of the row; the others' places stay empty.
void FillMemoryPlates(const List<Ref<PartsMemoryPlates>>& plates, const List<MemoryItemData>& items, int first,
                      const MemoryTapped& onTapped);

class PartsMemoryPlateList final : public CustomUIScrollContentObject {
public:
    void ShowHeader(const MemoryGroup& group);
    void ShowPlates(const MemoryGroup& group, int first, const MemoryTapped& onTapped);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> headerObject;
    Ref<CustomUILabel> headerLabel, progressLabel;
    List<Ref<PartsMemoryPlates>> memoryPlates;
};

class PartsMemoryPlateController final : public CustomUIScrollContentController {
public:
    void Show(const List<MemoryGroup>& groups, MemoryTapped onTapped, int targetGroupId = 0);   // begins with that one

private:
    static constexpr int HEADER = -1;
    struct Row {
        int group = 0;
        int firstItem = HEADER;
    };

    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<MemoryGroup> groups;
    List<Row> rows;
    MemoryTapped tapped;
};
