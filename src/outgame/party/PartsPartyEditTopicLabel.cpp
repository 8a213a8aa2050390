/*
 * Writes a title and its text into two separate labels, replacing what they showed.
 */
#include "outgame/party/PartsPartyEditTopicLabel.h"

#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditTopicLabel, topicLabel, textLabel)

void PartsPartyEditTopicLabel::SetText(const std::string& title, const std::string& text)
{
    topicLabel->SetText(title);
    textLabel->SetText(text);
}
