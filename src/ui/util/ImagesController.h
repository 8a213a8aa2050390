// Shows several sprites alike, in one of a few looks: as the first one begins, or the same "_off".
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class UISprite;

class ImagesController final : public Component {
public:
    void SetSpriteName(const List<std::string>& names) { spriteName = names; }   // other looks
    void SetSprite(const std::string& name);
    void SetSprite(int index) { SetSprite(spriteName[index]); }
    void Fields(FieldList& list) override;

private:
    void Wake() override;

    List<Ref<UISprite>> sprites;
    List<std::string> spriteName;
};
