// A road on the map of a story event: from the quest or quiz that opens a point to that point.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/Shared.h"

class UISprite;

class QuestPointRoadParam final : public Object {
public:
    using PointType = RizuzuzDefine::eQuestPointType;
    using ViewState = RizuzuzDefine::eQuestPointViewState;

    explicit QuestPointRoadParam(Ref<UISprite> sprite);

    void Clear();   // leads nowhere, until it is used again
    void Lead(PointType fromType, int fromId, PointType toType, int toId, Vector2 from, Vector2 to);
    void SetColor(Color color);
    void SetAlpha(float alpha);   // nothing to see while it is held back
    void SetHideLock();

    bool Active() const;
    bool LeadsTo(PointType type, int id) const { return ToPointType == type && ToPointId == id; }

    PointType FromPointType = PointType::None, ToPointType = PointType::None;
    int FromPointId = 0, ToPointId = 0;
    ViewState CurViewState = ViewState::None;

private:
    Ref<UISprite> roadSprite;
};
