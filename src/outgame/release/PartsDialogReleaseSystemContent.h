// Announces a feature that has opened: its sign, its name, and the quest that opened it.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
enum class eSystemId : int;

class ParamDialogReleaseSystemContent final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogReleaseSystemContent(eSystemId systemId);   // INVALID_VALUE: the quests of the running event

    eSystemId ReleaseContentSystemId;
};

class PartsDialogReleaseSystemContent final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { effectDepth = depth + 1; }
    void FinishShow() override;
    void StartHide() override;

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> iconSprite, iconEvent;
    Ref<CustomUILabel> clearStageLabel, releaseContentLabel;
    Ref<SceneObject> effectRoot;
    Ref<SceneObject> effectObj;
    int effectDepth = 0;
};
