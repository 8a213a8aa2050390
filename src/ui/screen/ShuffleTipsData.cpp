#include "ui/screen/ShuffleTipsData.h"

#include "core/util/Random.h"

ShuffleTipsData::Tips ShuffleTipsData::Choose(MasterTips& all)
{
    constexpr int HISTORY_MAX = 5;
    auto isGone = [](const Tips& tips) { return !tips; };   // the table was loaded anew
    ShuffleList.RemoveAll(isGone);
    HistoryArray.RemoveAll(isGone);
    if (ShuffleList.IsEmpty())
        for (Tips tips : all.dictionary())
            ShuffleList.Add(tips);
    if (ShuffleList.IsEmpty())
        return nullptr;

    int index = Random::Global().Int(0, ShuffleList.Count() - 1);   // the last one has to wait until it is alone
    Tips chosen = ShuffleList[index];
    ShuffleList.RemoveAt(index);
    HistoryArray.Add(chosen);
    if (HistoryArray.Count() > HISTORY_MAX) {
        ShuffleList.Add(HistoryArray[0]);
        HistoryArray.RemoveAt(0);
    }
    return chosen;
}
