/*
 * Declares the call that registers the manager and its print command.
 */
#pragma once

void RegisterMaster();
