// The looks that a unit can have in one place, of which the player chooses one. Some show what each is like.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
class UnitIcon;
enum class eTextId : int;

class PartsUnitSkinRadio : public Component, protected ManagerReferences {
public:
    struct Radio {
        void Fields(FieldList& list);

        Ref<SceneObject> body;
        Ref<CustomUIButton> button;
        Ref<UISprite> activeSprite;   // shown on the chosen one
        Ref<CustomUILabel> radioLabel;
        int Value = 0;                // the number of the look
    };

    void SettingRadio(const List<eTextId>& labels, const List<int>& values);   // as many as there are labels
    void SetAction(Action<int> newOnActive) { onActive = std::move(newOnActive); }   // another look was chosen
    void SetActiveFromValue(int value);                                        // without the action
    virtual void SetUnitId(int /*index*/, int /*unitId*/, int /*skin*/, int /*rank*/) {}   // shows what it is like

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void onClick(int index);
    void SetActiveRadio(int index);

    List<Radio> radioObject;
    Action<int> onActive;
    int selectIdx = -1;
};

class PartsUnitSkinIconRadio final : public PartsUnitSkinRadio {
public:
    void SetUnitId(int index, int unitId, int skin, int rank) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> unitIconParent;
    List<Ref<UITexture>> unitPlateTexture;
    List<Ref<UnitIcon>> unitIconIns;
};

class PartsUnitSkinStillRadio final : public PartsUnitSkinRadio {
public:
    void SetUnitId(int index, int unitId, int skin, int rank) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<UITexture>> unitPlateTexture;
};
