/*
 * Holds the rows of what events sell, pay for achievements and hand out by day of attendance.
 * ZO_EventProduct owns the three lists and offers two lookups: FindAll gathers the sale items of
 * one event, while FindForAttendItem looks for a single row by its day. Both give out pointers
 * into the lists, so the lists must not be changed or read anew while a result is in use.
 */
#pragma once
#include "records/EventSub.h"
#include "records/LimitedType.h"
#include "records/saved/Find.h"
#include "records/tables/LiveEvents.h"

struct ZO_Goods {
    std::string vcKey;
    int amount = 0;
    FIELDS(vcKey, amount)
};

// Something that an event sells for a currency.
struct ZO_EventProductItem {
    int index = 0;
    std::string eventId;
    std::string productId;
    LimitedType limitedType = LimitedType::No;
    int limitQuantity = 0;
    std::string priceType;
    int price = 0;
    // An item can hold several goods, each with its own amount, against the one price above.
    std::vector<ZO_Goods> goods;
    FIELDS(index, eventId, productId, limitedType, limitQuantity, priceType, price, goods)
};

// Carries no event id, so unlike the sale items these rows can't be told apart by event.
struct ZO_AchieveProductItem {
    std::string productId;
    std::string rewardType;
    EventSub achieveType = EventSub::No;  // whose count opens this step of the reach event
    int amount = 0;
    int condition = 0;
    FIELDS(productId, rewardType, achieveType, amount, condition)
};

struct ZO_AttendItem {
    int day = 0;
    int amount = 0;
    std::string rewardType;
    FIELDS(day, amount, rewardType)
};

// The title data "EventProduct": what events sell and pay out.
struct ZO_EventProduct {
    std::vector<ZO_EventProductItem> eventProductList;
    std::vector<ZO_AchieveProductItem> achieveProductItemList;
    std::vector<ZO_AttendItem> attendation7NewItemList;
    FIELDS(eventProductList, achieveProductItemList, attendation7NewItemList)

    std::vector<const ZO_EventProductItem*> FindAll(const std::string& eventId) const;
    const ZO_AttendItem* FindForAttendItem(int day) const {
        return FindFirst(attendation7NewItemList, &ZO_AttendItem::day, day);
    }
};
