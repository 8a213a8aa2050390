// The tabs of the room's floors: two, or three once there is a third one. A floor that isn't open yet is grey.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class PartTabActiveController final : public Component {
public:
    struct TabParam {
        void Fields(FieldList& list);
        void SetBtnEnable(bool isEnabled, bool isSelected);

        Ref<SceneObject> Normal, Selected, Disable;   // its looks
        Ref<CustomUILabel> NormalText, SelectedText, DisableText;
        Ref<CustomUIButton> Button;
    };

    void CheckReleasedRoom3F();
    void ChangeSelectedTab(int index);
    const List<TabParam>& TabList() const { return cacheTabList; }   // those in use, from the ground floor up

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    List<TabParam> tabList;
    List<TabParam> cacheTabList;
    List<Ref<SceneObject>> lineArray;   // between them
};
