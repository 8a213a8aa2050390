/*
 * Declares the one call that registers the shops' component classes.
 */
#pragma once

void RegisterShop();
