// The pages that the game shows from the web, and the pictures on them. Where content/pages/help/index/4.html doesn't
// exist, content/pages/help/index.html answers for it.
#pragma once

#include <optional>
#include <string>

namespace WebPages {

std::optional<std::string> Find(std::string address);   // "/help/index/4", "/pictures/home_banner_1.png"

}
