/*
 * Opens the deck settings; the number must be a valid ZO_Deck::Type.
 */
#include "monster/decks/PopupDeckSetting.h"
#include "ui/menu/BottomHudController.h"

void BottomHudController::OnClickParty(int deckType) { PopupDeckSetting::Open({.deckType = ZO_Deck::Type(deckType)}); }
