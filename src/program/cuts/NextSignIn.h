#pragma once

// While it lives, each upload is followed by a look at what the backend then has: a sign-in at another device must
// succeed with that at any moment. Else it reports a mistake.
class NextSignIn {
public:
    NextSignIn();
    ~NextSignIn();
    NextSignIn(const NextSignIn&) = delete;
};
