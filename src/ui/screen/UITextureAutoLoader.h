// Shows one of many pictures in a widget that is used again and again, such as a plate of a list: at once if it is
// loaded already, else as soon as it is, unless another one was asked for by then.
#pragma once

#include "engine/base/Object.h"

class UITexture;
enum class eResourceId : int;

class UITextureAutoLoader final : public Object {
public:
    // `isCacheGetOnly`: never loads anything. `isNoLoad`: not before LoadEnable, while a list is still being laid out.
    UITextureAutoLoader(Ref<UITexture> uiTexture, eResourceId resourceId, bool isCacheGetOnly = false,
                        bool isNoLoad = false);

    bool Load(int64_t index);   // whether it is shown already
    void LoadEnable() { isNoLoad = false; }

    // A texture or a material; anything else empties the widget.
    static void SetTextureWithType(UITexture& widget, Ref<Object> picture);

private:
    void Show(int64_t index, Ref<Object> picture);

    Ref<UITexture> uiTexture;
    eResourceId resourceId;
    bool isCacheGetOnly, isNoLoad;
    int64_t trgIdxLoading = -1;
};
