#pragma once
#include <map>
#include <string>
#include <vector>

// What is wrong with the tables, each with its place: "monsterInfoList.csv:12: …".
using Faults = std::vector<std::string>;
using Curves = std::map<std::string, double, std::less<>>;

// One comma-separated file, formulas worked out.
//
// A first cell such as 0..99 stands for a hundred rows; in their other cells {…} is a formula, with n the row's number
// and the names of curves.csv. A sheet headed column,value holds one row, written downwards. A column "note" is for
// people.
class Sheet {
public:
    struct Row {
        int line = 0;
        std::vector<std::string> cells;
    };

    Sheet(std::string file, const std::string& text, const Curves& curves, Faults& faults);

    int Column(std::string_view name) const;  // -1: there is none
    std::string Place(const Row& row) const { return file + ":" + std::to_string(row.line) + ": "; }

    std::string file;
    std::vector<std::string> head;
    std::vector<Row> rows;
};
