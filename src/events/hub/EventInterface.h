#pragma once
#include <functional>

struct data_EventInfo;

// A page of the event hub. The hub calls DoShow and then Init when it is chosen, OnHide when it leaves the screen, and
// DoClear when the hub closes.
class EventInterface {
public:
    using Action = std::function<void()>;

    virtual ~EventInterface() = default;
    virtual void DoShow(const data_EventInfo& eventInfo) = 0;
    virtual void OnHide() {}
    // The first: the main screen's dots must be looked at after closing. The second: what can be claimed has changed.
    virtual void Init(Action needUpdateCallback, Action onClickItemCallback) = 0;
    virtual void TakeGift() {}  // as its stamp or its button for taking does
    virtual void SetLeftTime() {}
    virtual void Refresh() {}  // once a second, with the entries
    virtual void DoClear() {}
};
