// The messages in which failed requests end. Each one's buttons decide how it goes on: with the same request again,
// without the rest of the batch, or at the title, the home screen or the store.
#pragma once

#include <string>

class NetworkTask;

namespace NetworkUI {

void AddLaunchSettings();

// The connection indicator
void StartLoading();
void StopLoading();

// No answer, or none that can be used
void OpenTimeOutErrorPopUp(bool canRetry);
void OpenHttpStatusErrorPopUp(bool canRetry);
void OpenRetryFailErrorPopup();
void OpenParseFailedPopUp();

// The server refused, with one of its codes and perhaps with words of its own. All but the last report the code to
// whoever sent the request; after that one the task does so.
void OpenResourceVersionUpPopUp();
void OpenGotoStoreErrorPopup();
void OpenQuitAppErrorPopUp(const NetworkTask& task);
void OpenAllMaintenancePopUp(const NetworkTask& task);
void OpenStrictServerErrorPopUp(const NetworkTask& task);
void OpenOtherServerErrorPopUp(const NetworkTask& task);

void OpenGoToTitleErrorPopUp(const std::string& title, const std::string& message);
void OpenRetryAndToTitleErrorPopUp(const std::string& title, const std::string& message);
void OpenRetryOnlyErrorPopUp(const std::string& title, const std::string& message);
void OpenGoToMypageErrorPopUp(const std::string& title, const std::string& message);
void OpenOkOnlyErrorPopUp(const std::string& title, const std::string& message);
void OpenToTitleAndOfficialErrorPopUp(const std::string& title, const std::string& message);

}
