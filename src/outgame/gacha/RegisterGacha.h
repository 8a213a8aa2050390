/*
 * Declares the one call that registers the gacha components.
 */
#pragma once

void RegisterGacha();
