#include "outgame/emblem/PartsEmblemAndUserInfo.h"

#include "data/UserRecords.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEmblemAndUserInfo, Optional(emblemTexture), Optional(userNameLabel), Optional(userLevelLabel))

void PartsEmblemAndUserInfo::SetEmblemAndUserName(const std::string& userName, const Shared<EmblemData>& emblem)
{
    SetEmblemAndUserName(userName, emblem ? emblem->EmblemId : 0);
}

void PartsEmblemAndUserInfo::SetEmblemAndUserName(const std::string& userName, int emblemId)
{
    UpdatePlayerName(userName);
    if (emblemTexture)
        emblemTexture->SetMainTexture(emblemId ? ResourceIcons::LoadEmblemImmediately(emblemId) : nullptr);
}

void PartsEmblemAndUserInfo::UpdatePlayerName(const std::string& newPlayerName)
{
    if (userNameLabel)
        userNameLabel->SetText(newPlayerName);
}

void PartsEmblemAndUserInfo::SetUserLevel(int userLevel) { SetUserLevel(std::to_string(userLevel)); }

void PartsEmblemAndUserInfo::SetUserLevel(const std::string& userLevelText)
{
    if (userLevelLabel)
        userLevelLabel->SetText(userLevelText);
}
