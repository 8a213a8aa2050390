// The button of every screen. A disabled one still takes taps: it has a sound and handlers of its own for them. Of all
// buttons only one is clicked in a frame, and none while the screen is blocked.
//
//     buyButton->onClick = {Bind(this, &PartsShopItem::OnBuy, slotId)};
//     buyButton->onLongPressBarrage = Bind(this, &PartsShopItem::CountUp);   // faster and faster while it is held
#pragma once

#include "engine/ui/input/UIButton.h"
#include "ui/widget/CustomUIButtonScale.h"

class BoxCollider;
class ParticleSystem;
class UILabel;
enum class eEffectId : int;
enum class eSE : int;

class CustomUIButton : public UIButton {
public:
    NAMED_ENUM_IN_CLASS(eButtonEffect, NONE, OK, CANCEL)
    NAMED_ENUM_IN_CLASS(eButtonSE, NONE, OK, CANCEL, PRODUCT_UP, SELECT, TITLE, CLOSE_MENU, OPEN_MENU, START_BUTTON_01,
                        START_BUTTON_02, ROOM_ITEM_SET, GO_TO_NEXT_WAVE, SWIPE, SMALL, CANCEL_SMALL, WINDOW_CLOSE, LARGE)

    // What sparkles at the two upper corners.
    struct ButtonEffectParam {
        eEffectId leftEffectId, rightEffectId;
    };

    List<Action<>> onDisabledClick;
    List<Action<>> onPressNow;         // every frame while it is held
    List<Action<>> onLongPress;
    List<Action<>> onPressDown;
    Func<bool> onLongPressBarrage;     // repeated while it is held; true plays the click's sound
    void SetRepeats(float shortest, float after);   // the interval that these reach, and after how many seconds

    bool IsEnabled() const override { return isEnabled; }
    void SetEnabled(bool enabled) override;
    bool IsCollider() const;           // whether it can be touched at all
    void SetCollider(bool on);
    bool IsPressed() const { return isPressed; }

    static void SetDisableAllButtonEffect(bool disable) { isDisableAllButtonEffect = disable; }
    void ChangeButtonEffect(eButtonEffect effect);
    void ChangeEnabledSE(eButtonSE se) { enabledSE = se; }
    void ChangeDisabledSE(eButtonSE se) { disabledSE = se; }

    // For a button that is put together by code.
    void EditorFixedParam(Ref<BoxCollider> collider, Ref<CustomUIButtonScale> buttonScale, eButtonSE enabledSound,
                          eButtonSE disabledSound);

    void SetButtonColor(Color color);  // times each child's own colour
    void ResetWidgetList();            // after children came or went
    void UpdateWidgetColorList();      // after children took other colours of their own
    void ResetLongPressInfo();

    Ref<BoxCollider> CurBoxCollider() const { return curBoxCollider; }
    Ref<CustomUIButtonScale> CurUIButtonScale() const { return curUIButtonScale; }
    const List<Ref<UIWidget>>& IgnoreColorList() const { return ignoreColorList; }

    void OnClick() override;
    void OnPress(bool isDown) override;
    void OnPressDown() override;
    void OnPressNow() override;
    void OnLongPress() override;

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void Wake() override;
    void OnDisable() override;

private:
    struct Tinted {
        Ref<UIWidget> widget;
        Color color;
    };
    struct TintedOutline {
        Ref<UILabel> label;
        Color color;
    };

    void ShowWhetherEnabled();
    void TintChildren(Color factor);
    void PlayClickSound() const;
    void PlayEffectThen(Action<> complete);
    void updateLongPressInfo();
    float getActionInterval() const;
    void execLongPressBarrage();

    static inline bool isDisableAllButtonEffect = false;
    static inline int clickFrameCount = 0;   // when any of them was clicked last

    bool initEnable = true;
    eButtonEffect buttonEffect = eButtonEffect::NONE;
    eButtonSE enabledSE = eButtonSE::OK;
    eButtonSE disabledSE = eButtonSE::CANCEL;
    Ref<BoxCollider> curBoxCollider;
    Ref<CustomUIButtonScale> curUIButtonScale;
    List<Ref<UIWidget>> ignoreColorList;

    bool isEnabled = true;
    bool isAwake = false;
    bool isPressed = false;
    List<Tinted> children;
    List<TintedOutline> outlines;
    List<Ref<ParticleSystem>> particles;   // hidden while it is disabled

    bool isDrag = false;                // the finger moved: no repeats until it is lifted
    float shortestInterval = 0.0625f, shortestAfter = 1;
    float actionInterval = 0.5f;
    float buttonPressTime = 0;
    float previousActionTime = 0;
};
