/*
 * Declares the one call that registers the album's person components.
 */
#pragma once

void RegisterPerson();
