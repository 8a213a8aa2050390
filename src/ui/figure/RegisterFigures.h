/*
 * Declares the one call that registers the figure components and LipSyncOthersData.
 */
#pragma once

void RegisterFigures();
