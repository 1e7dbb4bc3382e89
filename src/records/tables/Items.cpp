/*
 * Looks up item types, mail templates and coupons, by a scan for a code and through the
 * container's own search for the rest.
 */
#include "records/tables/Items.h"

#include "records/tables/GameData.h"

const data_ItemType* data_ItemType::Find(Type type) { return Tables().itemTypeList.Find(type); }

const data_ItemType* data_ItemType::Find(std::string_view vcKey) {
    return FirstRow(Tables().itemTypeList, [&](const auto& row) { return row.vcKey == vcKey; });
}

// Returns a copy, so that a missing row can give an empty string.
std::string data_ItemType::FindVcKey(Type type) {
    const data_ItemType* row = Find(type);
    return row ? row->vcKey : std::string();
}

const data_MailInfo* data_MailInfo::Find(Type mailType) { return Tables().mailInfoList.Find(mailType); }

bool data_CouponInfo::Find(const std::string& input) { return Tables().couponInfoDic.contains(input); }
