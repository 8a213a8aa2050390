// The ranks that a unit still has before it, and what it has to wear at each.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class PartsRankDetailPlate final : public CustomUIScrollContentObject {
public:
    void SetInfo(int unitId, int rank);
    void Fields(FieldList& list) override;

private:
    List<Ref<UITexture>> imgArray;   // a picture for each place
    List<Ref<CustomUIButton>> imgButtonArray;
    Ref<CustomUILabel> rankText;
};

class PartsRankDetailPlateController final : public CustomUIScrollContentController {
public:
    void Init(int unitId);   // the player's
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> rarityMaxAlert;   // in place of an empty list
    List<int> rankDetailList;
    int unitId = 0;
};
