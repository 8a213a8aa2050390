// One banner for each of the modes that run at the moment, such as events. Home prepares them.
#pragma once

#include "data/QuestDefine.h"
#include "outgame/home/PartsBannerBase.h"

class PartsContentBanner final : public PartsBannerBase {
public:
    struct ContentBanner {
        QuestDefine::eContentBannerType Type;
        Ref<SceneObject> ContentObj;
    };

    void Init(const List<ContentBanner>& banners);

private:
    float ChangeTime() const override { return 7; }
};
