/*
 * Chooses the download categories from the tutorial flag, then has them compared with the files on
 * the device. Of only refers to one of the fixed lists and copies nothing.
 */
#include "outgame/title/FirstDownload.h"

#include "player/SaveDataManager.h"
#include "resource/AssetBundleEditorTag.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"

using namespace AssetBundleEditorTag;

FirstDownload FirstDownload::Of(int tutorialFlag)
{
    if (tutorialFlag == 0 || tutorialFlag == 1)
        return {ARRAY_DOWNLOAD_CATEGORY_TUTORIAL0, true, true};
    if (tutorialFlag >= 2 && tutorialFlag <= 7)
        return {ARRAY_DOWNLOAD_CATEGORY_TUTORIAL1, true, false};
    // Only 20, 30, 40, 50 and 60 match; 8 to 19, 25 or 70 fall through to the common files.
    if (tutorialFlag >= 20 && tutorialFlag <= 60 && tutorialFlag % 10 == 0)
        return {ARRAY_DOWNLOAD_CATEGORY_TUTORIAL2, true, false};
    return {ARRAY_DOWNLOAD_CATEGORY_COMMON, false, false};   // it is over
}

void FirstDownload::Check() const
{
    bool hasVoices = SaveDataManager::Instance()->DownloadVoiceAsset() == SaveDataManager::eVoiceAssetDownload::ON;
    DownloadManager::Instance()->CheckAssetDiffList(categories, DownloadUtil::GetOwnCharaCmnVoiceList(hasVoices));
}
