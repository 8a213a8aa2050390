// Runs the benchmarks, and prints their figures without what the library has to say about the machine.
#include <benchmark/benchmark.h>
#include <unistd.h>

struct Figures : benchmark::ConsoleReporter {
    Figures() : ConsoleReporter(isatty(STDOUT_FILENO) ? OO_Color : OO_None) {}

    bool ReportContext(const Context& context) override
    {
        name_field_width_ = context.name_field_width;
        return true;
    }
};

int main(int count, char** arguments)
{
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments))
        return 1;
    Figures figures;
    return benchmark::RunSpecifiedBenchmarks(&figures) == 0;
}
