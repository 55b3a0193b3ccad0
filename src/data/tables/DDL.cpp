/*
 * Holds the SQL that lays out both databases, as two scripts for one connection. MAIN names no
 * schema, so its tables go into the connection's main file, while QUEUE writes into a schema
 * called treminoQueue, which must be attached before it runs. Each script has several statements
 * and so needs SqlDatabase::execute, since a prepared statement takes in just the first. IF NOT
 * EXISTS makes them repeatable: tables that are there keep their rows, but also their old
 * definition. The classes in data/tables name these tables and columns in plain strings, so a
 * renamed one fails only when it is used.
 */
#include "data/tables/DDL.h"

namespace DDL {

// For an older file, SqlDatabase::addMissingColumns builds these tables in memory and compares
// column names. A missing ended_play becomes "ALTER TABLE status ADD COLUMN ended_play INTEGER
// DEFAULT -1", and the rows already there read -1. Only name, type and default are carried over,
// so a new column can't bring a key or another constraint, and its default must be a constant. A
// changed type or default of a known column doesn't reach older files. The keys matter to callers:
// presents tells a new question from a known one by its key, while checkpoints has none and takes
// the same checkpoint_id twice.
const char* const MAIN = R"(
CREATE TABLE IF NOT EXISTS users (
    memid TEXT PRIMARY KEY, nickname TEXT, fbid TEXT, total_score INTEGER DEFAULT 0, progress INTEGER,
    total_stars INTEGER DEFAULT 0, specialstage_stars INTEGER DEFAULT 0, rank TEXT, status TEXT, age TEXT, sex TEXT,
    life_present INTEGER DEFAULT 0, life_request INTEGER DEFAULT 0, help_present INTEGER DEFAULT 0,
    regist_time INTEGER DEFAULT 0, never_link_to_facebook INTEGER DEFAULT 0,
    never_get_review_present INTEGER DEFAULT 0, not_want_review INTEGER DEFAULT 0, latest_review_read REAL,
    latest_login REAL, latest_purchase REAL, showed_buy_limited_item_window INTEGER DEFAULT 0,
    showed_weekly_window INTEGER DEFAULT 0, xpromo_popup_shown_date INTEGER DEFAULT 0, synced INTEGER DEFAULT 0,
    normal_total_stars INTEGER DEFAULT 0, extra_total_stars INTEGER DEFAULT 0, extra_progress TEXT,
    star_level INTEGER DEFAULT 1, twid TEXT, icon_url TEXT, access_key TEXT, access_secret TEXT,
    onetime_item_id INTEGER DEFAULT 0, onetime_item_name TEXT);
CREATE TABLE IF NOT EXISTS levels (
    level_id INTEGER PRIMARY KEY, map_id INTEGER, position TEXT, next_map_id INTEGER, prev_map_id INTEGER,
    map_type TEXT DEFAULT 'level', high_score INTEGER DEFAULT 0, cleared INTEGER DEFAULT 0, color INTEGER DEFAULT 0,
    opened INTEGER DEFAULT 0, max_star INTEGER DEFAULT 0, next_level_id INTEGER, prev_level_id INTEGER,
    area INTEGER, extra_high_score INTEGER DEFAULT 0, extra_cleared INTEGER DEFAULT 0,
    extra_opened INTEGER DEFAULT 0, extra_max_star INTEGER DEFAULT 0, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS icons (
    id INTEGER PRIMARY KEY AUTOINCREMENT, data BLOB, width INTEGER, height INTEGER, user_memid TEXT);
CREATE TABLE IF NOT EXISTS items (
    item_id INTEGER PRIMARY KEY, name TEXT, description TEXT, total_count INTEGER DEFAULT 0, price INTEGER,
    item_type TEXT, situation INTEGER, order_no INTEGER, synced INTEGER DEFAULT 0, buy_count INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS messages (
    message_id INTEGER PRIMARY KEY, user_memid TEXT, message_title TEXT, message_body TEXT, message_type TEXT,
    item_id INTEGER, gift_count INTEGER, gift_token TEXT, unlock_token TEXT, expire_time INTEGER,
    read INTEGER DEFAULT 0, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS settings (
    memid TEXT PRIMARY KEY, bgm INTEGER DEFAULT 1, sound_effect INTEGER DEFAULT 1, voice_effect INTEGER DEFAULT 1,
    notification INTEGER DEFAULT 1, is_fb_connect INTEGER DEFAULT 1, not_reopen TEXT, synced INTEGER DEFAULT 0,
    is_tw_connect INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS rankings (
    id INTEGER PRIMARY KEY, level_id INTEGER, ranking_data TEXT, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS status (
    memid TEXT PRIMARY KEY, cleared_stage INTEGER, opened_stage INTEGER DEFAULT 0, head_map_id INTEGER DEFAULT 0,
    unread_count INTEGER DEFAULT 0, last_play_level INTEGER, initialized INTEGER DEFAULT 0,
    recovery_checkpoint_id INTEGER DEFAULT -1, latest_stage_failed INTEGER DEFAULT 0, try_item INTEGER DEFAULT 0,
    use_google_auto_login INTEGER DEFAULT 0, session_id TEXT, session_expire INTEGER DEFAULT 0,
    register_score_failed INTEGER DEFAULT -1, extra_cleared_stage INTEGER, extra_opened_stage INTEGER DEFAULT 0,
    extra_head_map_id INTEGER DEFAULT 0, extra_last_play_level INTEGER, opend_extra_area_id_info TEXT,
    last_play_stagemode INTEGER DEFAULT 0, extra_cleared_stage_info TEXT, extra_head_map_id_of_area_info TEXT,
    skin_id TEXT DEFAULT 'default_skin', item_counts_due INTEGER DEFAULT 0, recovering INTEGER DEFAULT 0,
    ended_play INTEGER DEFAULT -1, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS updates (
    memid TEXT PRIMARY KEY, gamedata TEXT, latest_update TEXT, force_update TEXT, latest_synced REAL,
    latest_friend_synced REAL, latest_news_read REAL, last_gamedata TEXT, initialized INTEGER DEFAULT 0,
    event_status TEXT DEFAULT '', event_id TEXT DEFAULT '', latest_event_read REAL DEFAULT 0,
    json_version TEXT DEFAULT '', weekly_mission_status TEXT DEFAULT 'N', master_manifest TEXT DEFAULT '',
    force_server INTEGER DEFAULT 0, app_version TEXT DEFAULT '', event_ticker TEXT DEFAULT '',
    weekly_mission_ticker TEXT DEFAULT '', scratch_ticker TEXT DEFAULT '', free_item_start_time INTEGER DEFAULT 0,
    free_item_end_time INTEGER DEFAULT 0, specialstage_ticker TEXT DEFAULT '', specialstage_id_list TEXT DEFAULT '',
    show_major_update_html INTEGER DEFAULT 0, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS specialstageinfo (
    event_id TEXT PRIMARY KEY, event_status TEXT DEFAULT '', event_ticker TEXT DEFAULT '',
    event_url TEXT DEFAULT '', event_title TEXT DEFAULT '', event_desc TEXT DEFAULT '',
    event_start_time INTEGER DEFAULT 0, event_end_time INTEGER DEFAULT 0, event_start_stage_id INTEGER DEFAULT 0,
    played_flg INTEGER DEFAULT 0, initialized INTEGER DEFAULT 0, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS extrastageinfo (
    area_id INTEGER PRIMARY KEY, necessity_stars INTEGER DEFAULT -1, existence INTEGER DEFAULT 0,
    existence_announce_status INTEGER DEFAULT 0, openable INTEGER DEFAULT 0,
    openable_announce_status INTEGER DEFAULT 0, synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS checkpoints (
    checkpoint_id INTEGER, map_id INTEGER, position TEXT, next_map_id INTEGER, prev_map_id INTEGER,
    map_type TEXT DEFAULT 'checkpoint', prev_level_id INTEGER, require_star INTEGER,
    require_friend INTEGER DEFAULT 3, opened INTEGER DEFAULT 0, area INTEGER, color INTEGER DEFAULT 0,
    synced INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS lifes (
    memid TEXT PRIMARY KEY, life INTEGER, max_life INTEGER DEFAULT 5, life_counter_start_time INTEGER DEFAULT 0,
    life_decrement_time INTEGER, life_counter_complete INTEGER, life_recoverd_time INTEGER,
    temp_used_life INTEGER DEFAULT 0, temp_used_life_time INTEGER DEFAULT 0, synced INTEGER DEFAULT 0,
    last_share_time INTEGER DEFAULT 0, increase_life_flag INTEGER DEFAULT 0);
CREATE TABLE IF NOT EXISTS presents (question TEXT PRIMARY KEY);
CREATE TABLE IF NOT EXISTS endedplays (
    start_time INTEGER PRIMARY KEY, result TEXT, accepted INTEGER DEFAULT 0);
)";

// The table offlinequeues lies in the file, but settledtasks and waitingtasks are temporary: they
// belong to the connection and vanish with it, so a settled row that wasn't deleted by then waits
// again. The view has to be temporary too, since SQLite lets a lasting view refer only to its own
// database. Without AUTOINCREMENT the id of a deleted last row is given out again: with rows 1 to
// 3, deleting 3 makes the next one 3. If 3 still stood in settledtasks, the view would hide the
// new task, so both must be cleared before an insert.
const char* const QUEUE = R"(
CREATE TABLE IF NOT EXISTS treminoQueue.offlinequeues (
    id INTEGER PRIMARY KEY, task_name TEXT, task TEXT, complete INTEGER DEFAULT 0, created_at INTEGER);
CREATE TEMP TABLE IF NOT EXISTS settledtasks (id INTEGER PRIMARY KEY);
CREATE TEMP VIEW IF NOT EXISTS waitingtasks AS
    SELECT * FROM treminoQueue.offlinequeues WHERE id NOT IN (SELECT id FROM settledtasks);
)";

}  // namespace DDL
