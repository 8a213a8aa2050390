// A player in a co-op battle: his favourite unit with his name beside it, and an arrow while it is his turn.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenPosition;
class TweenScale;
class UISprite;
class UITexture;
struct NodeFavoriteUnitInfo;

class UserCoopStatusObject final : public Component {
public:
    void Init(const NodeFavoriteUnitInfo& unit, const std::string& username, bool isDead, bool isMine,
              bool isMainPlayer);

    // Steps forward while he has something to say
    void StartAppeal();
    void FinishAppeal();

    Vector3 GetIconPos() const;   // in the world

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> playerIconParent, currentPlayerArrow;
    Ref<CustomUILabel> userNameText;
    Ref<UITexture> unitIcon;
    Ref<UISprite> iconFrame, background;
    Ref<TweenPosition> iconTweenPosition, textTweenPosition;
    Ref<TweenScale> tweenScale;
};
