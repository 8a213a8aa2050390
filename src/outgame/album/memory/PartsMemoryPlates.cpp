/*
 * Shows groups of memories as one scrolling list whose rows are either a header or a line of
 * plates. Show flattens the groups into rows with a height each and hands the count and heights to
 * the scroll base. For an index the scroll then calls callbackContentSetData, which finds the row
 * and has a PartsMemoryPlateList fill itself one way or the other. Each filling switches the
 * unneeded parts off as well, so the same object can serve as a header now and as plates later.
 */
#include "outgame/album/memory/PartsMemoryPlates.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMemoryPlates, plateButton, thumbnailBaseSprite, thumbnail, lockObject)
FIELDS(PartsMemoryPlateList, headerObject, headerLabel, progressLabel, memoryPlates)

static constexpr struct {
    eResourceId thumbnail;
    int width, height;
    const char *frame, *unknown;   // "": the picture needs none
} LOOKS[] = {
    {eResourceId::ICON_ALBUM_THUMB_MOVIE, 150, 88, "thumb_bg_movie", "thumb_bg_movie_unknown"},
    {eResourceId::ICON_ALBUM_THUMB_STILL, 150, 88, "thumb_bg_still", "thumb_bg_still_unknown"},
    {eResourceId::COMIC_S, 140, 106, "", "thumb_bg_topics_unknown"},
};

void PartsMemoryPlates::SetupPlateData(const MemoryItemData& item, const MemoryTapped& onTapped)
{
    // The item type is the index, so LOOKS must keep the order of the types, and a new type needs
    // its entry there.
    const auto& look = LOOKS[static_cast<int>(item.ItemType)];
    // A comic that can be viewed has an empty name here and shows no frame at all, while a locked
    // one still gets its "unknown" sprite.
    std::string frame = item.IsViewing ? look.frame : look.unknown;
    lockObject->SetActive(!item.IsViewing);
    thumbnail->SetActive(item.IsViewing);
    if (item.IsViewing)
        ShowThumbnail(item);
    thumbnailBaseSprite->SetActive(!frame.empty());
    if (!frame.empty()) {
        thumbnailBaseSprite->SetSpriteName(frame);
        thumbnailBaseSprite->MakePixelPerfect();
    }
    plateButton->SetEnabled(item.IsViewing);
    // Both handlers are the same, so a locked plate reports its tap too and the receiver has to
    // look at IsViewing. The item is captured as a copy, as the list it came from may change
    // before the tap.
    plateButton->onClick = plateButton->onDisabledClick = {Bind(this, [onTapped, item] { onTapped(item); })};
}

void PartsMemoryPlates::ShowThumbnail(const MemoryItemData& item)
{
    const auto& look = LOOKS[static_cast<int>(item.ItemType)];
    // The first picture stands for the whole item, so its list of ids must not be empty.
    thumbnail->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(look.thumbnail, item.ThumbnailIdList[0]));
    thumbnail->SetSize(look.width, look.height);
}

void FillMemoryPlates(const List<Ref<PartsMemoryPlates>>& plates, const List<MemoryItemData>& items, int first,
                      const MemoryTapped& onTapped)
{
    for (int i = 0; i < plates.Count(); i++) {
        // With three plates, seven items and first = 6, plate 0 shows item 6 and the other two are
        // hidden.
        bool isUsed = first + i < items.Count();
        plates[i]->SetActive(isUsed);
        if (isUsed)
            plates[i]->SetupPlateData(items[first + i], onTapped);
    }
}

void PartsMemoryPlateList::ShowHeader(const MemoryGroup& group)
{
    headerObject->SetActive(true);
    headerLabel->SetText(group.Title);
    progressLabel->SetText(eTextId::PROGRESS_PARAM, group.ViewingCount(), group.Items.Count());
    // The empty list hides all plates, so the missing tap handler is never handed on.
    FillMemoryPlates(memoryPlates, {}, 0, nullptr);
}

void PartsMemoryPlateList::ShowPlates(const MemoryGroup& group, int first, const MemoryTapped& onTapped)
{
    headerObject->SetActive(false);
    FillMemoryPlates(memoryPlates, group.Items, first, onTapped);
}

void PartsMemoryPlateController::Show(const List<MemoryGroup>& newGroups, MemoryTapped onTapped, int targetGroupId)
{
    constexpr int TOP_HEADER_ITEM_HEIGHT = 32, LATER_HEADER_ITEM_HEIGHT = 48, NO_HEADER_ITEM_SIZE = 152;
    // Stored before the scroll is created, because filling its rows reads them.
    groups = newGroups;
    tapped = std::move(onTapped);
    rows.Clear();
    List<int> heights;
    int target = 0;
    for (int group = 0; group < groups.Count(); group++) {
        // Taken before the header is added, so the count is the header's own index. If no group
        // matches, target stays 0 and the list begins at the top.
        if (groups[group].StoryGroupId == targetGroupId)
            target = rows.Count();
        rows.Add({group});
        heights.Add(group == 0 ? TOP_HEADER_ITEM_HEIGHT : LATER_HEADER_ITEM_HEIGHT);
        // With four to a row, ten items give rows that begin at 0, 4 and 8. A group without items
        // has just its header. Each row gets one height, which keeps both lists equally long.
        for (int item = 0; item < groups[group].Items.Count(); item += MemoryLists::ONE_ROW_ITEM_NUM) {
            rows.Add({group, item});
            heights.Add(NO_HEADER_ITEM_SIZE);
        }
    }
    constexpr eResourceId PLATE = eResourceId::SCROLL_ITEM_PARTS_MEMORY_ITEM_PLATE;
    if (target == 0)
        CreateVariable(PLATE, rows.Count(), heights, true);
    else
        CreateIndexVariable(PLATE, rows.Count(), heights, target, eIndexPos::TOP);
}

void PartsMemoryPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMemoryPlateList>(contents, dataIndex, rows.Count(), [this](auto& plate, int index) {
        const Row& row = rows[index];
        // HEADER is -1, which no item index can be.
        if (row.firstItem == HEADER)
            plate.ShowHeader(groups[row.group]);
        else
            plate.ShowPlates(groups[row.group], row.firstItem, tapped);
    });
}
