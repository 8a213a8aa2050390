// A remark by the buttons of a party edit, in one of two sizes.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
enum class eColorGradation : int;

class PartsPartyEditLabel final : public Component {
public:
    NAMED_ENUM_IN_CLASS(eTextSize, NONE, M, S)
    struct TextSettingInfo {
        std::string Text;
        eColorGradation ColorCode{};   // NONE: grey
        bool IsAlert = false;
        eTextSize TextSize = eTextSize::M;
    };
    void SetText(const TextSettingInfo& info);   // an empty text shows nothing

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> label_m, label_s;
    Ref<SceneObject> alertIcon;
};
