// A present: one that waits, with the button that takes it, or one that was received.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
struct PresentHistoryInfo;
struct PresentParameter;

class PartsPresentPlate final : public CustomUIScrollContentObject {
public:
    // onReceive runs on a tap of buttonReceive and stays there until the next call.
    void ShowWaiting(const PresentParameter& present, Action<> onReceive);
    void ShowReceived(const PresentHistoryInfo& present);
    void Fields(FieldList& list) override;

private:
    // Takes the labels as arguments because each half has its own, while icon and item button
    // serve both.
    void ShowItem(const PresentHistoryInfo& present, CustomUILabel& name, CustomUILabel& description);

    // After either Show method exactly one of these is active.
    Ref<SceneObject> presentReceiveObject, presentHistoryObject;
    Ref<UITexture> itemImg;
    Ref<CustomUIButton> itemButton;
    Ref<CustomUILabel> receiveItemNameLabel, receiveItemDescriptionLabel, acquiredTimeLabel, receiveLimitTimeLabel;
    Ref<CustomUIButton> buttonReceive;
    // Written only by ShowReceived, through ShowItem for the first two.
    Ref<CustomUILabel> historyItemNameLabel, historyItemInfoLabel, historyReceiveTimeLabel;
};
