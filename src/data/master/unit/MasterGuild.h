// The guilds of the story and their members.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// Holds the guilds twice: as rows of the master table, and as GuildData entries by guild id that
// SetUp makes from them. The lookups by guild or character read only those entries.
struct Guild {
    COLUMNS(
        int guild_id = 0;
        std::string guild_name, description;
        int guild_master = 0;                               // a character
        List<int> COLUMN(member1) member = List<int>(30);   // 0 where there is none
    )
    PRIMARY_KEY(guild_id)
};

}

class MasterGuild final : public MasterTable<Master::Guild> {
public:
    // Stands for a character without a guild, and is what GetGuildIdFromCharaID gives when no
    // member list has the character.
    static constexpr int NO_GUILD = 999;

    struct GuildData {
        int GuildID = 0;
        std::string GuildName, Description;
        int GuildMasterCharaId = 0;
        // Without the zeros of the row, so its length is the number of members.
        List<int> GuildMemberList;
    };
    Dictionary<int, GuildData> GuildDataDictionary;

    void SetUp();

    const GuildData* GetGuildData(int guildId) const { return GuildDataDictionary.TryGet(guildId); }   // or null
    const List<int>* GetGuildMemberList(int guildId) const;                                            // or null
    int GetGuildIdFromCharaID(int charaId) const;
    bool IsGuildMaster(int charaId, int guildId) const;   // 0: of any guild
    std::string GetGuildName(const std::string& guildId) const;
};
