/*
 * Turns a launch link into state that others pick up later: a lobby's id, campaign data, or a
 * saved mark that data was moved. Read gives what follows "://" to Analyse and looks for a lobby
 * itself. A campaign stays until ClearCampaignData or the next campaign, a lobby only until the
 * next Read that finds the boot no longer skipped.
 */
#include "network/URLScheme.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/save/SavedataManager.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Text.h"
#include "network/Certification.h"

#include <sstream>

static LaunchSetting<std::string> launchLink("link", "", "the link that opened the game");

void URLScheme::AddLaunchSettings() { LaunchSettings::Add(launchLink); }

void URLScheme::URLSchemeStart()
{
    std::string url = *launchLink;
    // Otherwise a later start would follow the same link again.
    LaunchSettings::Set("link", "");
    Read(url);
}

void URLScheme::Clear()
{
    if (!BootSystem::GetSkipBoot())
        typicalId.clear();
}

void URLScheme::ClearCampaignData()
{
    campaign_data.clear();
    app_type = CPTYPE::NONE;
}

void URLScheme::Read(const std::string& url)
{
    Clear();
    size_t host = url.find("://");
    if (host == url.npos)
        return;
    Analyse(url.substr(host + 3));
    if (size_t lobby = url.find("lid"); lobby != url.npos) {
        Toolbox::BootSystem->SetSkipBoot(true);
        size_t end = url.find_last_not_of('+') + 1;
        typicalId = url.substr(lobby + 3, end - lobby - 3);
    }
}

void URLScheme::Analyse(const std::string& host)
{
    std::string process, result, value;
    std::istringstream parts(host);
    std::getline(parts, process, '.');
    bool hasResult = bool(std::getline(parts, result, '.'));
    std::getline(parts, value, '.');

    // A bare "ca" has no code and leaves an earlier campaign as it was.
    if (hasResult && (process == "ca" || process == "cb")) {
        app_type = process == "ca" ? CPTYPE::CAMPAIGN_SOURCE_1 : CPTYPE::CAMPAIGN_SOURCE_2;
        campaign_data = result;
        return;
    }
    // The result for another device is none of ours.
    bool isCombined = process == "combine" && ParseInt(value) == Certification::ShortUdid();
    bool isMigrated = process == "migration" && value == Certification::Udid();
    // Without the test for an empty value, a link that names no device could match one that has no
    // id yet.
    if (result == "ok" && !value.empty() && (isCombined || isMigrated))
        Toolbox::SavedataManager->SetInt(eSaveKey::COMBINED, 1);
}
