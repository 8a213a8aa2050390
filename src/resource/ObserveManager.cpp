/*
 * Joins code steps, loads and a download into one progress value, and lowers the number of
 * parallel fetches as slow frames add up. InitializeStatus begins a new process: it sets shares
 * and totals and resets the peak below which GetProgress doesn't fall. The frame watch is separate
 * from this. WatchFrame counts only between StartParallelController and StopParallelController,
 * and the limit saved at the stop is read by the next start that isn't a performance check.
 */
#include "resource/ObserveManager.h"

#include "core/Toolbox.h"
#include "core/device/QualityManager.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "engine/base/Format.h"
#include "resource/download/BatchDownloader.h"

void AssetLoadingObserver::InitializeStatus(int size)
{
    _totalCount = size;
    completedCount = 0;
}

float AssetLoadingObserver::GetProgress() const
{
    return _totalCount == 0 ? 0 : static_cast<float>(std::max(completedCount, 0)) / static_cast<float>(_totalCount);
}

void AssetDownloadObserver::InitializeStatus()
{
    if (!statusLock)
        forceComplete = false;
}

float AssetDownloadObserver::GetProgress() const
{
    if (forceComplete)
        return 1;
    // Until the size is known there is nothing to divide by, so the download counts as not begun.
    if (!downloader || downloader->ContentSize() <= 0)
        return 0;
    return static_cast<float>(downloader->ReceivedSize()) / static_cast<float>(downloader->ContentSize());
}

// aimParallelNum takes its first value from defaultParallelNum, so it must stay declared after it.
ObserveManager::ObserveManager() : defaultParallelNum(GetDefaultParallelNum()), aimParallelNum(defaultParallelNum)
{
    InitializeStatus(0, 0, 0, 0, 0);
}

int ObserveManager::GetDefaultParallelNum()
{
    QualityManager::CheckIOQuality();
    return QualityManager::GetIOQualityLevel() == IOQualityLevel::Level_1 ? 1 : 4;
}

void ObserveManager::InitializeStatus(int maxCodeStep, int maxLoad, float rateCodeStep, float rateLoad,
                                      float rateDownload)
{
    SetSectorRatio(rateCodeStep, rateLoad, rateDownload);
    codeStep.InitializeStatus(maxCodeStep);
    loading.InitializeStatus(maxLoad);
    download.InitializeStatus();
    maxProgress = 0;
}

void ObserveManager::SetSectorRatio(float code, float load, float download)
{
    // A kept share is one already scaled to the sum of 1, not the number once passed in. From
    // three equal thirds, (-1, 1, 0) becomes 1/3, 1 and 0, and after division by 4/3 the shares
    // are 0.25, 0.75 and 0.
    auto choose = [](float given, float present) { return given < -0.1f ? present : given; };
    rate = {choose(code, rate.codeStepRate), choose(load, rate.loadingRate), choose(download, rate.downloadRate)};
    float sum = rate.codeStepRate + rate.loadingRate + rate.downloadRate;
    rate = sum > 0 ? ProgressRate{rate.codeStepRate / sum, rate.loadingRate / sum, rate.downloadRate / sum}
                   : ProgressRate{1 / 3.0f, 1 / 3.0f, 1 / 3.0f};
}

float ObserveManager::GetProgress()
{
    float progress = 0;
    auto add = [&](float share, auto& observer) { progress += share > 0 ? share * observer.GetProgress() : 0; };
    add(rate.codeStepRate, codeStep);
    add(rate.loadingRate, loading);
    add(rate.downloadRate, download);
    // When a total grows on the way, the computed value drops, but the highest one so far is
    // returned.
    return maxProgress = std::max(maxProgress, Clamp01(progress));
}

std::string ObserveManager::GetProgrssText()
{
    // Cut off, not rounded: 0.12345 becomes 1234 and shows as "12.34".
    int hundredths = static_cast<int>(GetProgress() * 10000);
    return Format("{0:D}.{1:D2}", hundredths / 100, hundredths % 100);
}

std::string ObserveManager::GetProgressTextFull(eTextId textId)
{
    return ConstText::Name(textId) + "\u3000" + GetProgrssText() + "\uff05";
}

std::string ObserveManager::GetProgressTextFullZero(eTextId textId)
{
    return ConstText::Name(textId) + "\u300000.00\uff05";
}

void ObserveManager::StartParallelController(bool isPerformanceCheck)
{
    performanceCheck = isPerformanceCheck;
    // A check leaves the saved limit unread and goes on from the present one.
    if (!performanceCheck)
        aimParallelNum = Toolbox::SavedataManager->GetInt(eSaveKey::QUENDO_LIMIT_PARALLEL, defaultParallelNum);
    isWatching = true;
    slowFrames = 0;
}

void ObserveManager::StopParallelController()
{
    // Saves only if a watch was running, so a second stop writes nothing. What a check found is
    // saved here too.
    if (std::exchange(isWatching, false))
        Toolbox::SavedataManager->SetInt(eSaveKey::QUENDO_LIMIT_PARALLEL, aimParallelNum);
    performanceCheck = false;
}

void ObserveManager::WatchFrame(float seconds)
{
    constexpr float SLOW_FRAME = 1 / 10.0f;
    constexpr struct {
        int slowFrames, duringCheck, parallelNum;
    } LIMITS[] = {{13, 8, 1}, {8, 4, 2}, {3, 1, 3}};

    if (!isWatching)
        return;
    // Slow frames add up over the whole watch; a fast one in between doesn't reset them.
    slowFrames += seconds > SLOW_FRAME;
    // The strictest limit comes first, and the first match wins: 8 slow frames give 2 at a time,
    // or 1 during a check.
    for (const auto& limit : LIMITS)
        if (slowFrames >= (performanceCheck ? limit.duringCheck : limit.slowFrames)) {
            // The limit only goes down here: a saved 1 stays 1 even when three slow frames would
            // allow 3.
            aimParallelNum = std::min(aimParallelNum, limit.parallelNum);
            break;
        }
}
