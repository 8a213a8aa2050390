// How far a start, a load or a download has come, in one number for the progress bars; and how many files are fetched
// at a time, which goes down while the game draws slowly.
#pragma once

#include "core/util/CodeStepObserver.h"
#include "engine/scene/Routine.h"

class BatchDownloader;
enum class eTextId : int;

class AssetLoadingObserver {
public:
    void InitializeStatus(int size);
    void SetTotalCount(int size) { _totalCount = size; }
    void AddCount() { completedCount++; }
    int totalCount() const { return _totalCount; }
    float GetProgress() const;

private:
    int _totalCount = 0;
    int completedCount = 0;
};

class AssetDownloadObserver {
public:
    void InitializeStatus();
    void SetLockStatus(bool isLocked) { statusLock = isLocked; }   // keeps "complete" over the next InitializeStatus
    void SetForceComplete(bool isComplete) { forceComplete = isComplete; }
    bool GetForceComplete() const { return forceComplete; }

    void RegistorDownloader(Ref<BatchDownloader> source) { downloader = source; }
    float GetProgress() const;

private:
    bool statusLock = false, forceComplete = false;
    Ref<BatchDownloader> downloader;
};

class ObserveManager {
public:
    ObserveManager();

    // Steps, loads and downloads each have a share in the whole. The shares may have any sum; a negative one stays as
    // it is.
    void InitializeStatus(int maxCodeStep, int maxLoad, float rateCodeStep, float rateLoad, float rateDownload);
    void InitializeDownloadStatus() { InitializeStatus(0, 0, 0, 0, 1); }   // nothing but a download
    void SetSectorRatio(float code, float load, float download);

    float GetProgress();                               // 0 to 1; never goes back
    std::string GetProgrssText();                      // "12.34"
    std::string GetProgressTextFull(eTextId textId);   // "Loading　12.34％"
    static std::string GetProgressTextFullZero(eTextId textId);

    CodeStepObserver codeStep;
    AssetLoadingObserver loading;
    AssetDownloadObserver download;
    bool isStillInProcess = false;   // a download goes on in the background

    // How many files are fetched at a time. While the frames are being watched it goes down with each few slow ones,
    // and what was found out holds for the next downloads, too. A performance check finds out without holding this one
    // back.
    int AimParallelNum() const { return performanceCheck ? defaultParallelNum : aimParallelNum; }
    void StartParallelController(bool isPerformanceCheck);
    void StopParallelController();
    static int GetDefaultParallelNum();
    void WatchFrame(float seconds);

private:
    struct ProgressRate {
        float codeStepRate = 0, loadingRate = 0, downloadRate = 0;
    };

    ProgressRate rate;
    float maxProgress = 0;
    bool isWatching = false, performanceCheck = false;
    int slowFrames = 0;
    int defaultParallelNum, aimParallelNum;
};
