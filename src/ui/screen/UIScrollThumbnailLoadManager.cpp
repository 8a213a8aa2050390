/*
 * Takes each picture of a list through the states NOTHING, DOWNLOADING, DOWNLOADED, LOADING and
 * LOADED, driven by UpdateProcess. FindNeeded marks what lies near the visible lines, Begin starts
 * requests for the nearest, FollowUp notices what has arrived, and Unload puts distant pictures
 * back to DOWNLOADED. MISSING is left only by a new Setup. A picture's place in the list of
 * thumbnails is its item's place in the scroll list.
 */
#include "ui/screen/UIScrollThumbnailLoadManager.h"

#include "engine/ui/scroll/UIScrollView.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"

// The gap between the two keeps a picture at the edge from being loaded and dropped again with
// every small movement.
static constexpr int LOADED_LINES = 3, KEPT_LINES = 5;   // on either side of the first visible one
static constexpr int AT_ONCE = 4, UNLOADS_UNTIL_SWEEP = 10;

// Pictures that aren't downloaded one by one count as there from the start.
bool UIScrollThumbnailLoadManager::IsThere(int64_t resourceIndex) const
{
    return !ResourceManager::IsThumbnailEachTimeDownload(thumbnailId, resourceIndex) ||
           ResourceManager::IsDownloaded(
               ResourceManager::GetBundleFilenameWithPreloadBundle(thumbnailId, resourceIndex));
}

void UIScrollThumbnailLoadManager::Setup(Ref<CustomUIScrollContent> shownList, eResourceId id,
                                         const List<int64_t>& resourceIndices)
{
    list = shownList;
    thumbnailId = id;
    thumbnails.Clear();
    for (int64_t index : resourceIndices)
        thumbnails.Add({index, IsThere(index) ? State::DOWNLOADED : State::NOTHING});
}

// Nothing moves behind another dialog.
void UIScrollThumbnailLoadManager::UpdateProcess()
{
    if (!list || DialogManager::Instance()->CountVisibleDialog() > 1)
        return;
    auto downloads = DownloadManager::Instance();
    FindNeeded();
    // Needs the order that FindNeeded has just made.
    Begin(State::NOTHING, State::DOWNLOADING, [this](ThumbnailData& thumbnail) { Download(thumbnail); });
    if (downloads->IsExistDownloadAssetBundle())
        downloads->ExecuteDownloadAssetBundle(nullptr, true, false);
    Begin(State::DOWNLOADED, State::LOADING, [this](ThumbnailData& thumbnail) { Load(thumbnail); });
    ResourceManager::Instance()->StartLoadIsRequested(nullptr);
    if (FollowUp())
        ShowAll();
    Unload();
}

void UIScrollThumbnailLoadManager::FindNeeded()
{
    float lineLength = static_cast<float>(list->ContentSize() + list->ContentOffset());
    // Rounded to the nearest line: a position of 430 with lines of 200 gives 2.
    int top = static_cast<int>(std::nearbyint(list->CurUIScrollView()->sceneObject->LocalPosition().y / lineLength));
    for (ThumbnailData& thumbnail : thumbnails)
        thumbnail.IsNeed = false;
    nearest.Clear();
    auto visit = [&](int line, bool isSoon) {
        for (int i = line * list->ColumnNum(); i < (line + 1) * list->ColumnNum(); i++)
            if (i >= 0 && i < thumbnails.Count()) {
                thumbnails[i].IsNeed = true;
                if (isSoon)
                    nearest.Add(i);
            }
    };
    for (int distance = 0; distance <= KEPT_LINES; distance++) {
        visit(top + distance, distance <= LOADED_LINES);
        if (distance > 0)
            visit(top - distance, distance <= LOADED_LINES);
    }
}

void UIScrollThumbnailLoadManager::Begin(State waiting, State running,
                                         const std::function<void(ThumbnailData&)>& request)
{
    int free = AT_ONCE;
    // Counts the whole list, as requests for lines that were scrolled away still run. Three of
    // them leave room for one more.
    for (const ThumbnailData& thumbnail : thumbnails)
        free -= thumbnail.State == running;
    for (int i : nearest)
        if (free > 0 && thumbnails[i].State == waiting) {
            // Set before the request, because Download may replace it with MISSING; the other way
            // round that would be overwritten.
            thumbnails[i].State = running;
            request(thumbnails[i]);
            free--;
        }
}

// What can't be had must not keep its place from the others.
void UIScrollThumbnailLoadManager::Download(ThumbnailData& thumbnail)
{
    auto downloads = DownloadManager::Instance();
    std::string file = ResourceManager::GetBundleFilenameWithPreloadBundle(thumbnailId, thumbnail.ResourceIndex);
    downloads->AddDownload(file);
    if (!downloads->AddedDownloadList.Contains(file))   // it is in no list
        thumbnail.State = State::MISSING;
}

void UIScrollThumbnailLoadManager::Load(const ThumbnailData& thumbnail)
{
    // Looks the picture up by its index, since Setup may have filled the list anew by the time the
    // answer comes. Success is left to FollowUp.
    auto giveUp = [this, index = thumbnail.ResourceIndex](Ref<Object> picture) {
        for (ThumbnailData& other : thumbnails)
            if (!picture && other.ResourceIndex == index)
                other.State = State::MISSING;
    };
    ResourceManager::Instance()->AddLoadResourceId(thumbnailId, thumbnail.ResourceIndex, Bind(list, giveUp), false,
                                                   false);
}

bool UIScrollThumbnailLoadManager::FollowUp()
{
    bool isAnyLoaded = false;
    auto resources = ResourceManager::Instance();
    bool isDownloading = DownloadManager::Instance()->IsDownloadExecuting;
    for (ThumbnailData& thumbnail : thumbnails) {
        // Looked at only once no download is running any more.
        if (thumbnail.State == State::DOWNLOADING && !isDownloading && IsThere(thumbnail.ResourceIndex))
            thumbnail.State = State::DOWNLOADED;
        if (thumbnail.State == State::LOADING && resources->Get(thumbnailId, thumbnail.ResourceIndex)) {
            thumbnail.State = State::LOADED;
            isAnyLoaded = true;
        }
    }
    return isAnyLoaded;
}

void UIScrollThumbnailLoadManager::Unload()
{
    auto resources = ResourceManager::Instance();
    bool isAnyUnloaded = false;
    // One that is still LOADING is not touched; it goes once FollowUp has made it LOADED. As the
    // file stays, coming back needs only a load.
    for (ThumbnailData& thumbnail : thumbnails)
        if (!thumbnail.IsNeed && thumbnail.State == State::LOADED) {
            thumbnail.State = State::DOWNLOADED;
            resources->UnloadResourceIdWithAttachedBundle(thumbnailId, thumbnail.ResourceIndex);
            isAnyUnloaded = true;
        }
    // Counts frames in which something was unloaded, not pictures; every tenth one starts a sweep.
    if (isAnyUnloaded && ++unloadTimes == UNLOADS_UNTIL_SWEEP) {
        unloadTimes = 0;
        resources->KickUnloadUnusedAssets();
    }
}

void UIScrollThumbnailLoadManager::ShowAll()
{
    for (const auto& [line, contents] : list->ContentDic())
        for (const auto& content : contents)
            if (auto plate = dynamic_cast<UIScrollThumbnailPlateBase*>(content.Get()); plate->ItemListIndex >= 0)
                plate->SetThumbnail();
}

void UIScrollThumbnailLoadManager::UnloadAll()
{
    // Without a list UpdateProcess does nothing until the next Setup.
    list = nullptr;
    thumbnails.Clear();
    ResourceManager::Instance()->UnloadResourceAllEqualResourceId(thumbnailId, true);
    ResourceManager::Instance()->KickUnloadUnusedAssets();
}
