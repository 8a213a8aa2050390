// The clan battle's banner on the home screen, while clans can fight. On the last day it counts down.
#pragma once

#include "outgame/home/PartsHomeBanner.h"

class PartsClanBattleBanner final : public PartsHomeBanner {
public:
    void Initialize() override;
    PartsContentBanner::ContentBanner CreateContentBanner() override;

    void Fields(FieldList& list) override;

private:
    void onClickBanner() override;
    bool isSkipUpdate() const override { return false; }
    void displayOnFinish() override { ShowLastMinute(); }

    Ref<UITexture> ribbonTexture;
};
