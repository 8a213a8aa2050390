// What the link says that opened the game, after its "://":
//     lid12345             join this co-op lobby, without splash and title
//     ca.CODE, cb.CODE     a campaign of one of two partners; the game-start check tells the server of it
//     migration.ok.UDID, combine.ok.SHORT-UDID   the player's data was moved in another program
// The system hands it over as --set link=...
#pragma once

#include <string>

class URLScheme {
public:
    enum class CPTYPE : int { NONE, CAMPAIGN_SOURCE_1, CAMPAIGN_SOURCE_2 };

    static void AddLaunchSettings();
    static void URLSchemeStart();                // reads the link of this launch, once
    static void Read(const std::string& url);    // and forgets the one before

    static CPTYPE AppType() { return app_type; }
    static const std::string& CampaignData() { return campaign_data; }
    static void ClearCampaignData();             // the server knows it

    static const std::string& TypicalID() { return typicalId; }   // of the lobby; empty without one
    static void Clear();                         // a lobby stays until the splash was passed over

private:
    static void Analyse(const std::string& host);

    static inline std::string campaign_data, typicalId;
    static inline CPTYPE app_type = CPTYPE::NONE;
};
