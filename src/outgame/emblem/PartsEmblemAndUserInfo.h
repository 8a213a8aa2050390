// A player as lists and profiles show him: his emblem once there are any, name and level, or as many of them as the
// template has.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UITexture;
struct EmblemData;

class PartsEmblemAndUserInfo final : public Component {
public:
    void SetEmblemAndUserName(const std::string& userName, const Shared<EmblemData>& emblem);   // which may be empty
    void UpdatePlayerName(const std::string& newPlayerName);
    void SetUserLevel(int userLevel);
    void SetUserLevel(const std::string& userLevelText);

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> emblemTexture;
    Ref<CustomUILabel> userNameLabel, userLevelLabel;
};
