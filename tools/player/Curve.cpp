/*
 * Draws how fast a run climbs through the stages, as curves in two charts of one SVG file. The
 * file is also the store for other runs: DrawCurve first collects their lines from it, adds a
 * fresh line for this run, then writes everything anew. Chart turns seconds and stages into
 * pixels, and both the grid and the paths go through it, so they always match.
 */
#include "tools/player/Curve.h"

#include <fstream>

#include "engine/text/Format.h"
#include "tools/player/StageGoals.h"

namespace {

constexpr double kChartTop = 50, kChartBottom = 370;
constexpr std::string_view kRunBegins = "<g id=\"";  // each run is one line of the file

// Places and strokes are in pixels, and Y grows downwards. In the first chart, four of eight hours
// lie at 50 + 280 / 2 = 190, and stage 400 of 800 at 370 - 320 / 2 = 210.
struct Chart {
    const char* title;
    double left, right;
    double unit;  // seconds
    int units, unitsAStroke, stages, stagesAStroke;

    double Span() const { return unit * units; }
    double X(double elapsed) const { return left + (right - left) * elapsed / Span(); }
    double Y(double stage) const { return kChartBottom - (kChartBottom - kChartTop) * stage / stages; }
};
constexpr Chart kCharts[] = {{"Stage over the first eight hours", 50, 330, kHour, 8, 1, 800, 100},
                             {"Stage over thirty days", 400, 940, kDay, 30, 5, 9000, 1000}};

// Compares addresses, so it needs the style object itself; a copy of the keen one would get the
// other colour.
const char* ColourOf(const Player::Style& style) { return &style == &Player::kKeen ? "#d9622b" : "#2b7fb8"; }

std::string Caption(double x, double y, const char* anchor, const std::string& words, const char* colour = "#444") {
    return Format("<text x=\"{0:F0}\" y=\"{1:F0}\" text-anchor=\"{2}\" fill=\"{3}\">{4}</text>\n", x, y, anchor, colour,
                  words);
}

std::string GridOf(const Chart& chart) {
    std::string grid = Caption(chart.left, kChartTop - 20, "start", chart.title), strokes;
    for (int stage = 0; stage <= chart.stages; stage += chart.stagesAStroke) {
        strokes += Format("M{0} {1:F0}H{2}", chart.left, chart.Y(stage), chart.right);
        grid += Caption(chart.left - 6, chart.Y(stage) + 4, "end", Number(stage));
    }
    for (int units = 0; units <= chart.units; units += chart.unitsAStroke) {
        const double x = chart.X(units * chart.unit);
        strokes += Format("M{0:F0} {1}V{2}", x, kChartTop, kChartBottom);
        grid += Caption(x, kChartBottom + 18, "middle", Number(units));
    }
    grid += Format("<path d=\"{0}\" stroke=\"#e2ddd0\"/>\n", strokes);
    for (const StageGoal& goal : kStageGoals)
        if (goal.within <= chart.Span())
            grid += Format("<circle cx=\"{0:F0}\" cy=\"{1:F0}\" r=\"4\" fill=\"{2}\"/>\n", chart.X(goal.within),
                           chart.Y(goal.stage), ColourOf(*goal.style));
    return grid;
}

// A staircase that skips what is smaller than a pixel.
std::string PathOf(const Player& player, const Chart& chart) {
    std::string path = Format("M{0} {1}", chart.left, kChartBottom);
    int lastX = int(chart.left), height = int(kChartBottom);
    // The list has one moment for each stage in order, so counting along gives the stage, from 1.
    for (int stage = 1; const Moment& moment : player.progress.cleared) {
        if (moment.elapsed > chart.Span() || stage > chart.stages) break;
        const int x = int(chart.X(moment.elapsed));
        // Writes only when the curve enters a new pixel column: up to the height reached so far,
        // then across. Stages within one column just raise the height, and the last height is
        // drawn after the loop.
        if (std::exchange(lastX, x) != x) path += Format("V{0}H{1}", height, x);
        height = int(chart.Y(stage++));
    }
    return path + Format("V{0}", height);
}

}  // namespace

void DrawCurve(const Player& player, const std::string& run, const std::string& file) {
    // The closing quote belongs to it, so that a run called "a1" doesn't also replace "a10".
    const std::string ownBegins = Format("{0}{1}\"", kRunBegins, run);
    std::set<std::string> runs;
    // Must be read before the file is opened for writing, which empties it. If there is none yet,
    // no lines are found.
    std::ifstream before(file);
    for (std::string line; std::getline(before, line);)
        if (line.starts_with(kRunBegins) && !line.starts_with(ownBegins)) runs.insert(line);
    // Both curves share one path and one line, as a later run keeps or drops whole lines.
    runs.insert(Format("{0} stroke=\"{1}\" fill=\"none\" opacity=\"0.8\"><path d=\"{2}{3}\"/></g>", ownBegins,
                       ColourOf(player.style), PathOf(player, kCharts[0]), PathOf(player, kCharts[1])));

    std::ofstream picture(file);
    picture << "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"960\" height=\"430\" font-family=\"sans-serif\" "
               "font-size=\"13\">\n<rect width=\"960\" height=\"430\" fill=\"#fffdf7\"/>\n";
    for (const Chart& chart : kCharts) picture << GridOf(chart);
    picture << Caption(50, 415, "start", "keen: eight hours a day", ColourOf(Player::kKeen))
            << Caption(250, 415, "start", "casual: three times twenty minutes", ColourOf(Player::kCasual))
            << Caption(940, 415, "end", "a line for each seed, a dot for each goal");
    for (const std::string& line : runs) picture << line << '\n';
    if (!(picture << "</svg>\n")) throw std::runtime_error(file + " can't be written");
}
