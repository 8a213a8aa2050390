/*
 * Declares the single call that registers the raid's scene classes.
 */
#pragma once

void RegisterSekai();
