#include "services/backend/functions/Functions.h"

// Mail to other players is for the operator, who has other ways.
std::string CS_SendMail(FunctionCall&) { Refuse(BackendError::kNotAllowed, "Players can't send mail"); }
