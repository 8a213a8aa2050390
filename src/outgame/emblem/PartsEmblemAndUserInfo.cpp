/*
 * Fills in a player's name, level and emblem, skipping whatever the template lacks.
 */
#include "outgame/emblem/PartsEmblemAndUserInfo.h"

#include "data/UserRecords.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/UserUtil.h"
#include "resource/ResourceIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEmblemAndUserInfo, Optional(emblemTexture), Optional(userNameLabel), Optional(userLevelLabel))

void PartsEmblemAndUserInfo::SetEmblemAndUserName(const std::string& userName, const Shared<EmblemData>& emblem)
{
    // Comes before the check for the texture, so that a template without an emblem still gets the
    // name.
    UpdatePlayerName(userName);
    if (!emblemTexture)
        return;
    // An empty emblem, id 0 or emblems not yet released all clear the texture, so no earlier
    // player's picture stays.
    bool hasEmblem = emblem && emblem->EmblemId && UserUtil::IsReleaseEmblem();
    emblemTexture->SetMainTexture(hasEmblem ? ResourceIcons::LoadEmblemImmediately(emblem->EmblemId) : nullptr);
}

void PartsEmblemAndUserInfo::UpdatePlayerName(const std::string& newPlayerName)
{
    if (userNameLabel)
        userNameLabel->SetText(newPlayerName);
}

// The std::string from to_string selects the other overload.
void PartsEmblemAndUserInfo::SetUserLevel(int userLevel) { SetUserLevel(std::to_string(userLevel)); }

void PartsEmblemAndUserInfo::SetUserLevel(const std::string& userLevelText)
{
    if (userLevelLabel)
        userLevelLabel->SetText(userLevelText);
}
