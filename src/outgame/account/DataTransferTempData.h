// What one attempt to link an account hands from dialog to dialog.
#pragma once

#include "core/Singleton.h"

struct DataTransferTempData : Singleton<DataTransferTempData> {
    enum class TransitionFromService { PLATFORM, FACEBOOK, TAVERNEL, SIGN_IN_WITH_APPLE };

    static Shared<DataTransferTempData> DeleteInstanceAndCreateInstance()
    {
        DeleteInstance();
        return CreateInstance();
    }

    TransitionFromService FromServiceType = TransitionFromService::PLATFORM;   // the service that was chosen
    std::string SeletedPlatformName;                                          // as dialogs call it
    bool FromTitleAutoAsk = false;   // the title has asked for it by itself, and waits until this is over
};
