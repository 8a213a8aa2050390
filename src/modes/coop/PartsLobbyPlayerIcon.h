// A player in a lobby of co-op quests, shown by the unit that he has chosen.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;
class UITexture;
struct CoopMemberInfo;

class PartsLobbyPlayerIcon final : public Component {
public:
    void SetData(const CoopMemberInfo& member);

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> iconImg;
    List<Ref<UISprite>> starArray;
    Ref<UISprite> gradeSprite, battleStyle;
    Ref<CustomUILabel> lvLable;
};
