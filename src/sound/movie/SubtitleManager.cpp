/*
 * Sets a label to the subtitle for the movie's time. Initialize loads the records, then UpdateTime
 * is called with rising times; idx moves only forward, so going back needs Reset.
 */
#include "sound/movie/SubtitleManager.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(SubtitleData::SubtitleRecord, startTime, endTime, text)
FIELDS(SubtitleData, recordList)
FIELDS(SubtitleManager, subTitleLabel)

void SubtitleManager::Initialize(int64_t movieId)
{
    Initialize(
        ResourceManager::Instance()->LoadResourceImmediately<SubtitleData>(eResourceId::SUBTITLE, movieId, false));
}

void SubtitleManager::Initialize(Ref<SubtitleData> newData)
{
    Reset();
    data = newData;
}

void SubtitleManager::Wakeup()
{
    if (Show)
        SetActive(true);
}

void SubtitleManager::Reset()
{
    subTitleLabel->SetText("");
    idx = 0;
}

void SubtitleManager::Exit()
{
    data = nullptr;
    Reset();
    Sleep();
}

void SubtitleManager::UpdateTime(float time)
{
    if (!data)
        return;
    const List<SubtitleData::SubtitleRecord>& records = data->recordList;
    // The last record begun wins. With records from 1 to 3 and 4 to 6, a first call at 5 passes
    // the one that is over, then shows the second.
    for (int i = idx; i < records.Count() && time >= records[i].startTime; i++)
        if (records[i].endTime > 0 && time >= records[i].endTime) {
            subTitleLabel->SetText("");
            idx++;
        } else {
            subTitleLabel->SetText(records[i].text);
        }
}
