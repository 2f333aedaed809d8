// What texts cost, with their glyphs drawn before, except for the last one.
#include <benchmark/benchmark.h>
#include "engine/core/text.hpp"
#include "engine/text/text_layout.hpp"

namespace {

/// 200 characters, tags included.
std::string chatLine() {
    // The tags count towards the 200 too. After them come ideographs seven code points apart, with
    // a comma as every fifteenth.
    std::string line = "<color=#ffdd23>[世界]</color><link=42>屠龙勇士</link>：";
    for (int i = 0; charactersOf(line).size() < 200; ++i)
        appendCharacter(line, i % 15 == 14 ? U'，' : static_cast<char32_t>(0x4E00 + i * 7));
    return line;
}

void layOutChatLine(benchmark::State& state) {
    // Two texts that differ in their last character take turns, so update() never gets the one it
    // has just laid out.
    const std::string lines[] = {chatLine(), chatLine() + "。"};
    TextStyle style;
    style.fontSize = 20;
    TextLayout layout;
    for (int i = 0; auto _ : state) layout.update(lines[++i % 2], style, 600, 200);
}
BENCHMARK(layOutChatLine);

void measureChatLine(benchmark::State& state) {
    const std::string line = chatLine();
    for (auto _ : state) benchmark::DoNotOptimize(TextLayout::measure(line, {}, 600));
}
BENCHMARK(measureChatLine);

// The opposite of layOutChatLine: the same text, style and size each time.
void unchangedChatLine(benchmark::State& state) {
    const std::string line = chatLine();
    TextLayout layout;
    for (auto _ : state) layout.update(line, {}, 600, 200);
}
BENCHMARK(unchangedChatLine);

void drawNewGlyph(benchmark::State& state) {
    // Needs this font on the machine; 2 picks a face from the collection.
    const auto font = Font::fromFile("/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", 2);
    // A new character each iteration, 5000 from U+4E00 to U+6187, so no glyph is drawn twice.
    char32_t c = 0x4E00;
    for (auto _ : state) font->glyph(font->find(c++).glyph, 20, Font::Upright);
}
BENCHMARK(drawNewGlyph)->Iterations(5000);

}  // namespace
