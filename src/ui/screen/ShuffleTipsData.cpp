/*
 * Draws a random row from those that wait in ShuffleList and keeps it in HistoryArray until five
 * others have been chosen after it. Both lists live from call to call, and rows go round between
 * them.
 */
#include "ui/screen/ShuffleTipsData.h"

#include "core/util/Random.h"

ShuffleTipsData::Tips ShuffleTipsData::Choose(MasterTips& all, int contentsId)
{
    constexpr int HISTORY_MAX = 5;
    auto isGone = [](const Tips& tips) { return !tips; };   // the table was loaded anew
    ShuffleList.RemoveAll(isGone);
    HistoryArray.RemoveAll(isGone);
    if (ShuffleList.IsEmpty())
        for (Tips tips : all.dictionary())
            ShuffleList.Add(tips);

    List<Tips> candidates;
    for (const Tips& tips : ShuffleList)
        if (contentsId == 0 || tips->value == contentsId)
            candidates.Add(tips);
    // Takes one at most, as the loop ends once there is a candidate. It leaves the history here
    // and is added again below as the newest.
    for (int i = 0; i < HistoryArray.Count() && candidates.IsEmpty(); i++)   // all were shown lately: the oldest again
        if (contentsId == 0 || HistoryArray[i]->value == contentsId) {
            candidates.Add(HistoryArray[i]);
            HistoryArray.RemoveAt(i);
        }
    if (candidates.IsEmpty())
        return nullptr;

    int index = Random::Global().Int(0, candidates.Count() - 1);   // the last one has to wait until it is alone
    Tips chosen = candidates[index];
    ShuffleList.Remove(chosen);
    HistoryArray.Add(chosen);
    // The sixth entry sends the oldest back, to be drawn from the next call on.
    if (HistoryArray.Count() > HISTORY_MAX) {
        ShuffleList.Add(HistoryArray[0]);
        HistoryArray.RemoveAt(0);
    }
    return chosen;
}
