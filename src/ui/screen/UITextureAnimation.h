// Flips a widget through the numbered pictures of a resource.
#pragma once

#include "engine/scene/Component.h"

class UITexture;
enum class eResourceId : int;

class UITextureAnimation final : public Component {
public:
    NAMED_ENUM_IN_CLASS(eIndexType, INDEX_1, INDEX_2)   // which of the resource's two numbers counts up

    void Init(eResourceId id, int index, int first, int last, eIndexType counting);   // other pictures from now on
    void Fields(FieldList& list) override;

private:
    void Start() override;
    void Update() override;
    void Show();

    Ref<UITexture> mainTexture;
    eResourceId resourceId{};
    eIndexType indexType = eIndexType::INDEX_1;
    int resourceIndex = -1;   // the other number; -1 without one
    int minIndex = 0, maxIndex = 0;
    float duration = 0.1f;   // of each picture, in seconds
    int nowIndex = 0;
    float nowTime = 0;
};
