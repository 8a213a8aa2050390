/*
 * Finds the words for a text id and puts arguments into them. Built-in words come from a switch
 * and win over the dictionary in ConstTextData, which is filled from CSV. The rows of Texts.inc
 * feed both the switch and the table TEXTS; from that table come the names by which ReadCsv
 * recognises ids and the rows that WriteCsv puts out in the same form. Until
 * CreateInstanceAndLoadInitialize has run, an id that isn't built in shows its name. Texts that
 * show ranks have their arguments turned into ordinals before they are formatted.
 */
#include "core/text/ConstText.h"

#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"

struct TextRow {
    const char* name;
    eTextId id;
    const char* words;
    bool isBuiltIn;
};
// Texts.inc is included here and again below, with other meanings for its two macros. NONE has no
// row there and is added by hand, marked as built in so that WriteCsv leaves it out.
static const TextRow TEXTS[] = {
    {"NONE", eTextId::NONE, "", true},
#define BUILT_IN(id, words) {#id, eTextId::id, words, true},
#define TEXT(id, words) {#id, eTextId::id, words, false},
#include "core/text/Texts.inc"
};

// If this does not compile, two ids have the same value: another name for the newer one helps.
static const char* BuiltInWords(eTextId id)
{
    // Null means that the words come with the download. The empty text of NONE is not null, so
    // Name returns it without asking the dictionary.
    switch (id) {
    case eTextId::NONE: return "";
#define BUILT_IN(id, words) case eTextId::id: return words;
#define TEXT(id, words) case eTextId::id: return nullptr;
#include "core/text/Texts.inc"
    }
    // Reached by a number that is no member of the enum, such as eTextId{7}.
    return nullptr;
}

// Builds the list once, on the first call, in the form "NONE = 1672466659,CLOSE = 1335273219,".
// The values are written out because they are hashes and don't count up.
const EnumNames& NamesOf(eTextId)
{
    static const EnumNames names = [] {
        std::string members;
        for (const TextRow& row : TEXTS)
            members += Format("{0} = {1},", row.name, static_cast<int>(row.id));
        return EnumNames(members.c_str());
    }();
    return names;
}

std::string ConstText::Name(eTextId id)
{
    if (const char* words = BuiltInWords(id))
        return words;
    // The two fallbacks differ: without an instance the name of the id shows, but with one an id
    // that the dictionary lacks gives an empty text.
    Shared<ConstTextData> data = ConstTextData::Instance();
    return data ? data->ConstTextDictionary.Get(id, "") : NameOf(id);
}

bool ConstText::IsNoneTxt(eTextId id) { return id == eTextId::NONE; }

std::string ConstText::FormatWith(eTextId id, FormatArguments arguments)
{
    // This changes every argument, so a text listed as a rank text can't show a plain positive
    // number beside its rank.
    if (IsRankTextId(id))
        for (FormatArgument& argument : arguments)
            argument = AddRankSuffix(argument);
    return ::FormatWith(Name(id), arguments);
}

// A new text that shows a rank needs its id here. The RANK_SUFFIX ids must stay out: AddRankSuffix
// formats with them, and would then call itself without end.
static constexpr eTextId USE_RANK_SUFFIX_IDS[] = {
    eTextId::CLAN_BATTLE_DAMAGE_RANK,
    eTextId::CLAN_BATTLE_RANKING_OWN_RANK,
    eTextId::RANKING_AFTER_RANK,
    eTextId::DIALOG_RANK_UP_TEXT,
    eTextId::ARENA_RANKING_RANK_RANGE,
    eTextId::ARENA_RANKING_MY_RANK,
    eTextId::DIALOG_APPLY_CHANGE_RANK_TEXT,
    eTextId::DIALOG_APPLY_NO_CHANGE_RANK_TEXT,
    eTextId::RANKING_REWARD_RANK_RANGE,
    eTextId::RANKING_REWARD_RANK,
    eTextId::HIGH_SCORE_RECORD,
    eTextId::BEST_RANK_DURING_SEASON,
    eTextId::RANK_NUM,
};

bool ConstText::IsRankTextId(eTextId id)
{
    return std::find(std::begin(USE_RANK_SUFFIX_IDS), std::end(USE_RANK_SUFFIX_IDS), id) !=
           std::end(USE_RANK_SUFFIX_IDS);
}

FormatArgument ConstText::AddRankSuffix(const FormatArgument& argument)
{
    std::string rank = argument.ToString();
    // Each suffix but INVALID means that the text was read as a number of at least 1, so ParseInt
    // has a value in these four cases. 22 gives SECOND and is put into RANK_SUFFIX_ND.
    switch (EngRankingUtility::GetRankingSuffix(rank)) {
    case eRankingSuffix::FIRST: return Format(eTextId::RANK_SUFFIX_ST, *ParseInt(rank));
    case eRankingSuffix::SECOND: return Format(eTextId::RANK_SUFFIX_ND, *ParseInt(rank));
    case eRankingSuffix::THIRD: return Format(eTextId::RANK_SUFFIX_RD, *ParseInt(rank));
    case eRankingSuffix::OTHERS: return Format(eTextId::RANK_SUFFIX_TH, *ParseInt(rank));
    default: return argument;
    }
}

void ConstTextData::CreateInstanceAndLoadInitialize(const std::string& csv)
{
    DeleteInstance();
    // The right side of the assignment is evaluated first. When ReadCsv throws, no new instance
    // has been made yet, and Name goes back to showing the names of ids.
    CreateInstance()->ConstTextDictionary = ReadCsv(csv);
}

Dictionary<eTextId, std::string> ConstTextData::ReadCsv(const std::string& csv)
{
    Dictionary<eTextId, std::string> texts;
    // The heading must not reach the checks below, as "HASH" is no number and would throw.
    for (const List<std::string>& row : Utility::ConvertCSV(csv, true)) {
        // The number must be there but isn't compared with the id's value; the name in the second
        // column decides.
        if (row.Count() != 3 || !ParseInt(row[0]))
            throw std::runtime_error("a row of the downloaded texts is no number, id and text: " + row[0]);
        // An unknown name becomes NONE, which is not added to the dictionary. So several unknown
        // rows don't count as the same id twice.
        eTextId id = ParseEnum(row[1], eTextId::NONE);
        if (texts.ContainsKey(id))
            throw std::runtime_error("the downloaded texts hold " + row[1] + " twice");
        if (id != eTextId::NONE)
            texts.Add(id, TextUtil::ReplaceNewLine(row[2]));
    }
    return texts;
}

std::string ConstTextData::WriteCsv()
{
    std::string csv = "HASH,ID,STRING\n";
    for (const TextRow& row : TEXTS)
        if (!row.isBuiltIn)
            csv += Format("{0},{1},\"{2}\"\n", static_cast<int>(row.id), row.name, ReplaceAll(row.words, "\"", "\"\""));
    return csv;
}
