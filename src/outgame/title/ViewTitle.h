// The title. Its movie plays until the player taps it; then the installed program becomes a running game: he accepts the
// terms and gets an identity, his state is loaded, and what is missing is downloaded.
#pragma once

#include "core/dispatch/Answer.h"
#include "outgame/title/VisualCustomizeManager.h"
#include "resource/ResourceManagerSimpleLight.h"
#include "ui/screen/ViewBase.h"

class PartsTitleUI;

class ViewTitle final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;

private:
    enum class eDownloadMethod { NONE, FIRST_PART, ALL };

    // What is to be seen
    Routine coroutineStartView();
    void SetupUI();
    void ShowViewerId();
    Routine setupMovie();
    Routine downloadPolling();
    void FitMovie();
    void onClickMenu();
    void onClickDataMigration();
    Routine MigrateData();

    // From the tap to the running game: TitleStart.cpp
    void Go(Routine step);
    Routine waitOnClickOrFinishFadein();
    Routine WaitForTap();
    void SaveDataCheckWindow();
    Routine agreementProcessNewUser();
    Routine agreementProcessRegisteredUser();
    Answer<bool> AskForAgreement();
    Routine acceptAgreementTask(int agreementVer, int policyVer);
    void actionGameStart();
    Routine onClickAfterProcess();
    Routine quendoCertification();
    Routine AskForSocialService();
    Routine AccountTransfer();
    Answer<bool> Exec();
    bool IsRefused(const Answer<int>& refusal) const;
    void StartOver();
    Routine Load();

    // What is missing: TitleDownload.cpp
    Routine coroutineStartDownload();
    Routine FetchAdded();
    Routine coroutineDialogDownload();
    Routine coroutineDialogDownloadSetting();
    void ApplyDownloadSetting();
    Answer<eDownloadMethod> AskForDownloadMethod();
    Routine coroutineDownloadInTitle();
    Routine LeaveForDownload();

    ResourceManagerSimpleLight resourceManagerSimpleLight;
    VisualCustomizeManager visualCustomizeManager{resourceManagerSimpleLight};
    VisualCustomizeManager::MovieIdAndIndex movie;
    Ref<PartsTitleUI> partsTitleUI;
    float tweenDurationAtFirstKeep = 0;   // of the prompt to tap, as it was laid out
    bool onMovieClick = false;
    bool fadeInFinished = false;
    bool isNextDayReset = false;   // the day's change has led here: only what is new is loaded
};
