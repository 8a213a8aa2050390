/*
 * Reads indented lines into a tree of statements. ReadLine sorts the words of a line into points,
 * options and plain words, and ReadDrawing hangs the line under the nearest one above that is
 * indented less. Files are read into one root, one after another, so their top statements stand
 * side by side.
 */
#include "tools/drawing/Statement.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <sstream>

// "12,-4", with a width "12,-4,6", as a corner "12,-4!"
static bool ReadPoint(const std::string& word, Point& point)
{
    int length = 0;
    point = {};
    // %n isn't counted in the result, hence the 2. It tells where the rest begins: "12,-4,6!"
    // leaves ",6!", which gives width 6 and a corner.
    if (sscanf(word.c_str(), "%lf,%lf%n", &point.x, &point.y, &length) != 2 || !length)
        return false;
    const char* rest = word.c_str() + length;
    if (*rest == ',') {
        char* end;
        point.width = strtod(rest + 1, &end);
        rest = end;
    }
    if (*rest == '!') {
        point.isCorner = true;
        rest++;
    }
    return !*rest;
}

static Statement ReadLine(const std::string& line, const std::string& place)
{
    Statement statement;
    statement.place = place;
    statement.indent = int(line.find_first_not_of(' '));
    std::istringstream words(line);
    for (std::string word; words >> word;) {
        Point point;
        size_t equals = word.find('=');
        if (ReadPoint(word, point))
            statement.points.push_back(point);
        else if (equals != std::string::npos && equals > 0)
            statement.options[word.substr(0, equals)] = word.substr(equals + 1);
        else
            statement.words.push_back(word);
    }
    return statement;
}

double Statement::Option(const std::string& name, double otherwise) const
{
    auto found = options.find(name);
    if (found == options.end())
        return otherwise;
    char* end;
    double number = strtod(found->second.c_str(), &end);
    if (found->second.empty() || *end)
        throw DrawingError(place + ": '" + found->second + "' is no number");
    return number;
}

void ReadDrawing(const std::filesystem::path& path, Statement& root)
{
    std::ifstream file(path);
    if (!file)
        throw DrawingError("can't read " + path.string());
    std::vector<Statement*> open = {&root};
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        number++;
        size_t begin = line.find_first_not_of(' ');
        if (begin == std::string::npos || line.compare(begin, 2, "//") == 0)
            continue;
        Statement statement = ReadLine(line, path.filename().string() + ":" + std::to_string(number));
        // The root has indent -1 and stays open. After indents 0, 2 and 4, a line at 2 closes the
        // last two and goes under the first.
        while (open.size() > 1 && open.back()->indent >= statement.indent)
            open.pop_back();
        if (statement.words.empty()) {   // the line above goes on
            Points& points = open.back()->points;
            points.insert(points.end(), statement.points.begin(), statement.points.end());
            // Options that are already there keep their values.
            open.back()->options.merge(statement.options);
            continue;
        }
        open.back()->inner.push_back(std::move(statement));
        // Adding to `inner` may move its statements, but the neighbours before this one have been
        // popped, so no open pointer is left dangling.
        open.push_back(&open.back()->inner.back());
    }
}

Statement ReadDrawings(const std::filesystem::path& folder, const std::string& extension)
{
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == extension)
            files.push_back(entry.path());
    // The folder gives its files in no fixed order, and later ones may use what earlier ones set.
    std::ranges::sort(files);
    Statement root;
    for (const std::filesystem::path& file : files)
        ReadDrawing(file, root);
    return root;
}
