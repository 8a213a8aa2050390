// The tower's banner on the home screen, while a season runs.
#pragma once

#include "outgame/home/PartsHomeBanner.h"

class PartsTowerBanner final : public PartsHomeBanner {
public:
    void Initialize() override;
    PartsContentBanner::ContentBanner CreateContentBanner() override;

private:
    void onClickBanner() override;
    bool isSkipUpdate() const override { return false; }
    void displayOnFinish() override { ShowLastMinute(); }
};
