/*
 * Turns the guild rows into a dictionary once and answers from that, so SetUp has to run before
 * the other methods can find anything.
 */
#include "data/master/unit/MasterGuild.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Text.h"

void MasterGuild::SetUp()
{
    for (auto row : dictionary()) {
        GuildData guild{row->guild_id, row->guild_name, row->description, row->guild_master, row->member};
        // Empty places hold 0; without this a search for character 0 would find a guild.
        guild.GuildMemberList.RemoveAll([](int member) { return member == 0; });
        GuildDataDictionary.Add(row->guild_id, guild);
    }
}

const List<int>* MasterGuild::GetGuildMemberList(int guildId) const
{
    const GuildData* guild = GetGuildData(guildId);
    // The list belongs to the dictionary's entry, so the pointer must not outlive it.
    return guild ? &guild->GuildMemberList : nullptr;
}

int MasterGuild::GetGuildIdFromCharaID(int charaId) const
{
    for (const auto& [id, guild] : GuildDataDictionary)
        if (guild.GuildMemberList.Contains(charaId))
            return id;
    return NO_GUILD;
}

bool MasterGuild::IsGuildMaster(int charaId, int guildId) const
{
    if (guildId == NO_GUILD)
        return false;
    for (const auto& [id, guild] : GuildDataDictionary)
        if (guild.GuildMasterCharaId == charaId && (guildId == 0 || guildId == id))
            return true;
    return false;
}

std::string MasterGuild::GetGuildName(const std::string& guildId) const
{
    // A text that is no number becomes NO_GUILD and, like an unknown id, ends at the name for the
    // independent.
    const GuildData* guild = GetGuildData(ParseInt(guildId).value_or(NO_GUILD));
    return guild ? guild->GuildName : ConstText::Name(eTextId::GUILD_INDEPENDENT);
}
