// What the player has chosen to use up: each kind with the points that it brings, and a button that takes one of it back.
#pragma once

#include "data/CurrencyRecords.h"
#include "engine/base/Dictionary.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsEquipmentConsumeIcon final : public CustomUIScrollContentObject {
public:
    void Show(int id, int count, Action<> onMinus);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> countLabel, pointLabel;
    Ref<CustomUIButton> minusButton;
};

class PartsEquipmentConsumeIconController final : public CustomUIScrollContentController {
public:
    void Init(Action<int, int> onPush);   // told what was taken back, and how many of it are left
    void SetIcon(int id);                 // one more of it
    void Reset();
    const Dictionary<int, int>& GetDictionaryUseItem() const { return UseItemDictionary; }
    void CreatePostData(List<UserEquipParameter>& equipment, List<UserItemParameter>& items) const;   // added to them

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void ShowAll();
    void TakeBack(int id);

    List<int> itemList;   // in the order in which they were chosen
    Dictionary<int, int> UseItemDictionary;
    Action<int, int> onPushCallback;
};

// A part of a recipe: how many there are, and how many it takes
class PartsEquipmentCraftItemPlate final : public Component {
public:
    void SetInfo(int newId, int needed);
    void Fields(FieldList& list) override;

    Action<int> PushPlate;

private:
    void Wake() override;

    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> stockLabel, neededLabel;
    Ref<SceneObject> shortageEffect;
    Ref<CustomUIButton> plateButton;
    int id = 0;
};
