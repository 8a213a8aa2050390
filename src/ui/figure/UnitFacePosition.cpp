/*
 * Stores a face rectangle for each layer of a unit's picture and hands it out again. An unknown
 * unit or layer yields an empty Rect.
 */
#include "ui/figure/UnitFacePosition.h"

#include <string>

void UnitFacePosition::SetCharaFacePosition(int unitId, const List<List<std::string>>& rows)
{
    if (!unitFacePositionDictionary.ContainsKey(unitId))
        unitFacePositionDictionary.Add(unitId, {});
    Dictionary<int, Rect>& layers = unitFacePositionDictionary[unitId];
    for (int layer = 0; layer < rows.Count(); layer++) {
        auto number = [&](Columns column) { return std::stof(rows[layer][static_cast<int>(column)]); };
        // The key is the row's index, not its LAYER column, so rows must come sorted and without
        // gaps. std::stof throws on text that is no number.
        layers.Add(layer,
                   {number(Columns::POS_X), number(Columns::POS_Y), number(Columns::WIDTH), number(Columns::HEIGHT)});
    }
}

Rect UnitFacePosition::GetCharaFacePosition(int unitId, int layer) const
{
    const Dictionary<int, Rect>* layers = unitFacePositionDictionary.TryGet(unitId);
    return layers ? layers->Get(layer, {}) : Rect{};
}
