/*
 * Shows once a second how much of the C library's heap is in use, and how much it holds free.
 */
#include "settings/developer/overlays/ZO_MemoryChecker.h"

#include <malloc.h>

#include "engine/text/Format.h"

void EngineMemoryChecker::Update() {
    constexpr float kMegabyte = 1'048'576;
    const auto heap = mallinfo2();
    // Large blocks that were mapped separately are counted in hblkhd and not in uordblks, so both
    // are added.
    Used = float(heap.uordblks + heap.hblkhd) / kMegabyte;
    Unused = float(heap.fordblks) / kMegabyte;
    Total = Used + Unused;
    const auto text = [](float megabytes) { return Format(" {0:0.0} MB ", megabytes); };
    UsedText = text(Used);
    UnusedText = text(Unused);
    TotalText = text(Total);
}

void ZO_MemoryChecker::OnStart() {
    textMemoey->GetObject().SetActive(true);
    IEShow();
}

// Runs without end, and waits in real seconds so that the game's speed doesn't change the pace.
Routine ZO_MemoryChecker::IEShow() {
    while (true) {
        engineMemoryChecker.Update();
        textMemoey->text = Format("Used : {0}\nUnused : {1}\nTotal :{2}", engineMemoryChecker.UsedText,
                                  engineMemoryChecker.UnusedText, engineMemoryChecker.TotalText);
        co_await RealSeconds(1);
    }
}
