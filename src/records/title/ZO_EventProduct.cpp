/*
 * Gathers pointers into eventProductList, in list order; they dangle once that list is changed or
 * destroyed.
 */
#include "records/title/ZO_EventProduct.h"

std::vector<const ZO_EventProductItem*> ZO_EventProduct::FindAll(const std::string& eventId) const {
    std::vector<const ZO_EventProductItem*> found;
    for (const ZO_EventProductItem& item : eventProductList)
        if (item.eventId == eventId) found.push_back(&item);
    return found;
}
