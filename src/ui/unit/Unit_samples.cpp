/*
 * Registers the unit sort dialog twice as a sample, once plain and once with priorities to choose
 * from.
 */
#include "rules/UnitSort.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/unit/UnitDialogs.h"

SAMPLE_DIALOG(OpenUnitSort(UnitSort::eSortType::POWER, UnitSort::SortTypes(), nullptr));
SAMPLE_DIALOG(OpenUnitSort(UnitSort::eSortType::LV, UnitSort::SortTypes(true), nullptr, UnitSort::ePriorityType::USE,
                           UnitSort::PrioritySortTypes()));
