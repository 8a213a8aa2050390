// A name and a value beside the party, such as how many units have been used.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class PartsPartyEditTopicLabel final : public Component {
public:
    void SetText(const std::string& title, const std::string& text);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> topicLabel, textLabel;
};
