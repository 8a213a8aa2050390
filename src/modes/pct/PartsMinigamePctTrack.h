// Where the heart runs: a bar or a ring, with its zones and the fruit on it. Each also says where the others stand.
#pragma once

#include "engine/scene/Component.h"

class PctPlay;
class UIPicture;
class UISprite;
struct PctRules;

class PartsMinigamePctTrack : public Component {
public:
    void Initialize(const PctRules& rules);
    virtual void ShowIcon(const PctPlay& play) = 0;
    void ShowFruits(const PctPlay& play);   // none during a fever
    Vector3 IconPosition() const { return icon->Position(); }

    Ref<SceneObject> GradeParent() const { return gradeParent; }
    Ref<SceneObject> FeverTapParent() const { return feverTapParent; }
    Ref<SceneObject> UnitParent() const { return unitParent; }
    Ref<SceneObject> CakeParent() const { return cakeParent; }

    void Fields(FieldList& list) override;

protected:
    virtual void ShowZone(UIPicture& zone, float width) = 0;
    virtual Vector2 PlaceOfFruit(float position) const = 0;   // beside the icon's own place

    Ref<SceneObject> icon;
    List<Ref<UIPicture>> perfectSprites, goodSprites, niceSprites;

private:
    Ref<UISprite> fruit;   // the others are copies of it
    Ref<SceneObject> gradeParent, feverTapParent, unitParent, cakeParent;
    List<Ref<UISprite>> fruitsSprites;
};

class PartsMinigamePctBar final : public PartsMinigamePctTrack {
public:
    void ShowIcon(const PctPlay& play) override;

private:
    void ShowZone(UIPicture& zone, float width) override;
    Vector2 PlaceOfFruit(float position) const override { return {position, 0}; }
};

// The zones lie at the bottom, and the heart runs clockwise from the top.
class PartsMinigamePctRing final : public PartsMinigamePctTrack {
public:
    void ShowIcon(const PctPlay& play) override;
    void Fields(FieldList& list) override;

private:
    void ShowZone(UIPicture& zone, float width) override;
    Vector2 PlaceOfFruit(float position) const override;

    Ref<SceneObject> rotateParent;   // carries the icon
};
