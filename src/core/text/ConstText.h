// The fixed texts of labels and dialogs. Those built into the program are always there; the others come with the
// downloaded data, and show the name of their id until then.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Format.h"

enum class eTextId : int;

namespace ConstText {

std::string Name(eTextId id);
bool IsNoneTxt(eTextId id);

// The text with its arguments. In texts that show ranks they become "1st", "22nd" and so on.
std::string FormatWith(eTextId id, FormatArguments arguments);
template <class... Args>
std::string Format(eTextId id, const Args&... arguments)
{
    return FormatWith(id, {FormatArgument(arguments)...});
}
bool IsRankTextId(eTextId id);
FormatArgument AddRankSuffix(const FormatArgument& argument);   // what is no positive whole number stays as it is

}

class ConstTextData : public Singleton<ConstTextData> {
public:
    // The texts as they are downloaded: CSV with the columns HASH, ID and STRING. Ids that this program doesn't know are
    // skipped.
    static Dictionary<eTextId, std::string> ReadCsv(const std::string& csv);
    static std::string WriteCsv();   // the program's own rows, in the same form

    static void CreateInstanceAndLoadInitialize(const std::string& csv = WriteCsv());

    Dictionary<eTextId, std::string> ConstTextDictionary;
};
