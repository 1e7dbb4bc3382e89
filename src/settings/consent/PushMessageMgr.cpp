/*
 * Runs the callback before the call returns; it must not be empty.
 */
#include "settings/consent/PushMessageMgr.h"

void PushMessageMgr::DoCheckPushAgrement(const std::function<void()>& callback) { callback(); }
