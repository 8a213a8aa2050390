// What the server's codes are called, for the log.
#pragma once

#include <string>

std::string NameOfResultCode(int code);   // empty for those without a name
