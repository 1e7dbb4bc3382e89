/*
 * Times labels whose text changes in each frame, labels that stay as they are, and a long page
 * that wraps. The labels and the list are kept between frames, as their warm-up serves the later
 * figures.
 */
#include "engine/drawing/Text.h"

#include <string>
#include <vector>

#include "Bench.h"
#include "engine/platform/Platform.h"

MEASURES(text) {
    Platform platform;
    const TextStyle style{.size = 20, .contour = 2, .alignX = AlignX::Centre};
    // Neighbours get unlike numbers: 1 gives 7919K, and 13 gives 102947, cut to 2947K.
    const auto number = [](int i) { return std::to_string(i * 7919 % 100000) + "K"; };

    std::vector<TextPicture> texts(200);
    DrawList list;
    const auto frame = [&](int change) {
        list.Clear({});
        list.BeginRun(Space::Interface);
        for (int i = 0; i < int(texts.size()); ++i) {
            texts[i].Set(number(i + change), style, {120, 40});
            texts[i].Draw(list, {});
        }
    };
    // Goes through the same hundred changes as the measurement below, which therefore shows no
    // text for the first time.
    for (int i = 0; i < 100; ++i) frame(i);
    int i = 0;
    Measure("200 labels that all change, in ms", 1.5, Milliseconds([&] { frame(++i % 100); }));
    // Sets the texts beforehand, so that even the first measured frame finds them unchanged.
    frame(0);
    Measure("200 labels that stay, in ms", 0.15, Milliseconds([&] { frame(0); }));
    const auto twoFrames = [&] {
        frame(0);
        frame(1);
    };
    Measure("memory taken by their frames", 0, double(Allocations(twoFrames)));

    TextPicture page;
    std::string words;
    for (int n = 0; n < 100; ++n) words += "몬스터를 물리치고 word 冒険は ";
    Measure("a new page of 2,000 letters, in ms", 1, Milliseconds([&] {
                // The growing number in front makes each text a new one.
                page.Set(std::to_string(++i) + words, {.font = FontRole::Text, .wraps = true, .fits = false}, {400, 0});
            }));
}
