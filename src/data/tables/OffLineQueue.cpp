/*
 * Keeps tasks for the server as JSON text and sums up what the waiting ones hold. A task goes in
 * by add; settle only notes its id in a temporary table, which hides it from the view that
 * itemUses and score read. The row itself goes later, in removeSettled.
 */
#include "data/tables/OffLineQueue.h"

#include <SQLiteCpp/Exception.h>

#include <algorithm>

#include "platform/flow/Clock.h"

namespace {

SqlDatabase& database() {
    return ARDatabase::instance().open();
}

}  // namespace

int OffLineQueue::add(const std::string& name, const Json& task) {
    Transaction transaction;
    removeSettled();  // first, since the new row may get the id of one that is gone
    database().run("INSERT INTO offlinequeues (task_name, task, created_at) VALUES (?, ?, ?)",
                   {name, task.write(), Clock::instance().sinceEpoch() / 1000});
    const int id = database().value("SELECT last_insert_rowid()").toInt();
    transaction.release();
    return id;
}

void OffLineQueue::settle(int id) {
    database().run("INSERT OR IGNORE INTO settledtasks VALUES (?)", {id});
}

void OffLineQueue::removeSettled() {
    Transaction transaction;
    // The rows go first, since the next statement empties the list that names them.
    database().run("DELETE FROM offlinequeues WHERE id IN (SELECT id FROM settledtasks)");
    database().run("DELETE FROM settledtasks");
    transaction.release();
}

void OffLineQueue::tidy(int atLeast) {
    if (!ARDatabase::instance().isOpen()) return;  // a game that ends before it needs no new databases
    try {
        // With nothing settled, 0 >= 1 fails and the file isn't touched.
        if (database().value("SELECT count(*) FROM settledtasks").toInt() >= atLeast) removeSettled();
    } catch (const SQLite::Exception&) {
        // They are still settled, and nobody sends them again.
    }
}

Json OffLineQueue::taskOf(const Json& row) {
    return Json::parse(row["task"].toText()).value_or(Json());
}

Json OffLineQueue::contextOf(const Json& row) {
    // The context is a text within the task's text, so it is parsed on its own.
    return Json::parse(taskOf(row)["context"].toText()).value_or(Json());
}

std::map<int, int> OffLineQueue::itemUses() {
    std::map<int, int> uses;
    const auto add = [&uses](const Json& used) { uses[used["item_id"].toInt()] += used["use_count"].toInt(); };
    const auto isFree = [](const Json& used) { return used["free_use"].toBool(); };
    for (const Json& row : OffLineQueue().find()) {
        const Json context = contextOf(row);
        const Json::Array& ofPlay = context["use_items"].elements();
        if (!isFree(context)) add(context);
        // One free use, or a try_item, leaves out the whole list of the play: with item 3 paid and
        // item 5 free, neither counts. The context's own item was added before this.
        if (context["try_item"].toInt() > 0 || std::ranges::any_of(ofPlay, isFree)) continue;
        for (const Json& used : ofPlay) add(used);
    }
    uses.erase(0);
    return uses;
}

std::int64_t OffLineQueue::score() {
    std::int64_t sum = 0;
    for (const Json& row : OffLineQueue().find()) sum += contextOf(row)["score"].toInt64();
    return sum;
}
