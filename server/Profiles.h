// What players say of themselves.
#pragma once

#include <string>

namespace Profiles {

void CheckName(const std::string& name);   // a Refusal when it is blank or too long

}
