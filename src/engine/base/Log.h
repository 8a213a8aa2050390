// One line on the error output per message. Notes can be switched off; errors are counted, so that a run can tell.
#pragma once

#include <string>

namespace Log {

void Info(const std::string& text);
void Warning(const std::string& text);
void Error(const std::string& text);

void SetVerbose(bool verbose);
int ErrorCount();

}
