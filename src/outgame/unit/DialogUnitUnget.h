// What it takes until somebody comes: memories and gold, and the quests that bring the memories.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsQuestListController;
class UITexture;

class DialogUnitUnget final : public DialogBase {
public:
    void InitParam(int unitId);
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void ShowCosts(int held, int needed, int gold);

    List<Ref<SceneObject>> jobSprites;   // one for each form of a character
    Ref<CustomUILabel> unitName;
    Ref<UITexture> unitTexture;   // her memory piece
    Ref<CustomUILabel> soulStoneRequiredText, goldText;
    Ref<SceneObject> alertObject;
    Ref<CustomUILabel> alertText;
    Ref<PartsQuestListController> questListController;
    Ref<CustomUIButton> closeButton;
};
