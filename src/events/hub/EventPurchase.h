#pragma once
#include "engine/routines/Routine.h"
#include "engine/scene/Component.h"

// The wait of a screen for what the server grants: the busy overlay stands for a moment at least, and for seven seconds
// more at most.
//
//     const auto answer = _purchase->Begin(0.8f, [page = Ref(this)] { say what was bought; if (page) … });
//     ZO_CloudScript::…([answer](bool bought) { answer(bought); });
//
// An unanswered call is repeated, so the answer may come when the wait is over, or the screen closed or opened again:
// it is announced all the same. Whatever must be given back belongs into the caller's callback.
class EventPurchase : public Component {
    COMPONENT(EventPurchase, Component)

public:
    using Answer = std::function<void(bool success)>;

    Answer Begin(float waitTime, std::function<void()> onDone);

    static void Tell(std::string message);

private:
    enum class PurchaseSate { Working, Fail, Done };
    Routine IEPurchaseResult(std::shared_ptr<PurchaseSate> state, float waitTime, std::function<void()> onDone);

    Routine _IEPurchaseResult;
};
