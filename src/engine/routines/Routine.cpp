/*
 * Runs coroutines in numbered slots and steps them from Routines::Frame. A routine that awaits a
 * Wait joins the waiting list; the frame resumes those whose wait is over and keeps the others in
 * order. Freeing a slot raises its life number, by which handles and list entries from an earlier
 * use are told apart. A routine stopped during its own step cannot be destroyed there, so it goes
 * to the halted list when it next suspends. All this is global and without locks, so it belongs to
 * one thread.
 */
#include "engine/routines/Routine.h"

#include <cstdio>
#include <exception>

#include "engine/Mistakes.h"
#include "engine/scene/Object.h"

namespace {

using Handle = std::coroutine_handle<Routine::promise_type>;

// While inStep is set the coroutine is running and must not be destroyed. If alive is cleared
// meanwhile, its next wait ends it.
struct Slot {
    Handle handle;
    const Component* owner = nullptr;
    uint32_t life = 1;
    bool alive = false, inStep = false;
};
// What a frame looks at: kept apart from the slots, so that a thousand waiting routines are a short walk.
struct Waiting {
    // A frame number or seconds, depending on the kind.
    double until;
    int64_t since;  // the frame in which the wait began; none ends within it
    int slot;
    uint32_t life;
    Wait::Kind kind;
};

std::vector<Slot> slots;
std::vector<int> freeSlots, halted;
std::vector<Waiting> waiting, walk;    // in the order in which they began to wait
std::unordered_map<int, Wait> others;  // waits for routines and conditions, by slot
double unscaledNow = 0;

void Free(int i) {
    Slot& slot = slots[i];
    // The slot is emptied before the destruction and offered again after it, because destructors
    // of the routine's locals run there and may call back into this code.
    const Handle handle = std::exchange(slot.handle, nullptr);
    ++slot.life;
    slot.alive = false;
    slot.owner = nullptr;
    others.erase(i);
    handle.destroy();
    freeSlots.push_back(i);
}

void FreeHalted() {
    // Counted anew at each step, as destroying one routine may halt another.
    for (size_t i = 0; i < halted.size(); ++i) Free(halted[i]);
    halted.clear();
}

bool IsOver(const Waiting& w) {
    // So Frames(0) ends in the next frame, just as Frames(1) does.
    if (Time::frame <= w.since) return false;
    switch (w.kind) {
        case Wait::kFrames: return Time::frame >= w.until;
        case Wait::kGameTime: return Time::now >= w.until;
        case Wait::kUnscaledTime: return unscaledNow >= w.until;
        case Wait::kRealTime: return Time::real >= w.until;
        case Wait::kRoutine: return !others.at(w.slot).routine.IsRunning();
        // Calls a copy, because the condition may stop its own routine, and that erases the
        // original from `others`.
        case Wait::kUntil: return std::function(others.at(w.slot).condition)();
    }
    return true;
}

// Lies in the unused memory itself, so the lists need no room of their own.
struct FreeBlock {
    FreeBlock* next;
};
constexpr size_t kStep = 64, kLargest = 2048;
FreeBlock* freeBlocks[kLargest / kStep + 1];

}  // namespace

void* Routine::promise_type::operator new(size_t size) {
    // Rounded up to steps of 64: 100 bytes take a block of 128 from list 2.
    const size_t list = (size + kStep - 1) / kStep;
    if (size > kLargest) return ::operator new(size);
    if (FreeBlock* block = freeBlocks[list]) {
        freeBlocks[list] = block->next;
        return block;
    }
    return ::operator new(list* kStep);
}

void Routine::promise_type::operator delete(void* memory, size_t size) {
    if (size > kLargest) return ::operator delete(memory);
    // Must round as operator new does, or a block would land in a list of larger ones. Blocks stay
    // here for reuse and do not go back to the heap.
    FreeBlock*& first = freeBlocks[(size + kStep - 1) / kStep];
    first = new (memory) FreeBlock{first};
}

Routine Routine::promise_type::get_return_object() {
    // Runs before the initial suspension, which already needs the slot number.
    slot = Routines::Start(owner, Handle::from_promise(*this));
    return {slot, slots[slot].life};
}

Routine::promise_type::Halt Routine::promise_type::initial_suspend() noexcept {
    return {owner->IsEnabled() && owner->GetObject().IsActive()};
}

void Routine::promise_type::unhandled_exception() {
    try {
        // Thrown again only to learn what it is. Once reported, the routine ends and its owner
        // goes on.
        throw;
    } catch (const std::exception& e) {
        Mistakes::Report("a routine of " + std::string(owner->GetType().name) + " failed: " + e.what());
    }
}

bool Routine::IsRunning() const {
    // The slot may have passed to another routine since, which the life number reveals.
    return _slot >= 0 && size_t(_slot) < slots.size() && slots[_slot].life == _life && slots[_slot].alive;
}

void Routine::Stop() {
    if (!IsRunning()) return;
    slots[_slot].alive = false;
    // In the midst of a step it is only marked; Wait::await_suspend then halts it.
    if (!slots[_slot].inStep) Free(_slot);
}

void Routine::Restart(Routine flow) {
    Stop();
    *this = flow;
}

// Suspending here is final: no wait is noted, so nothing resumes the routine, and the next
// FreeHalted destroys it.
void Routine::promise_type::Halt::await_suspend(Handle handle) const noexcept {
    const int slot = handle.promise().slot;
    slots[slot].alive = slots[slot].inStep = false;
    halted.push_back(slot);
}

void Wait::await_suspend(Handle handle) {
    const int i = handle.promise().slot;
    Slot& slot = slots[i];
    slot.inStep = false;
    if (!slot.alive) return halted.push_back(i);
    waiting.push_back({until, Time::frame, i, slot.life, kind});
    // Replaces what an earlier wait of this slot may have left; IsOver relies on finding an entry.
    if (kind == kRoutine || kind == kUntil) others.insert_or_assign(i, *this);
}

Wait Frames(int count) { return {Wait::kFrames, double(Time::frame + count), {}, {}}; }
Wait Seconds(float seconds) { return {Wait::kGameTime, Time::now + seconds, {}, {}}; }
Wait UnscaledSeconds(float seconds) { return {Wait::kUnscaledTime, unscaledNow + seconds, {}, {}}; }
Wait RealSeconds(float seconds) { return {Wait::kRealTime, Time::real + seconds, {}, {}}; }
Wait Until(std::function<bool()> condition) { return {Wait::kUntil, 0, {}, std::move(condition)}; }
Wait Ended(Routine routine) { return {Wait::kRoutine, 0, routine, {}}; }

int Routines::Start(Component* owner, Handle handle) {
    if (freeSlots.empty()) {
        freeSlots.push_back(int(slots.size()));
        slots.emplace_back();
    }
    const int i = freeSlots.back();
    freeSlots.pop_back();
    Slot& slot = slots[i];
    slot.handle = handle;
    slot.owner = owner;
    // In a step from the start, so that a Stop during its first stretch does not destroy it.
    slot.alive = slot.inStep = true;
    owner->_hasRoutines = true;
    return i;
}

void Routines::Frame() {
    unscaledNow += Time::unscaledDelta;
    FreeHalted();
    // What begins to wait during the walk goes into the other list and is not looked at before the
    // next frame.
    walk.swap(waiting);
    for (const Waiting& w : walk) {
        // Entries of stopped routines are dropped here, since Free leaves them in the list.
        if (slots[w.slot].life != w.life) continue;
        if (!IsOver(w)) {
            if (slots[w.slot].life == w.life) waiting.push_back(w);  // a condition may have stopped it
            continue;
        }
        // The condition may have held and yet stopped its own routine.
        if (slots[w.slot].life != w.life) continue;
        slots[w.slot].inStep = true;
        // No reference to the slot is kept across this, because the routine may start others and
        // so move the slots.
        slots[w.slot].handle.resume();
    }
    walk.clear();
    FreeHalted();
}

void Routines::StopAll(const Component& owner) {
    // By index, as Free may run code that adds slots.
    for (size_t i = 0; i < slots.size(); ++i) {
        if (slots[i].owner != &owner || !slots[i].alive) continue;
        slots[i].alive = false;
        if (!slots[i].inStep) Free(int(i));
    }
}

int Routines::Count() {
    return int(std::count_if(slots.begin(), slots.end(), [](const Slot& slot) { return slot.alive; }));
}

void Routines::Reset() {
    // Frees even a routine in its step, so this must not be called from within one. The slots
    // remain, and their life numbers keep old handles from matching new routines.
    for (size_t i = 0; i < slots.size(); ++i)
        if (slots[i].alive) Free(int(i));
    // Those no longer alive were passed over above and are freed here, so none is freed twice.
    FreeHalted();
    waiting.clear();
    unscaledNow = 0;
}
