// Made from the database schema by `npm run types`. Not to be edited.
export type Json = string | number | boolean | null | { [key: string]: Json | undefined } | Json[];
/**
 * The shape from which PostgrestClient in client.ts works out its types. Nothing of it exists at
 * run time and no answer is checked against it, so after a change to the database the compiler
 * goes on believing the old columns until the types are made again.
 */
export type Database = {
  /**
   * The REST package falls back to the schema named public when no other is asked for. The Public
   * shorthands at the end of this module and in client.ts start from the same key, so all lookups
   * of a table pass through here.
   */
  public: {
/**
 * A table has five parts. Row is what a select gives, Insert and Update are what may be sent, and
 * Relationships lets the REST package type rows that are embedded through a foreign key. The
 * package knows nothing of Refused: client.ts reads it to drop methods from the query builder, and
 * TableThatTakes reads it to pick tables.
 */
Tables: {
ab_test_variants: {
Row: {
id: string;
test_id: string;
name: string;
description: string | null;
traffic_percentage: number;
/**
 * Null and 0 are different answers here. Null means that no value is stored, so a plain truth test
 * on the column would treat a stored 0 like a missing one.
 */
ctr: number | null;
};
/**
 * A key with a question mark may be left out, and the database then fills the column. Here test_id
 * alone has to be sent: name and traffic_percentage cannot be null in a row and yet are optional,
 * so the database has a value of its own for them.
 */
Insert: {
id?: string;
test_id: string;
name?: string;
description?: string | null;
traffic_percentage?: number;
ctr?: number | null;
};
/**
 * A key that is left out, or is undefined, does not get into the JSON and leaves its column as it
 * was. Null is sent and empties the column, which the types allow just where they say null:
 * description can be emptied, name cannot.
 */
Update: {
id?: string;
test_id?: string;
name?: string;
description?: string | null;
traffic_percentage?: number;
ctr?: number | null;
};
/**
 * The key sits on the side of the many: several variants can point to one test. Embedding variants
 * in a select of ab_tests therefore gives an array, while embedding the test in a variant gives
 * one object.
 */
Relationships: [{ foreignKeyName: "ab_test_variants_test_id_fkey"; columns: ["test_id"];
      isOneToOne: false; referencedRelation: "ab_tests";
      referencedColumns: ["id"] }];
/**
 * client.ts passes these names to Omit, so from("ab_test_variants") has no .delete() and no
 * .update(), and calling one is a compile error. Without that, the service would change nothing
 * and report no error either.
 */
Refused: "delete" | "update";
};
ab_tests: {
Row: {
id: string;
name: string;
description: string | null;
test_type: string;
/**
 * Any text compiles here, so a misspelt status is not caught. Columns such as signals.status spell
 * out their values as a union and are checked by the compiler.
 */
status: string;
scheduled_at: string | null;
created_by: string | null;
created_at: string;
};
Insert: {
id?: string;
name: string;
description?: string | null;
test_type: string;
status?: string;
scheduled_at?: string | null;
created_by?: string | null;
created_at?: string;
};
Update: {
id?: string;
name?: string;
description?: string | null;
test_type?: string;
status?: string;
scheduled_at?: string | null;
created_by?: string | null;
created_at?: string;
};
/**
 * Empty because no foreign key starts in this table. Keys that point to it are listed where they
 * start: ab_test_variants names ab_tests, and that one entry types the embedding from both sides.
 * The id in created_by has no entry, so that person has to be looked up in a query of its own.
 */
Relationships: [];
/**
 * Omit with never drops nothing, so client.ts offers all methods of the query builder. In the same
 * way TableThatTakes keeps this table for whichever method it is asked about.
 */
Refused: never;
};
account_manager_assignments: {
Row: {
id: string;
elite_user_id: string;
manager_user_id: string | null;
/**
 * Name and address of the manager are kept in the row itself and have to be sent even when
 * manager_user_id is null, so an assignment can describe somebody who has no user id.
 */
manager_name: string;
manager_email: string;
manager_avatar_url: string | null;
booking_url: string | null;
assigned_by: string | null;
assigned_at: string;
updated_at: string;
};
Insert: {
id?: string;
elite_user_id: string;
manager_user_id?: string | null;
manager_name: string;
manager_email: string;
manager_avatar_url?: string | null;
booking_url?: string | null;
assigned_by?: string | null;
assigned_at?: string;
updated_at?: string;
};
Update: {
id?: string;
elite_user_id?: string;
manager_user_id?: string | null;
manager_name?: string;
manager_email?: string;
manager_avatar_url?: string | null;
booking_url?: string | null;
assigned_by?: string | null;
assigned_at?: string;
updated_at?: string;
};
/**
 * One-to-one means that the column is unique. A profile embeds a single assignment or null instead
 * of an array, and a second insert for the same person fails as a duplicate, so a new manager is
 * an update. The key leads to profiles.user_id, not to profiles.id.
 */
Relationships: [{ foreignKeyName: "account_manager_assignments_elite_user_id_fkey"; columns: ["elite_user_id"];
      isOneToOne: true; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
Refused: never;
};
alert_events: {
Row: {
/**
 * A number, where tables such as signals have a string. The event_id in alerts_to_send refers to
 * it and is a number for the same reason, so an id taken from a URL has to be converted before it
 * is compared with one from a row.
 */
id: number;
kind: string;
title: string | null;
message: string;
link: string | null;
/**
 * An empty list is possible but null is not, so the column can be looped over without a check. In
 * an insert it may be left out. Some other list columns, such as blog_posts.target_keywords, can
 * be null.
 */
about: string[];
signal_id: string | null;
provider_id: string | null;
watchers: string[];
user_id: string | null;
created_at: string;
told_until: string;
is_told: boolean;
};
Insert: {
id?: number;
kind: string;
title?: string | null;
message: string;
link?: string | null;
about?: string[];
signal_id?: string | null;
provider_id?: string | null;
watchers?: string[];
user_id?: string | null;
created_at?: string;
told_until?: string;
is_told?: boolean;
};
Update: {
id?: number;
kind?: string;
title?: string | null;
message?: string;
link?: string | null;
about?: string[];
signal_id?: string | null;
provider_id?: string | null;
watchers?: string[];
user_id?: string | null;
created_at?: string;
told_until?: string;
is_told?: boolean;
};
/**
 * Both keys start from columns that may be null, so an embedded provider or signal can be null
 * too. Code that shows an event has to get by with title, message and link alone.
 */
Relationships: [{ foreignKeyName: "alert_events_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "alert_events_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
/**
 * With these four names gone, the typed client can do nothing but read the table. Insert and
 * Update above still describe the columns, and TablesInsert and TablesUpdate still resolve, but
 * client.ts offers no method that would take them.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
alerts_to_send: {
/**
 * There is no id column here. One event can have several rows, so event_id alone may match more
 * than one of them, and maybeSingle() answers with an error as soon as it finds two.
 */
Row: {
event_id: number;
user_id: string;
way: string;
created_at: string;
tries: number;
try_at: string;
};
Insert: {
event_id: number;
user_id: string;
way: string;
created_at?: string;
tries?: number;
try_at?: string;
};
Update: {
event_id?: number;
user_id?: string;
way?: string;
created_at?: string;
tries?: number;
try_at?: string;
};
Relationships: [{ foreignKeyName: "alerts_to_send_event_id_fkey"; columns: ["event_id"];
      isOneToOne: false; referencedRelation: "alert_events";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
announcement_categories: {
Row: {
id: string;
name: string;
slug: string;
color: string;
/**
 * Rows come back in no promised order, whatever this number says. A list that should follow it has
 * to ask for it with order("sort_order"), and equal numbers need a second column to keep their
 * order steady.
 */
sort_order: number;
updated_at: string;
};
Insert: {
id?: string;
name: string;
slug: string;
color?: string;
sort_order?: number;
updated_at?: string;
};
Update: {
id?: string;
name?: string;
slug?: string;
color?: string;
sort_order?: number;
updated_at?: string;
};
Relationships: [];
Refused: never;
};
announcement_reads: {
/**
 * anyTable fixes the column name in its eq and in to id, which this table lacks. Code that goes
 * through it has to use filter, which takes the name of any column.
 */
Row: {
user_id: string;
announcement_id: string;
read_at: string;
};
Insert: {
user_id: string;
announcement_id: string;
read_at?: string;
};
Update: {
user_id?: string;
announcement_id?: string;
read_at?: string;
};
Relationships: [{ foreignKeyName: "announcement_reads_announcement_id_fkey"; columns: ["announcement_id"];
      isOneToOne: false; referencedRelation: "announcements";
      referencedColumns: ["id"] }];
/**
 * A mark can be added and changed but not taken back through the typed client. Since upsert is
 * still offered, writing the same mark a second time need not be preceded by a read.
 */
Refused: "delete";
};
announcements: {
Row: {
id: string;
title: string;
content: string;
/**
 * Plain text without a foreign key to announcement_categories. The types therefore neither check
 * the value against that table nor let its row be embedded, and a page that wants the colour of a
 * category has to match the two itself.
 */
category: string;
image_url: string | null;
is_published: boolean;
is_pinned: boolean;
scheduled_at: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
title: string;
content: string;
category?: string;
image_url?: string | null;
is_published?: boolean;
is_pinned?: boolean;
scheduled_at?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
id?: string;
title?: string;
content?: string;
category?: string;
image_url?: string | null;
is_published?: boolean;
is_pinned?: boolean;
scheduled_at?: string | null;
created_at?: string;
updated_at?: string;
};
Relationships: [];
Refused: never;
};
application_status_history: {
Row: {
id: string;
application_id: string;
/**
 * May be null while new_status may not, so an entry can stand for a first status with nothing
 * before it. Whatever shows a change from one to the other needs a wording for that case.
 */
old_status: string | null;
new_status: string;
changed_by: string | null;
notes: string | null;
created_at: string;
};
Insert: {
id?: string;
application_id: string;
old_status?: string | null;
new_status: string;
changed_by?: string | null;
notes?: string | null;
created_at?: string;
};
Update: {
id?: string;
application_id?: string;
old_status?: string | null;
new_status?: string;
changed_by?: string | null;
notes?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "application_status_history_application_id_fkey"; columns: ["application_id"];
      isOneToOne: false; referencedRelation: "provider_applications";
      referencedColumns: ["id"] }];
/**
 * The history can be read but not written through the typed client. Changing
 * provider_applications.status with .update() is the nearest thing the types offer, and they
 * promise nothing about an entry appearing here as a result.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
audit_log: {
Row: {
id: string;
admin_id: string | null;
action_type: string;
module: string;
description: string;
target_type: string | null;
target_id: string | null;
target_name: string | null;
/**
 * Json stands for anything that JSON can hold: a text, a number, a list or an object. The type has
 * to be narrowed before a field is read, and a field of an object may be undefined as well.
 */
metadata: Json | null;
created_at: string;
};
Insert: {
id?: string;
admin_id?: string | null;
action_type: string;
module: string;
description: string;
target_type?: string | null;
target_id?: string | null;
target_name?: string | null;
metadata?: Json | null;
created_at?: string;
};
Update: {
id?: string;
admin_id?: string | null;
action_type?: string;
module?: string;
description?: string;
target_type?: string | null;
target_id?: string | null;
target_name?: string | null;
metadata?: Json | null;
created_at?: string;
};
Relationships: [];
/**
 * Leaves insert and upsert beside reading. An entry that was written stays as it is as far as
 * .update() and .delete() are concerned, so a correction is another row.
 */
Refused: "delete" | "update";
};
ban_appeals: {
Row: {
id: string;
user_id: string;
ban_id: string;
reason: string;
status: string;
admin_notes: string | null;
reviewed_by: string | null;
reviewed_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
ban_id: string;
reason: string;
status?: string;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
/**
 * Just the fields of a decision can be sent. The reason, the person and the ban are missing, so
 * naming one of them in an object literal is a compile error and the appeal stays as it was handed
 * in.
 */
Update: {
status?: string;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
};
/**
 * Not one-to-one, so the same ban can have several appeals. A ban with its appeals embedded
 * carries an array, and a page that wants the current one has to order by created_at and pick it.
 */
Relationships: [{ foreignKeyName: "ban_appeals_ban_id_fkey"; columns: ["ban_id"];
      isOneToOne: false; referencedRelation: "user_bans";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "upsert";
};
blog_post_views: {
Row: {
id: string;
post_id: string;
/**
 * Null for a view without a known person. Counting distinct viewers by this column needs a
 * decision about those rows, since they would otherwise fall together into one.
 */
viewer_id: string | null;
source: string | null;
created_at: string;
};
Insert: {
id?: string;
post_id: string;
viewer_id?: string | null;
source?: string | null;
created_at?: string;
};
Update: {
id?: string;
post_id?: string;
viewer_id?: string | null;
source?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "blog_post_views_post_id_fkey"; columns: ["post_id"];
      isOneToOne: false; referencedRelation: "blog_posts";
      referencedColumns: ["id"] }];
/**
 * The refusal lies in the query builder and not in the row types: TablesUpdate of this table still
 * gives the shape above, but from("blog_post_views") has no .update() that could take it.
 */
Refused: "delete" | "update";
};
blog_posts: {
Row: {
id: string;
title: string;
slug: string;
excerpt: string | null;
content: string;
pillar: string;
post_type: string;
category: string | null;
status: string;
meta_title: string | null;
meta_description: string | null;
featured_image_url: string | null;
/**
 * Can be null, unlike list columns such as alert_events.about. Fall back to an empty list before
 * mapping or joining, and mind that null and an empty list are two different stored values.
 */
target_keywords: string[] | null;
reading_time_minutes: number | null;
view_count: number | null;
scheduled_publish_at: string | null;
published_at: string | null;
created_at: string;
updated_at: string;
};
/**
 * Title, slug and content are what a new post cannot do without. The columns pillar, post_type and
 * status are filled by the database if left out, since a row cannot hold null in them.
 */
Insert: {
id?: string;
title: string;
slug: string;
excerpt?: string | null;
content: string;
pillar?: string;
post_type?: string;
category?: string | null;
status?: string;
meta_title?: string | null;
meta_description?: string | null;
featured_image_url?: string | null;
target_keywords?: string[] | null;
reading_time_minutes?: number | null;
view_count?: number | null;
scheduled_publish_at?: string | null;
published_at?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
id?: string;
title?: string;
slug?: string;
excerpt?: string | null;
content?: string;
pillar?: string;
post_type?: string;
category?: string | null;
status?: string;
meta_title?: string | null;
meta_description?: string | null;
featured_image_url?: string | null;
target_keywords?: string[] | null;
reading_time_minutes?: number | null;
view_count?: number | null;
scheduled_publish_at?: string | null;
published_at?: string | null;
created_at?: string;
updated_at?: string;
};
Relationships: [];
Refused: never;
};
bookmarks: {
Row: {
id: string;
user_id: string;
/**
 * This and provider_id may both be null, and whichever is set tells what was marked. The types
 * also accept a row with both or with neither, so code that builds a bookmark has to take care to
 * set the right one.
 */
signal_id: string | null;
provider_id: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
signal_id?: string | null;
provider_id?: string | null;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
signal_id?: string | null;
provider_id?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "bookmarks_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "bookmarks_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
/**
 * A bookmark is taken away and made anew rather than changed. upsert is still offered, and on a
 * conflict it turns into an update unless ignoreDuplicates is set.
 */
Refused: "update";
};
campaign_events: {
Row: {
id: string;
campaign_id: string | null;
variant_id: string | null;
user_id: string | null;
event_type: string;
/**
 * Null when the event has no amount stored, which is not the same as 0. An average over the
 * amounts has to leave those rows out: 10, null and 20 average 15 over two rows but 10 over three.
 */
revenue_amount: number | null;
discount_amount: number | null;
created_at: string;
};
Insert: {
id?: string;
campaign_id?: string | null;
variant_id?: string | null;
user_id?: string | null;
event_type: string;
revenue_amount?: number | null;
discount_amount?: number | null;
created_at?: string;
};
Update: {
id?: string;
campaign_id?: string | null;
variant_id?: string | null;
user_id?: string | null;
event_type?: string;
revenue_amount?: number | null;
discount_amount?: number | null;
created_at?: string;
};
/**
 * The variant comes from ab_test_variants, so a campaign's event leads to its test in two steps,
 * from the event to the variant and from there by test_id. Both keys here may be null and so may
 * what is embedded through them.
 */
Relationships: [{ foreignKeyName: "campaign_events_campaign_id_fkey"; columns: ["campaign_id"];
      isOneToOne: false; referencedRelation: "campaigns";
      referencedColumns: ["id"] }, { foreignKeyName: "campaign_events_variant_id_fkey"; columns: ["variant_id"];
      isOneToOne: false; referencedRelation: "ab_test_variants";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
campaigns: {
Row: {
id: string;
name: string;
description: string | null;
type: string;
status: string;
target_audience: string | null;
discount_type: string | null;
discount_value: number | null;
min_purchase: number | null;
start_date: string | null;
end_date: string | null;
max_uses: number | null;
current_uses: number | null;
created_by: string | null;
created_at: string;
updated_at: string;
};
/**
 * A name is enough for a new campaign. The database fills in type and status, which cannot be
 * null, and the rest stays null unless it is sent.
 */
Insert: {
id?: string;
name: string;
description?: string | null;
type?: string;
status?: string;
target_audience?: string | null;
discount_type?: string | null;
discount_value?: number | null;
min_purchase?: number | null;
start_date?: string | null;
end_date?: string | null;
max_uses?: number | null;
current_uses?: number | null;
created_by?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
id?: string;
name?: string;
description?: string | null;
type?: string;
status?: string;
target_audience?: string | null;
discount_type?: string | null;
discount_value?: number | null;
min_purchase?: number | null;
start_date?: string | null;
end_date?: string | null;
max_uses?: number | null;
current_uses?: number | null;
created_by?: string | null;
created_at?: string;
updated_at?: string;
};
Relationships: [];
Refused: never;
};
chat_group_members: {
Row: {
group_id: string;
/**
 * Null can turn up in a row that is read, although Insert demands a value. A list of members has
 * to cope with an entry that has no person, and must not use this column as a unique key for its
 * items.
 */
user_id: string | null;
role: "admin" | "member";
muted_until: string | null;
last_read_at: string | null;
joined_at: string;
};
Insert: {
group_id: string;
user_id: string;
role?: "admin" | "member";
muted_until?: string | null;
last_read_at?: string | null;
joined_at?: string;
};
/**
 * Neither the role nor the person can be changed with this type, just the two times that concern
 * the member's own view of the group. Null empties them, for instance to end a mute.
 */
Update: {
muted_until?: string | null;
last_read_at?: string | null;
};
Relationships: [{ foreignKeyName: "chat_group_members_group_id_fkey"; columns: ["group_id"];
      isOneToOne: false; referencedRelation: "chat_groups";
      referencedColumns: ["id"] }];
/**
 * A member can be changed or removed but not added with the query builder. The functions further
 * down that take a group's code or a list of member ids return a string, not a row of this table.
 */
Refused: "insert" | "upsert";
};
chat_group_message_reactions: {
Row: {
id: string;
message_id: string;
user_id: string;
emoji: string;
created_at: string;
};
Insert: {
id?: string;
message_id: string;
user_id: string;
emoji: string;
created_at?: string;
};
Update: {
id?: string;
message_id?: string;
user_id?: string;
emoji?: string;
created_at?: string;
};
Relationships: [{ foreignKeyName: "chat_group_message_reactions_message_id_fkey"; columns: ["message_id"];
      isOneToOne: false; referencedRelation: "chat_group_messages";
      referencedColumns: ["id"] }];
/**
 * To swap one emoji for another, delete the old reaction and insert the new one. Between the two
 * steps the message has neither, which a page that listens for changes may show.
 */
Refused: "update";
};
chat_group_messages: {
Row: {
id: string;
group_id: string;
sender_id: string;
content: string;
message_type: string | null;
image_url: string | null;
audio_url: string | null;
reply_to_id: string | null;
signal_id: string | null;
/**
 * A message is withdrawn by writing a time here with .update(), as .delete() is refused. The flag
 * is_removed is a second, separate mark that Update does not offer, so a page that hides messages
 * has to look at both.
 */
deleted_at: string | null;
is_removed: boolean;
edited_at: string | null;
edit_count: number;
created_at: string;
updated_at: string;
};
/**
 * Narrower than the row: signal_id, the edit marks and the times are missing and are filled in by
 * the database. Whoever shows a message before the answer has come has to make up those values for
 * the time being.
 */
Insert: {
id?: string;
group_id: string;
sender_id: string;
content: string;
message_type?: string | null;
image_url?: string | null;
audio_url?: string | null;
reply_to_id?: string | null;
};
/**
 * Text and deletion time are all that can be sent. A change of content does not send edited_at or
 * edit_count along, as the type has no place for them, so read them from the answer and do not
 * count them up on the page.
 */
Update: {
content?: string;
deleted_at?: string | null;
};
/**
 * The reply_to_id key points back into this same table, which can be read in two ways: the message
 * that is answered, or the answers to a message. A select that embeds one of them has to name the
 * key and not just the table.
 */
Relationships: [{ foreignKeyName: "chat_group_messages_group_id_fkey"; columns: ["group_id"];
      isOneToOne: false; referencedRelation: "chat_groups";
      referencedColumns: ["id"] }, { foreignKeyName: "chat_group_messages_reply_to_id_fkey"; columns: ["reply_to_id"];
      isOneToOne: false; referencedRelation: "chat_group_messages";
      referencedColumns: ["id"] }, { foreignKeyName: "chat_group_messages_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete";
};
chat_groups: {
Row: {
id: string;
name: string;
description: string | null;
avatar_url: string | null;
/**
 * The two kinds are a union, so a switch over them can be checked for completeness. Insert may
 * leave it out, and the database then picks one.
 */
type: "group" | "broadcast";
provider_id: string | null;
invite_code: string | null;
created_at: string;
};
Insert: {
id?: string;
name: string;
description?: string | null;
avatar_url?: string | null;
type?: "group" | "broadcast";
provider_id?: string | null;
invite_code?: string | null;
created_at?: string;
};
Update: {
id?: string;
name?: string;
description?: string | null;
avatar_url?: string | null;
type?: "group" | "broadcast";
provider_id?: string | null;
invite_code?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "chat_groups_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
/**
 * A group can be read here but not made, renamed or deleted with the query builder.
 * create_chat_group among the functions takes a name, a description and member ids and gives back
 * a string.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
community_read_receipts: {
Row: {
user_id: string;
/**
 * No foreign key leads from here to a conversation, so the id does not say where it belongs.
 * convo_type is the column that tells, and a lookup should name the person, the id and the type
 * together.
 */
convo_id: string;
convo_type: string;
last_read_at: string | null;
muted_until: string | null;
};
Insert: {
user_id: string;
convo_id: string;
convo_type: string;
last_read_at?: string | null;
muted_until?: string | null;
};
Update: {
user_id?: string;
convo_id?: string;
convo_type?: string;
last_read_at?: string | null;
muted_until?: string | null;
};
Relationships: [];
Refused: "delete";
};
content_appeals: {
Row: {
id: string;
user_id: string;
moderation_item_id: string | null;
content_type: string | null;
reason: string;
additional_context: string | null;
status: string;
restores_content: boolean;
admin_notes: string | null;
/**
 * Can be read but is in neither Insert nor Update, so the typed client has no way to send it.
 * admin_notes, its neighbour, is in both; the two are easily mixed up when a review form is built.
 */
admin_response: string | null;
reviewed_by: string | null;
reviewed_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
moderation_item_id?: string | null;
content_type?: string | null;
reason: string;
additional_context?: string | null;
status?: string;
restores_content?: boolean;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
/**
 * An appeal cannot be moved to another entry of the moderation queue, since moderation_item_id is
 * missing here. The other columns of Insert are all present, and so a wrong link takes a new
 * appeal.
 */
Update: {
id?: string;
user_id?: string;
content_type?: string | null;
reason?: string;
additional_context?: string | null;
status?: string;
restores_content?: boolean;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "content_appeals_moderation_item_id_fkey"; columns: ["moderation_item_id"];
      isOneToOne: false; referencedRelation: "moderation_queue";
      referencedColumns: ["id"] }];
Refused: "delete";
};
content_protection_events: {
Row: {
id: string;
event_type: string;
user_id: string | null;
page_type: string | null;
created_at: string;
};
Insert: {
id?: string;
event_type: string;
user_id?: string | null;
page_type?: string | null;
created_at?: string;
};
Update: {
id?: string;
event_type?: string;
user_id?: string | null;
page_type?: string | null;
created_at?: string;
};
Relationships: [];
/**
 * Read-only for the typed client. With user_id and page_type both nullable, a count by person or
 * by page has to make room for events that name neither.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
content_reports: {
Row: {
id: string;
reporter_id: string | null;
content_type: string;
content_id: string | null;
reason: string | null;
status: string;
created_at: string;
};
Insert: {
id?: string;
reporter_id?: string | null;
content_type: string;
content_id?: string | null;
reason?: string | null;
status?: string;
created_at?: string;
};
Update: {
id?: string;
reporter_id?: string | null;
content_type?: string;
content_id?: string | null;
reason?: string | null;
status?: string;
created_at?: string;
};
Relationships: [];
/**
 * All writing is refused here, while message_reports and reports, with much the same columns, do
 * take an insert. Pick the table with care when adding a place where people can report something.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
copied_signals: {
Row: {
id: string;
user_id: string;
signal_id: string;
provider_id: string | null;
/**
 * Null means that no size was stored with the copy. A sum or product that takes it as 0 would make
 * the trade vanish from the figures without a sign, so such rows are better left out on purpose.
 */
position_size: number | null;
entry_price: number | null;
copied_at: string;
is_journaled: boolean;
};
Insert: {
id?: string;
user_id: string;
signal_id: string;
provider_id?: string | null;
position_size?: number | null;
entry_price?: number | null;
copied_at?: string;
is_journaled?: boolean;
};
Update: {
id?: string;
user_id?: string;
signal_id?: string;
provider_id?: string | null;
position_size?: number | null;
entry_price?: number | null;
copied_at?: string;
is_journaled?: boolean;
};
Relationships: [{ foreignKeyName: "copied_signals_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "copied_signals_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
/**
 * The typed client has no .update() for a copy, so is_journaled can be set when the row is made
 * but not switched afterwards with that method, although the Update type lists the column.
 */
Refused: "update";
};
crypto_payments: {
Row: {
id: string;
user_id: string | null;
plan: string;
provider_id: string | null;
amount: number;
crypto_type: string;
wallet_address: string | null;
status: string;
/**
 * Missing from Insert and Update alike, so it is the database that sets it and the page can just
 * read it. It can also be null, which a plain truth test takes for false.
 */
is_waiting: boolean | null;
rejection_reason: string | null;
kept_plan: string | null;
paid_until: string | null;
transaction_hash: string | null;
/**
 * A second hash beside transaction_hash. This one can be read but not sent; Insert knows
 * transaction_hash alone. A search for a payment by its hash has to decide which of the two
 * columns it means.
 */
tx_hash: string | null;
amount_usd: number | null;
currency: string | null;
confirmed_at: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
plan: string;
provider_id?: string | null;
amount: number;
crypto_type: string;
wallet_address?: string | null;
status?: string;
rejection_reason?: string | null;
kept_plan?: string | null;
paid_until?: string | null;
transaction_hash?: string | null;
amount_usd?: number | null;
currency?: string | null;
confirmed_at?: string | null;
created_at?: string;
updated_at?: string;
};
/**
 * What was paid is fixed once the row exists: plan, amount, coin and hash are all missing here.
 * What remains is the course of the payment, such as its status, the reason for a refusal and the
 * time of its confirmation.
 */
Update: {
user_id?: string | null;
status?: string;
rejection_reason?: string | null;
confirmed_at?: string | null;
updated_at?: string;
};
/**
 * The key for the person ends at profiles.user_id. Embedding the profile works by that key, but
 * matching payments to profiles by hand with profiles.id would find nothing.
 */
Relationships: [{ foreignKeyName: "crypto_payments_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "crypto_payments_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
Refused: "delete";
};
direct_messages: {
Row: {
id: string;
sender_id: string;
recipient_id: string;
content: string;
message_type: string;
image_url: string | null;
audio_url: string | null;
reply_to_id: string | null;
read_at: string | null;
delivered_at: string | null;
/**
 * Being read is stored twice, as this flag and as the time in read_at, and Update accepts either
 * without the other. Code that marks a message should be clear about which of the two the readers
 * look at.
 */
is_read: boolean;
deleted_at: string | null;
is_removed: boolean;
edited_at: string | null;
edit_count: number;
created_at: string;
updated_at: string;
};
/**
 * Wider than the same type for group messages: times, edit marks and is_removed could all be sent
 * here. What has to be sent is the sender, the recipient and the text.
 */
Insert: {
id?: string;
sender_id: string;
recipient_id: string;
content: string;
message_type?: string;
image_url?: string | null;
audio_url?: string | null;
reply_to_id?: string | null;
read_at?: string | null;
delivered_at?: string | null;
is_read?: boolean;
deleted_at?: string | null;
is_removed?: boolean;
edited_at?: string | null;
edit_count?: number;
created_at?: string;
updated_at?: string;
};
/**
 * Sender and recipient are missing, so a message cannot be moved to another conversation. The
 * reading and delivery marks are here together with the text, since one type serves both people in
 * the conversation.
 */
Update: {
content?: string;
read_at?: string | null;
delivered_at?: string | null;
is_read?: boolean;
deleted_at?: string | null;
};
Relationships: [{ foreignKeyName: "direct_messages_reply_to_id_fkey"; columns: ["reply_to_id"];
      isOneToOne: false; referencedRelation: "direct_messages";
      referencedColumns: ["id"] }];
Refused: "delete";
};
discount_codes: {
Row: {
id: string;
code: string;
description: string | null;
discount_type: string;
discount_value: number;
min_purchase: number;
/**
 * Null is no limit stored, and has to be handled before it is compared with current_uses.
 * JavaScript counts null as 0 in a comparison, so 0 >= null is true and a code without a limit
 * would look used up.
 */
max_uses: number | null;
current_uses: number;
valid_until: string | null;
is_active: boolean;
campaign_id: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
code: string;
description?: string | null;
discount_type: string;
discount_value: number;
min_purchase?: number;
max_uses?: number | null;
current_uses?: number;
valid_until?: string | null;
is_active?: boolean;
campaign_id?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
id?: string;
code?: string;
description?: string | null;
discount_type?: string;
discount_value?: number;
min_purchase?: number;
max_uses?: number | null;
current_uses?: number;
valid_until?: string | null;
is_active?: boolean;
campaign_id?: string | null;
created_at?: string;
updated_at?: string;
};
Relationships: [{ foreignKeyName: "discount_codes_campaign_id_fkey"; columns: ["campaign_id"];
      isOneToOne: false; referencedRelation: "campaigns";
      referencedColumns: ["id"] }];
/**
 * A code cannot be deleted with the typed client. It can be switched off through is_active, which
 * Update has, and rows that refer to it by its text keep something to refer to.
 */
Refused: "delete";
};
dm_blocks: {
Row: {
id: string;
/**
 * A row has a direction, from the one who blocks to the one who is blocked. Asking whether two
 * people are cut off from each other at all takes a search for both orders of the two ids.
 */
blocker_id: string;
blocked_id: string;
created_at: string;
};
Insert: {
id?: string;
blocker_id: string;
blocked_id: string;
created_at?: string;
};
Update: {
id?: string;
blocker_id?: string;
blocked_id?: string;
created_at?: string;
};
Relationships: [];
/**
 * The pair in a row is not meant to be rewritten: the types leave insert for a new block and
 * delete for lifting one. Update is described above but cannot be reached through
 * from("dm_blocks").
 */
Refused: "update";
};
ea_account_snapshots: {
Row: {
id: string;
user_id: string;
account_login: string;
account_server: string;
platform: string | null;
balance: number;
equity: number;
margin_used: number | null;
free_margin: number | null;
margin_level: number | null;
leverage: number | null;
currency: string;
open_positions_count: number;
/**
 * One account can have many rows, told apart by this time. For the present state order by it
 * descending and take the first row; without that order the service may hand back an old one.
 */
snapshot_at: string;
};
Insert: {
id?: string;
user_id: string;
account_login: string;
account_server: string;
platform?: string | null;
balance: number;
equity: number;
margin_used?: number | null;
free_margin?: number | null;
margin_level?: number | null;
leverage?: number | null;
currency?: string;
open_positions_count?: number;
snapshot_at?: string;
};
Update: {
id?: string;
user_id?: string;
account_login?: string;
account_server?: string;
platform?: string | null;
balance?: number;
equity?: number;
margin_used?: number | null;
free_margin?: number | null;
margin_level?: number | null;
leverage?: number | null;
currency?: string;
open_positions_count?: number;
snapshot_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
ea_api_keys: {
Row: {
id: string;
user_id: string;
/**
 * May be null in a row although Insert demands a text. The two types describe different moments:
 * what a new row needs and what a stored row may hold, so do not reuse Insert as the type of
 * something that was read.
 */
key_hash: string | null;
key_prefix: string;
label: string;
permissions: string[];
is_active: boolean;
last_used_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
key_hash: string;
key_prefix: string;
label: string;
permissions?: string[];
is_active?: boolean;
last_used_at?: string | null;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
key_hash?: string;
key_prefix?: string;
label?: string;
permissions?: string[];
is_active?: boolean;
last_used_at?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
ea_trade_commands: {
Row: {
id: string;
user_id: string;
signal_id: string | null;
provider_id: string | null;
command_type: string;
symbol: string;
volume: number | null;
entry_price: number | null;
stop_loss: number | null;
take_profit: number | null;
status: string;
created_at: string;
executed_at: string | null;
/**
 * The fill, its slippage and the time of execution may be null, so a command can be stored before
 * any of them is known. entry_price is a separate number, and a page that falls back from one to
 * the other should say which it shows.
 */
fill_price: number | null;
fill_slippage: number | null;
ticket_id: string | null;
error_message: string | null;
risk_percentage: number | null;
account_balance_at_open: number | null;
};
Insert: {
id?: string;
user_id: string;
signal_id?: string | null;
provider_id?: string | null;
command_type: string;
symbol: string;
volume?: number | null;
entry_price?: number | null;
stop_loss?: number | null;
take_profit?: number | null;
status?: string;
created_at?: string;
executed_at?: string | null;
fill_price?: number | null;
fill_slippage?: number | null;
ticket_id?: string | null;
error_message?: string | null;
risk_percentage?: number | null;
account_balance_at_open?: number | null;
};
Update: {
id?: string;
user_id?: string;
signal_id?: string | null;
provider_id?: string | null;
command_type?: string;
symbol?: string;
volume?: number | null;
entry_price?: number | null;
stop_loss?: number | null;
take_profit?: number | null;
status?: string;
created_at?: string;
executed_at?: string | null;
fill_price?: number | null;
fill_slippage?: number | null;
ticket_id?: string | null;
error_message?: string | null;
risk_percentage?: number | null;
account_balance_at_open?: number | null;
};
Relationships: [{ foreignKeyName: "ea_trade_commands_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "ea_trade_commands_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
email_queue: {
Row: {
id: string;
recipient: string;
template: string;
payload: Json | null;
/**
 * May be null, so not every entry can be recognised by it. In SQL two nulls do not count as equal,
 * which means that a unique rule on such a column would still let several entries without a key
 * exist side by side.
 */
idempotency_key: string | null;
status: string;
created_at: string;
try_at: string;
sent_at: string | null;
household: string;
};
Insert: {
id?: string;
recipient: string;
template: string;
payload?: Json;
idempotency_key?: string | null;
status?: string;
created_at?: string;
try_at?: string;
sent_at?: string | null;
household?: string;
};
Update: {
id?: string;
recipient?: string;
template?: string;
payload?: Json;
idempotency_key?: string | null;
status?: string;
created_at?: string;
try_at?: string;
sent_at?: string | null;
household?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
email_subscribers: {
Row: {
id: string;
email: string;
source: string | null;
is_verified: boolean;
subscribed_at: string;
};
Insert: {
id?: string;
email: string;
source?: string | null;
is_verified?: boolean;
subscribed_at?: string;
};
/**
 * The address itself cannot be changed, just where it came from and whether it was verified. With
 * .delete() refused as well, a new address is a new row and the old one stays.
 */
Update: {
source?: string | null;
is_verified?: boolean;
};
Relationships: [];
Refused: "delete";
};
email_unsubscribes: {
Row: {
token: string;
email: string;
list: "alerts" | "newsletter";
created_at: string;
};
Insert: {
token: string;
email: string;
/**
 * Left out, it becomes whatever the database takes as its default, and the insert still succeeds.
 * Name the list whenever it matters which of the two is meant.
 */
list?: "alerts" | "newsletter";
created_at?: string;
};
Update: {
token?: string;
email?: string;
list?: "alerts" | "newsletter";
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
evaluation_cycles: {
Row: {
id: string;
started_at: string;
mode: string;
/**
 * The counts of a run may be null. Null says that nothing was recorded and 0 that there was
 * nothing to count, so a total over several runs should treat them differently when it reports
 * gaps.
 */
signals_checked: number | null;
signals_activated: number | null;
signals_closed_tp: number | null;
signals_closed_sl: number | null;
signals_invalid_entry: number | null;
signals_skipped_market_closed: number | null;
signals_expired: number | null;
source_failures: number | null;
execution_ms: number | null;
};
/**
 * Every key is optional, so an empty object satisfies this type. The compiler therefore does not
 * notice a count that was forgotten, and the column is left to the database.
 */
Insert: {
id?: string;
started_at?: string;
mode?: string;
signals_checked?: number | null;
signals_activated?: number | null;
signals_closed_tp?: number | null;
signals_closed_sl?: number | null;
signals_invalid_entry?: number | null;
signals_skipped_market_closed?: number | null;
signals_expired?: number | null;
source_failures?: number | null;
execution_ms?: number | null;
};
Update: {
id?: string;
started_at?: string;
mode?: string;
signals_checked?: number | null;
signals_activated?: number | null;
signals_closed_tp?: number | null;
signals_closed_sl?: number | null;
signals_invalid_entry?: number | null;
signals_skipped_market_closed?: number | null;
signals_expired?: number | null;
source_failures?: number | null;
execution_ms?: number | null;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
fcm_device_tokens: {
Row: {
/**
 * The table has no id, so a device is found by this text. Insert, update and upsert are all
 * offered, and Update includes user_id, so a token that is already known can be written again for
 * another person.
 */
token: string;
user_id: string;
platform: string;
device_model: string | null;
last_seen_at: string;
};
Insert: {
token: string;
user_id: string;
platform?: string;
device_model?: string | null;
last_seen_at?: string;
};
Update: {
token?: string;
user_id?: string;
platform?: string;
device_model?: string | null;
last_seen_at?: string;
};
Relationships: [];
Refused: "delete";
};
feed_comments: {
Row: {
id: string;
post_id: string;
user_id: string;
content: string;
created_at: string;
};
Insert: {
id?: string;
post_id: string;
user_id: string;
content: string;
created_at?: string;
};
Update: {
id?: string;
post_id?: string;
user_id?: string;
content?: string;
created_at?: string;
};
Relationships: [{ foreignKeyName: "feed_comments_post_id_fkey"; columns: ["post_id"];
      isOneToOne: false; referencedRelation: "feed_posts";
      referencedColumns: ["id"] }];
/**
 * Reading is all that remains. The number of comments on a post is also stored in
 * feed_posts.comment_count, and that column cannot be written through the typed client either.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
feed_posts: {
Row: {
id: string;
user_id: string;
content: string;
post_type: string;
like_count: number;
comment_count: number;
is_removed: boolean;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
content: string;
post_type?: string;
like_count?: number;
comment_count?: number;
is_removed?: boolean;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
content?: string;
post_type?: string;
like_count?: number;
comment_count?: number;
is_removed?: boolean;
created_at?: string;
};
/**
 * Leads to profiles by user_id, so a post and its author can be read in one select. The column
 * cannot be null, but the embedded profile still depends on the row rules of profiles.
 */
Relationships: [{ foreignKeyName: "feed_posts_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
/**
 * Deleting is the one write that is left. A post therefore cannot be added, edited or counted up
 * with the query builder, whatever Insert and Update above describe.
 */
Refused: "insert" | "update" | "upsert";
};
feed_preferences: {
Row: {
user_id: string;
/**
 * Three states, not two. For null the test !value is true but value === false is not, so the two
 * ways of asking "is it switched off" disagree on a setting that was not stored. The switches in
 * notification_preferences cannot be null.
 */
public_profile: boolean | null;
show_online_status: boolean | null;
show_trading_activity: boolean | null;
allow_direct_messages: boolean | null;
usage_analytics: boolean | null;
personalized_recs: boolean | null;
updated_at: string;
};
Insert: {
user_id: string;
public_profile?: boolean | null;
show_online_status?: boolean | null;
show_trading_activity?: boolean | null;
allow_direct_messages?: boolean | null;
usage_analytics?: boolean | null;
personalized_recs?: boolean | null;
updated_at?: string;
};
Update: {
user_id?: string;
public_profile?: boolean | null;
show_online_status?: boolean | null;
show_trading_activity?: boolean | null;
allow_direct_messages?: boolean | null;
usage_analytics?: boolean | null;
personalized_recs?: boolean | null;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
feedback_submissions: {
Row: {
id: string;
user_id: string;
/**
 * The type accepts any number, including 0, negative ones and fractions. The compiler does not
 * know a range, so a form has to keep to one by itself and be ready for the database to refuse a
 * value.
 */
rating: number;
comment: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
rating: number;
comment?: string | null;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
rating?: number;
comment?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "update";
};
follower_risk_settings: {
Row: {
user_id: string;
/**
 * Null is a limit that was not set, and 0 is one that was. Use ?? and not || for a fallback: 0 ||
 * 5 gives 5 and loses the stored limit, while 0 ?? 5 stays 0.
 */
max_daily_loss: number | null;
max_total_loss: number | null;
trading_mode: string;
stop_loss_automation: boolean | null;
take_profit_automation: boolean | null;
default_stop_loss: number | null;
default_take_profit: number | null;
};
Insert: {
user_id: string;
max_daily_loss?: number | null;
max_total_loss?: number | null;
trading_mode?: string;
stop_loss_automation?: boolean | null;
take_profit_automation?: boolean | null;
default_stop_loss?: number | null;
default_take_profit?: number | null;
};
Update: {
user_id?: string;
max_daily_loss?: number | null;
max_total_loss?: number | null;
trading_mode?: string;
stop_loss_automation?: boolean | null;
take_profit_automation?: boolean | null;
default_stop_loss?: number | null;
default_take_profit?: number | null;
};
Relationships: [];
Refused: "delete";
};
forum_bookmarks: {
Row: {
id: string;
user_id: string;
topic_id: string;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
topic_id: string;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
topic_id?: string;
created_at?: string;
};
/**
 * The topic can be embedded in the bookmark through this key, which saves a second query for a
 * list of marked topics. forum_post_bookmarks has no such entry.
 */
Relationships: [{ foreignKeyName: "forum_bookmarks_topic_id_fkey"; columns: ["topic_id"];
      isOneToOne: false; referencedRelation: "forum_topics";
      referencedColumns: ["id"] }];
Refused: "update";
};
forum_categories: {
Row: {
id: string;
name: string;
slug: string;
description: string | null;
group_avatar_url: string | null;
is_broadcast_only: boolean;
is_subscriber_only: boolean;
provider_id: string | null;
invite_code: string | null;
sort_order: number;
created_by: string | null;
created_at: string;
};
Insert: {
id?: string;
name: string;
slug: string;
description?: string | null;
group_avatar_url?: string | null;
is_broadcast_only?: boolean;
is_subscriber_only?: boolean;
provider_id?: string | null;
invite_code?: string | null;
sort_order?: number;
created_by?: string | null;
created_at?: string;
};
Update: {
id?: string;
name?: string;
slug?: string;
description?: string | null;
group_avatar_url?: string | null;
is_broadcast_only?: boolean;
is_subscriber_only?: boolean;
provider_id?: string | null;
invite_code?: string | null;
sort_order?: number;
created_by?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "forum_categories_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
/**
 * A category can be added with the typed client but not renamed, reordered or deleted, although
 * Update lists those columns. Insert needs just a name and a slug.
 */
Refused: "delete" | "update";
};
forum_post_bookmarks: {
Row: {
id: string;
user_id: string;
post_id: string;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
post_id: string;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
post_id?: string;
created_at?: string;
};
/**
 * No key for post_id is known to the types, so the marked posts cannot be embedded and take a
 * query of their own. The list that comes back may be shorter than the list of ids, and a page has
 * to skip what is missing.
 */
Relationships: [];
Refused: "update";
};
forum_posts: {
Row: {
id: string;
topic_id: string;
user_id: string;
content: string;
signal_id: string | null;
is_deleted: boolean;
edited_at: string | null;
created_at: string;
};
/**
 * A post starts with a topic, a person and a text. signal_id, is_deleted and the times are in the
 * row but not here, so a signal cannot be attached in the insert itself.
 */
Insert: {
id?: string;
topic_id: string;
user_id: string;
content: string;
};
Update: {
id?: string;
topic_id?: string;
user_id?: string;
content?: string;
signal_id?: string | null;
is_deleted?: boolean;
edited_at?: string | null;
created_at?: string;
};
/**
 * Three keys, to three different tables, so each can be embedded by its table's name without
 * naming the key. signal_id is the one that may be null, and the embedded signal with it.
 */
Relationships: [{ foreignKeyName: "forum_posts_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }, { foreignKeyName: "forum_posts_topic_id_fkey"; columns: ["topic_id"];
      isOneToOne: false; referencedRelation: "forum_topics";
      referencedColumns: ["id"] }, { foreignKeyName: "forum_posts_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
Refused: "delete" | "update";
};
forum_topics: {
Row: {
id: string;
category_id: string | null;
user_id: string | null;
title: string;
is_pinned: boolean;
is_locked: boolean;
last_reply_at: string | null;
last_message_preview: string | null;
reply_count: number;
view_count: number | null;
created_at: string;
};
Insert: {
id?: string;
category_id?: string | null;
user_id?: string | null;
title: string;
is_pinned?: boolean;
is_locked?: boolean;
last_reply_at?: string | null;
last_message_preview?: string | null;
reply_count?: number;
view_count?: number | null;
created_at?: string;
};
/**
 * Just the two columns that describe the newest reply. Title, pinning and locking are missing, so
 * code for staff that changes them has to take the type Changes from any-table.ts, which is built
 * from Row and has every column.
 */
Update: {
last_reply_at?: string | null;
last_message_preview?: string | null;
};
Relationships: [{ foreignKeyName: "forum_topics_category_id_fkey"; columns: ["category_id"];
      isOneToOne: false; referencedRelation: "forum_categories";
      referencedColumns: ["id"] }, { foreignKeyName: "forum_topics_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
Refused: never;
};
fraud_alerts: {
Row: {
id: string;
alert_type: string;
risk_score: number;
status: string;
resolved_at: string | null;
created_at: string;
};
Insert: {
id?: string;
alert_type: string;
risk_score: number;
status?: string;
resolved_at?: string | null;
created_at?: string;
};
Update: {
id?: string;
alert_type?: string;
risk_score?: number;
status?: string;
resolved_at?: string | null;
created_at?: string;
};
Relationships: [];
/**
 * Such an alert can be read and updated but not made or removed. Closing one is an update, and the
 * types do not tie status to resolved_at, so both have to be sent if both should change.
 */
Refused: "delete" | "insert" | "upsert";
};
integration_configs: {
Row: {
id: string;
integration_name: string;
integration_type: string;
/**
 * The shape of the settings depends on the integration, and the type says nothing about it. An
 * update replaces the whole value: to change one field, read the object, copy it with the new
 * field and send all of it.
 */
config: Json | null;
is_connected: boolean;
connected_at: string | null;
connected_by: string | null;
};
Insert: {
id?: string;
integration_name: string;
integration_type: string;
config?: Json | null;
is_connected?: boolean;
connected_at?: string | null;
connected_by?: string | null;
};
Update: {
id?: string;
integration_name?: string;
integration_type?: string;
config?: Json | null;
is_connected?: boolean;
connected_at?: string | null;
connected_by?: string | null;
};
Relationships: [];
Refused: "delete" | "insert" | "upsert";
};
kyc_submissions: {
Row: {
id: string;
user_id: string;
full_name: string;
date_of_birth: string | null;
country: string | null;
address: string | null;
id_document_type: string;
id_document_url: string;
proof_of_address_type: string;
proof_of_address_url: string;
/**
 * A checked union, unlike the status in most other tables of payments and requests. A comparison
 * with a word that is not among the three is a compile error.
 */
status: "pending" | "approved" | "rejected";
rejection_reason: string | null;
admin_notes: string | null;
reviewed_at: string | null;
reviewed_by: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id: string;
full_name: string;
date_of_birth?: string | null;
country?: string | null;
address?: string | null;
id_document_type: string;
id_document_url: string;
proof_of_address_type: string;
proof_of_address_url: string;
status?: "pending" | "approved" | "rejected";
rejection_reason?: string | null;
admin_notes?: string | null;
reviewed_at?: string | null;
reviewed_by?: string | null;
created_at?: string;
updated_at?: string;
};
/**
 * Contains the data of the person as well as status and rejection_reason, but not admin_notes,
 * reviewed_at or reviewed_by, though Insert has them. Code that records who reviewed a submission
 * cannot use this type for it.
 */
Update: {
full_name?: string;
date_of_birth?: string | null;
country?: string | null;
address?: string | null;
id_document_type?: string;
id_document_url?: string;
proof_of_address_type?: string;
proof_of_address_url?: string;
status?: "pending" | "approved" | "rejected";
rejection_reason?: string | null;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
live_chat_messages: {
Row: {
id: string;
transfer_id: string;
/**
 * Can be null, and sender_type is what tells the sides apart. Decide by sender_type on which side
 * of a chat a message is shown; comparing this id with one's own fails for messages without a
 * sender.
 */
sender_id: string | null;
sender_type: "user" | "admin" | "system";
content: string;
reached_at: string | null;
created_at: string;
};
Insert: {
id?: string;
transfer_id: string;
sender_id?: string | null;
sender_type: "user" | "admin" | "system";
content: string;
reached_at?: string | null;
created_at?: string;
};
/**
 * Only the time of arrival can be written later. Text and sender stay as they were inserted, so a
 * page can keep a message it has already shown and change nothing but its mark.
 */
Update: {
reached_at?: string | null;
};
Relationships: [{ foreignKeyName: "live_chat_messages_transfer_id_fkey"; columns: ["transfer_id"];
      isOneToOne: false; referencedRelation: "support_transfer_requests";
      referencedColumns: ["id"] }];
Refused: "delete";
};
live_prices: {
Row: {
symbol: string;
candle_time: string;
/**
 * The one price that is sure to be there: high and low may both be null. A chart or a check that
 * needs the span of a candle has to fall back to this value or leave the candle out.
 */
close: number;
high: number | null;
low: number | null;
received_at: string;
};
Insert: {
symbol: string;
candle_time?: string;
close: number;
high?: number | null;
low?: number | null;
received_at?: string;
};
Update: {
symbol?: string;
candle_time?: string;
close?: number;
high?: number | null;
low?: number | null;
received_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
live_streams: {
Row: {
id: string;
provider_id: string;
title: string;
description: string | null;
status: "idle" | "scheduled" | "live" | "ended" | "banned";
scheduled_at: string | null;
started_at: string | null;
ended_at: string | null;
duration_seconds: number | null;
peak_viewers: number | null;
/**
 * Can be sent with a new stream but is missing from Update, while peak_viewers is in both. The
 * current number is thus read and not written by code that uses the types.
 */
viewer_count: number;
is_recording: boolean;
recording_url: string | null;
recording_duration: number | null;
thumbnail_url: string | null;
created_at: string;
};
Insert: {
id?: string;
provider_id: string;
title: string;
description?: string | null;
status?: "idle" | "scheduled" | "live" | "ended" | "banned";
scheduled_at?: string | null;
started_at?: string | null;
ended_at?: string | null;
duration_seconds?: number | null;
peak_viewers?: number | null;
viewer_count?: number;
is_recording?: boolean;
recording_url?: string | null;
recording_duration?: number | null;
thumbnail_url?: string | null;
created_at?: string;
};
Update: {
title?: string;
description?: string | null;
status?: "idle" | "scheduled" | "live" | "ended" | "banned";
scheduled_at?: string | null;
started_at?: string | null;
ended_at?: string | null;
duration_seconds?: number | null;
peak_viewers?: number | null;
is_recording?: boolean;
recording_url?: string | null;
recording_duration?: number | null;
thumbnail_url?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "live_streams_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
/**
 * Nothing is refused, so streams can be deleted as well as changed. Update still leaves out
 * provider_id, which keeps a stream with the provider it was made for.
 */
Refused: never;
};
message_reactions: {
Row: {
id: string;
message_id: string;
user_id: string;
emoji: string;
created_at: string;
};
Insert: {
id?: string;
message_id: string;
user_id: string;
emoji: string;
created_at?: string;
};
Update: {
id?: string;
message_id?: string;
user_id?: string;
emoji?: string;
created_at?: string;
};
/**
 * These reactions belong to direct messages. Those in groups have a table of their own,
 * chat_group_message_reactions, with the same columns but another target, so an id from one kind
 * of message finds nothing in the other table.
 */
Relationships: [{ foreignKeyName: "message_reactions_message_id_fkey"; columns: ["message_id"];
      isOneToOne: false; referencedRelation: "direct_messages";
      referencedColumns: ["id"] }];
Refused: "update";
};
message_reports: {
Row: {
id: string;
reporter_id: string;
message_id: string;
/**
 * Says which kind of message is meant. message_id has no foreign key, so without this column the
 * id could not be traced to a table, and Insert demands both.
 */
message_type: string;
reason: string;
created_at: string;
};
Insert: {
id?: string;
reporter_id: string;
message_id: string;
message_type: string;
reason: string;
created_at?: string;
};
Update: {
id?: string;
reporter_id?: string;
message_id?: string;
message_type?: string;
reason?: string;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "update";
};
moderation_queue: {
Row: {
id: string;
content_id: string;
content_type: string;
content: string;
attachment_url: string | null;
user_id: string | null;
status: string;
/**
 * A list that may be empty but not null, while reason and confidence_score may be null. An entry
 * without categories is therefore an empty list, and a test for null would miss it.
 */
categories: string[];
severity: string;
confidence_score: number | null;
reason: string | null;
admin_notes: string | null;
reviewed_by: string | null;
reviewed_at: string | null;
created_at: string;
};
Insert: {
id?: string;
content_id: string;
content_type: string;
content?: string;
attachment_url?: string | null;
user_id?: string | null;
status?: string;
categories?: string[];
severity?: string;
confidence_score?: number | null;
reason?: string | null;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
/**
 * What was put in the queue stays: content, content_id and content_type are missing here. A
 * decision changes status, notes and the reviewer's columns and leaves the text it was about
 * untouched.
 */
Update: {
id?: string;
attachment_url?: string | null;
user_id?: string | null;
status?: string;
categories?: string[];
severity?: string;
confidence_score?: number | null;
reason?: string | null;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete";
};
myfxbook_verdicts: {
Row: {
user_id: string;
url: string;
/**
 * Holds any JSON value and says nothing about its fields, so check the shape before use. Compare
 * checked_at as well when it matters how old the stored answer is.
 */
verdict: Json;
checked_at: string;
};
Insert: {
user_id: string;
url: string;
verdict: Json;
checked_at?: string;
};
Update: {
user_id?: string;
url?: string;
verdict?: Json;
checked_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
notification_preferences: {
Row: {
user_id: string;
/**
 * Four switches for the four ways email, sms, in_app and push, followed by one switch for each of
 * seven topics and each way: 4 + 7 × 4 = 32 columns beside user_id.
 */
email_enabled: boolean;
sms_enabled: boolean;
in_app_enabled: boolean;
push_enabled: boolean;
/**
 * The names of this column and those after it are put together from topic and way, here
 * new_signals and email. Code that builds such a name depends on the pattern, and a topic needs
 * all four ways to fit it.
 */
new_signals_email: boolean;
new_signals_sms: boolean;
new_signals_in_app: boolean;
new_signals_push: boolean;
provider_updates_email: boolean;
provider_updates_sms: boolean;
provider_updates_in_app: boolean;
provider_updates_push: boolean;
trade_executions_email: boolean;
trade_executions_sms: boolean;
trade_executions_in_app: boolean;
trade_executions_push: boolean;
account_activity_email: boolean;
account_activity_sms: boolean;
account_activity_in_app: boolean;
account_activity_push: boolean;
priority_near_entry_email: boolean;
priority_near_entry_sms: boolean;
priority_near_entry_in_app: boolean;
priority_near_entry_push: boolean;
priority_triggered_email: boolean;
priority_triggered_sms: boolean;
priority_triggered_in_app: boolean;
priority_triggered_push: boolean;
priority_break_even_email: boolean;
priority_break_even_sms: boolean;
priority_break_even_in_app: boolean;
priority_break_even_push: boolean;
};
/**
 * user_id is all that a new row needs. The database decides about a switch that is not sent, so a
 * page that shows settings before a row exists should not assume that they are all off.
 */
Insert: {
user_id: string;
email_enabled?: boolean;
sms_enabled?: boolean;
in_app_enabled?: boolean;
push_enabled?: boolean;
new_signals_email?: boolean;
new_signals_sms?: boolean;
new_signals_in_app?: boolean;
new_signals_push?: boolean;
provider_updates_email?: boolean;
provider_updates_sms?: boolean;
provider_updates_in_app?: boolean;
provider_updates_push?: boolean;
trade_executions_email?: boolean;
trade_executions_sms?: boolean;
trade_executions_in_app?: boolean;
trade_executions_push?: boolean;
account_activity_email?: boolean;
account_activity_sms?: boolean;
account_activity_in_app?: boolean;
account_activity_push?: boolean;
priority_near_entry_email?: boolean;
priority_near_entry_sms?: boolean;
priority_near_entry_in_app?: boolean;
priority_near_entry_push?: boolean;
priority_triggered_email?: boolean;
priority_triggered_sms?: boolean;
priority_triggered_in_app?: boolean;
priority_triggered_push?: boolean;
priority_break_even_email?: boolean;
priority_break_even_sms?: boolean;
priority_break_even_in_app?: boolean;
priority_break_even_push?: boolean;
};
Update: {
user_id?: string;
email_enabled?: boolean;
sms_enabled?: boolean;
in_app_enabled?: boolean;
push_enabled?: boolean;
new_signals_email?: boolean;
new_signals_sms?: boolean;
new_signals_in_app?: boolean;
new_signals_push?: boolean;
provider_updates_email?: boolean;
provider_updates_sms?: boolean;
provider_updates_in_app?: boolean;
provider_updates_push?: boolean;
trade_executions_email?: boolean;
trade_executions_sms?: boolean;
trade_executions_in_app?: boolean;
trade_executions_push?: boolean;
account_activity_email?: boolean;
account_activity_sms?: boolean;
account_activity_in_app?: boolean;
account_activity_push?: boolean;
priority_near_entry_email?: boolean;
priority_near_entry_sms?: boolean;
priority_near_entry_in_app?: boolean;
priority_near_entry_push?: boolean;
priority_triggered_email?: boolean;
priority_triggered_sms?: boolean;
priority_triggered_in_app?: boolean;
priority_triggered_push?: boolean;
priority_break_even_email?: boolean;
priority_break_even_sms?: boolean;
priority_break_even_in_app?: boolean;
priority_break_even_push?: boolean;
};
Relationships: [];
Refused: "delete";
};
notifications: {
Row: {
id: string;
user_id: string;
type: string;
title: string;
message: string;
link: string | null;
about: string[];
created_at: string;
};
Insert: {
id?: string;
user_id: string;
type: string;
title: string;
message: string;
link?: string | null;
about?: string[];
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
type?: string;
title?: string;
message?: string;
link?: string | null;
about?: string[];
created_at?: string;
};
Relationships: [];
/**
 * Neither changed nor deleted through the typed client, and the row has no column that says
 * whether it was read. signal_alerts is different: it has is_read, and its Update takes it.
 */
Refused: "delete" | "update";
};
payment_disputes: {
Row: {
id: string;
amount: number | null;
status: string;
priority: string;
created_at: string;
};
Insert: {
id?: string;
amount?: number | null;
status?: string;
priority?: string;
created_at?: string;
};
Update: {
id?: string;
amount?: number | null;
status?: string;
priority?: string;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
payment_gateways: {
Row: {
id: string;
name: string;
gateway_type: string;
status: string;
/**
 * A flag on each gateway, and the types do not promise that exactly one row has it. Making another
 * gateway the default concerns two rows, the old one and the new one.
 */
is_default: boolean;
api_key_hint: string | null;
credentials_hint: string | null;
supported_cryptos: string[] | null;
created_at: string;
};
Insert: {
id?: string;
name: string;
gateway_type: string;
status?: string;
is_default?: boolean;
api_key_hint?: string | null;
credentials_hint?: string | null;
supported_cryptos?: string[] | null;
created_at?: string;
};
Update: {
id?: string;
name?: string;
gateway_type?: string;
status?: string;
is_default?: boolean;
api_key_hint?: string | null;
credentials_hint?: string | null;
supported_cryptos?: string[] | null;
created_at?: string;
};
Relationships: [];
Refused: "delete";
};
payment_recovery: {
Row: {
id: string;
payment_id: string | null;
user_id: string | null;
amount: number;
currency: string;
status: string;
recovery_method: string | null;
recovery_attempts: number | null;
last_attempt_at: string | null;
failure_reason: string | null;
created_at: string;
};
Insert: {
id?: string;
payment_id?: string | null;
user_id?: string | null;
amount: number;
currency?: string;
status?: string;
recovery_method?: string | null;
recovery_attempts?: number | null;
last_attempt_at?: string | null;
failure_reason?: string | null;
created_at?: string;
};
Update: {
id?: string;
payment_id?: string | null;
user_id?: string | null;
amount?: number;
currency?: string;
status?: string;
recovery_method?: string | null;
recovery_attempts?: number | null;
last_attempt_at?: string | null;
failure_reason?: string | null;
created_at?: string;
};
/**
 * Refers to payment_transactions.payment_id and not to its id. Both tables have an id and a
 * payment_id, and matching the wrong pair finds nothing. The key is one-to-one, so a transaction
 * embeds one recovery or null.
 */
Relationships: [{ foreignKeyName: "payment_recovery_payment_id_fkey"; columns: ["payment_id"];
      isOneToOne: true; referencedRelation: "payment_transactions";
      referencedColumns: ["payment_id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
payment_refunds: {
Row: {
id: string;
request_id: string | null;
/**
 * May be null, so a refund can exist before its amount is known. refund_requests.amount_paid may
 * be null as well and is no sure fallback for it.
 */
refund_amount: number | null;
status: string;
created_at: string;
};
Insert: {
id?: string;
request_id?: string | null;
refund_amount?: number | null;
status?: string;
created_at?: string;
};
Update: {
id?: string;
request_id?: string | null;
refund_amount?: number | null;
status?: string;
created_at?: string;
};
/**
 * One request has at most one refund, since the column is unique. Embedded in a refund request it
 * is therefore a single object or null, and code that expects a list there would fail.
 */
Relationships: [{ foreignKeyName: "payment_refunds_request_id_fkey"; columns: ["request_id"];
      isOneToOne: true; referencedRelation: "refund_requests";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
payment_settings: {
Row: {
setting_key: string;
/**
 * A text even when it holds a number, so convert it before calculating or comparing. As texts,
 * "10" > "9" is false, because the first characters decide.
 */
setting_value: string;
updated_at: string;
};
Insert: {
setting_key: string;
setting_value: string;
updated_at?: string;
};
Update: {
setting_key?: string;
setting_value?: string;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
payment_transactions: {
Row: {
id: string;
payment_id: string | null;
purpose: string | null;
transaction_id: string;
user_id: string | null;
user_name: string | null;
/**
 * Arrives as a JavaScript number, which cannot hold most decimal fractions exactly: 0.1 + 0.2
 * gives 0.30000000000000004. Round sums before showing or comparing them, and do not add up
 * different values of currency.
 */
amount: number;
currency: string | null;
status: string;
/**
 * Set by the database, as it is missing from Insert and Update. The tables crypto_payments and
 * provider_subscription_payments have a column of the same name that cannot be sent either.
 */
is_waiting: boolean | null;
payment_method: string | null;
risk_level: string | null;
risk_reason: string | null;
retry_count: number | null;
failure_reason: string | null;
is_settled: boolean;
created_at: string;
updated_at: string | null;
};
Insert: {
id?: string;
payment_id?: string | null;
purpose?: string | null;
transaction_id: string;
user_id?: string | null;
user_name?: string | null;
amount: number;
currency?: string | null;
status?: string;
payment_method?: string | null;
risk_level?: string | null;
risk_reason?: string | null;
retry_count?: number | null;
failure_reason?: string | null;
is_settled?: boolean;
created_at?: string;
updated_at?: string | null;
};
/**
 * Amount, currency and transaction_id are missing, so a transaction keeps what it was about.
 * Status, risk and retry columns can follow its course, and updated_at is not tied to them by the
 * types.
 */
Update: {
payment_id?: string | null;
purpose?: string | null;
user_id?: string | null;
user_name?: string | null;
status?: string;
payment_method?: string | null;
risk_level?: string | null;
risk_reason?: string | null;
retry_count?: number | null;
failure_reason?: string | null;
is_settled?: boolean;
updated_at?: string | null;
};
Relationships: [];
Refused: "delete" | "insert" | "upsert";
};
payout_requests: {
Row: {
id: string;
user_id: string | null;
amount: number;
crypto_type: string;
wallet_address: string;
notes: string | null;
status: string;
processed_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
amount: number;
crypto_type: string;
wallet_address: string;
notes?: string | null;
status?: string;
processed_at?: string | null;
created_at?: string;
};
/**
 * Neither the amount nor the coin nor the address can be changed after the request was made. A
 * mistake in one of them takes a new request, as .delete() is refused too.
 */
Update: {
user_id?: string | null;
status?: string;
processed_at?: string | null;
};
Relationships: [{ foreignKeyName: "payout_requests_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
Refused: "delete";
};
platform_configs: {
Row: {
id: string;
key: string;
/**
 * A number here, while platform_settings.value is a text that may be null. The two tables look
 * alike, but a value read from the other one needs a conversion and a check for null first.
 */
value: number;
description: string | null;
};
Insert: {
id?: string;
key: string;
value: number;
description?: string | null;
};
Update: {
id?: string;
key?: string;
value?: number;
description?: string | null;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
platform_settings: {
Row: {
key: string;
value: string | null;
updated_at: string;
updated_by: string | null;
};
Insert: {
key: string;
value?: string | null;
updated_at?: string;
updated_by?: string | null;
};
Update: {
key?: string;
value?: string | null;
updated_at?: string;
updated_by?: string | null;
};
Relationships: [];
/**
 * Existing settings can be updated but no new key can be added. An update for a key that does not
 * exist matches no row and reports no error, so ask for the changed row with select() if that has
 * to be noticed.
 */
Refused: "delete" | "insert" | "upsert";
};
price_alerts: {
Row: {
id: string;
user_id: string;
asset: string;
target_price: number;
direction: string;
is_enabled: boolean;
is_triggered: boolean;
triggered_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
asset: string;
target_price: number;
direction: string;
is_enabled?: boolean;
is_triggered?: boolean;
triggered_at?: string | null;
created_at?: string;
};
/**
 * An alert can be switched on or off and nothing more. Another price or direction means deleting
 * it and inserting a new one, which the types allow since nothing is refused.
 */
Update: {
is_enabled?: boolean;
};
Relationships: [];
Refused: never;
};
profiles: {
Row: {
id: string;
/**
 * The id by which other tables know a person: the foreign keys to profiles in this schema, for
 * example the one in feed_posts, end here. The id above belongs to the profile row alone and must
 * not be used in their place.
 */
user_id: string;
full_name: string | null;
username: string | null;
email: string | null;
avatar_url: string | null;
bio: string | null;
website_url: string | null;
twitter_url: string | null;
facebook_url: string | null;
/**
 * A text that may be null, with no link in the types to user_roles, whose role is a union of five
 * words. Do not take the one for the other when deciding what a person may do.
 */
role: string | null;
last_seen_at: string | null;
last_visit_at: string | null;
is_premium: boolean;
subscription_tier: string | null;
subscription_expiry: string | null;
given_plan: string | null;
given_until: string | null;
founders_locked_price: number | null;
referral_code: string | null;
trial_ends_at: string | null;
max_providers: number | null;
signal_delay_hours: number | null;
can_use_alerts: boolean | null;
can_copy_trade: boolean | null;
username_changed_at: string | null;
created_at: string;
updated_at: string | null;
};
/**
 * Needs user_id and accepts what people say about themselves. The email, the role, the plan and
 * its limits are missing, so they are null or filled by the database. Unlike in the row,
 * updated_at cannot be null here.
 */
Insert: {
user_id: string;
full_name?: string | null;
username?: string | null;
avatar_url?: string | null;
bio?: string | null;
website_url?: string | null;
twitter_url?: string | null;
facebook_url?: string | null;
last_seen_at?: string | null;
updated_at?: string;
};
/**
 * Of the columns about plans just subscription_expiry can be sent. Tier, premium flag and limits
 * cannot, so after such an update they have to be read again if a page depends on them.
 */
Update: {
full_name?: string | null;
username?: string | null;
avatar_url?: string | null;
bio?: string | null;
website_url?: string | null;
twitter_url?: string | null;
facebook_url?: string | null;
last_seen_at?: string | null;
subscription_expiry?: string | null;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
provider_applications: {
Row: {
id: string;
user_id: string;
applicant_name: string;
email: string;
experience: string;
strategy: string;
earlier_answers: Json;
subscription_price: number | null;
status: string;
/**
 * A list that may be null as a whole. An update sends the complete list and replaces the stored
 * one, so to add a document, first read what is there and send it along.
 */
documents_url: string[] | null;
myfxbook_url: string | null;
myfxbook_verified: boolean;
myfxbook_metrics: Json | null;
verification_tier: string | null;
verification_notes: string | null;
verified_at: string | null;
submitted_at: string | null;
reviewed_at: string | null;
reviewed_by: string | null;
admin_notes: string | null;
admin_message: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id: string;
applicant_name: string;
email: string;
experience: string;
strategy: string;
earlier_answers?: Json;
subscription_price?: number | null;
status?: string;
documents_url?: string[] | null;
myfxbook_url?: string | null;
myfxbook_verified?: boolean;
myfxbook_metrics?: Json | null;
verification_tier?: string | null;
verification_notes?: string | null;
verified_at?: string | null;
submitted_at?: string | null;
reviewed_at?: string | null;
reviewed_by?: string | null;
admin_notes?: string | null;
admin_message?: string | null;
created_at?: string;
updated_at?: string;
};
/**
 * The answers and the course of the review can change, but not the applicant's name and address
 * nor the columns about verification. Those can be sent with an insert or read, but not changed
 * with this type.
 */
Update: {
experience?: string;
strategy?: string;
status?: string;
documents_url?: string[] | null;
submitted_at?: string | null;
reviewed_at?: string | null;
reviewed_by?: string | null;
admin_notes?: string | null;
admin_message?: string | null;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
provider_broadcasts: {
Row: {
id: string;
provider_id: string;
title: string;
content: string;
broadcast_type: string;
signal_id: string | null;
created_at: string;
};
Insert: {
id?: string;
provider_id: string;
title: string;
content: string;
broadcast_type?: string;
signal_id?: string | null;
created_at?: string;
};
Update: {
id?: string;
provider_id?: string;
title?: string;
content?: string;
broadcast_type?: string;
signal_id?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_broadcasts_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "provider_broadcasts_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
/**
 * What was sent to people stays sent: .update() and .delete() are both missing from the builder. A
 * link to a signal has to be given in the insert.
 */
Refused: "delete" | "update";
};
provider_earnings: {
Row: {
id: string;
user_id: string | null;
provider_id: string | null;
/**
 * Can be null although the entry's type cannot. In a total such a row should not silently count as
 * 0 if missing amounts matter; count those rows beside the sum.
 */
amount: number | null;
type: string;
created_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
provider_id?: string | null;
amount?: number | null;
type: string;
created_at?: string;
};
Update: {
id?: string;
user_id?: string | null;
provider_id?: string | null;
amount?: number | null;
type?: string;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_earnings_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
provider_followers: {
Row: {
id: string;
user_id: string;
provider_id: string;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
provider_id: string;
created_at?: string;
};
Update: {
id?: string;
user_id?: string;
provider_id?: string;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_followers_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
/**
 * Following is an insert and ending it is a delete. The number of followers also stands in the
 * providers row, and nothing in the types says when it changes, so a page should not derive the
 * one from the other.
 */
Refused: "update";
};
provider_reports: {
Row: {
id: string;
provider_id: string | null;
reporter_id: string | null;
category: string | null;
reason: string;
description: string | null;
status: string;
admin_notes: string | null;
reviewed_by: string | null;
reviewed_at: string | null;
created_at: string;
};
Insert: {
id?: string;
provider_id?: string | null;
reporter_id?: string | null;
category?: string | null;
reason: string;
description?: string | null;
status?: string;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
/**
 * The report's subject and its author, provider_id and reporter_id, cannot be changed. Insert is
 * refused altogether, so this type serves to handle reports that already exist.
 */
Update: {
id?: string;
category?: string | null;
reason?: string;
description?: string | null;
status?: string;
admin_notes?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_reports_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "upsert";
};
provider_subscription_payments: {
Row: {
id: string;
user_id: string | null;
provider_id: string | null;
plan: string;
amount: number;
currency: string;
crypto_type: string;
wallet_address: string | null;
transaction_hash: string | null;
payment_proof_url: string | null;
status: string;
is_waiting: boolean | null;
rejection_reason: string | null;
admin_notes: string | null;
confirmed_at: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
provider_id?: string | null;
plan: string;
amount: number;
currency?: string;
crypto_type: string;
wallet_address?: string | null;
transaction_hash?: string | null;
payment_proof_url?: string | null;
status?: string;
rejection_reason?: string | null;
admin_notes?: string | null;
confirmed_at?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
user_id?: string | null;
payment_proof_url?: string | null;
status?: string;
rejection_reason?: string | null;
admin_notes?: string | null;
confirmed_at?: string | null;
updated_at?: string;
};
Relationships: [{ foreignKeyName: "provider_subscription_payments_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }, { foreignKeyName: "provider_subscription_payments_user_id_fkey"; columns: ["user_id"];
      isOneToOne: false; referencedRelation: "profiles";
      referencedColumns: ["user_id"] }];
/**
 * Just .update() is left for writing. crypto_payments differs in this: it takes inserts, so code
 * that serves both kinds of payment cannot treat them alike when one is first recorded.
 */
Refused: "delete" | "insert" | "upsert";
};
provider_subscriptions: {
Row: {
id: string;
user_id: string;
provider_id: string;
status: string;
tier: string | null;
started_at: string;
expires_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
provider_id: string;
status?: string;
tier?: string | null;
started_at?: string;
expires_at?: string | null;
created_at?: string;
};
/**
 * Status is the one thing that can be sent. Tier and expires_at cannot be moved from here, and
 * since .delete() is refused, a subscription that ends stays as a row, which lists have to filter
 * by status.
 */
Update: {
status?: string;
};
Relationships: [{ foreignKeyName: "provider_subscriptions_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: "delete";
};
provider_tutorials: {
Row: {
id: string;
provider_id: string;
title: string;
description: string;
video_url: string;
thumbnail_url: string | null;
category: string;
is_published: boolean;
view_count: number;
duration: number | null;
created_at: string;
};
/**
 * The columns view_count, duration and created_at are missing and left to the database. A
 * description may be left out although the row cannot hold null there, so it is filled in with a
 * text.
 */
Insert: {
id?: string;
provider_id: string;
title: string;
description?: string;
video_url: string;
thumbnail_url?: string | null;
category?: string;
is_published?: boolean;
};
Update: {
id?: string;
provider_id?: string;
title?: string;
description?: string;
video_url?: string;
thumbnail_url?: string | null;
category?: string;
is_published?: boolean;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_tutorials_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: never;
};
provider_violations: {
Row: {
id: string;
provider_id: string;
violation_type: string;
severity: string;
status: string;
open_until: string | null;
description: string | null;
resolved_at: string | null;
created_at: string;
};
Insert: {
id?: string;
provider_id: string;
violation_type: string;
severity?: string;
status?: string;
open_until?: string | null;
description?: string | null;
resolved_at?: string | null;
created_at?: string;
};
Update: {
id?: string;
violation_type?: string;
severity?: string;
status?: string;
open_until?: string | null;
description?: string | null;
resolved_at?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "provider_violations_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
/**
 * Violations can be worked on but not recorded or removed. Update has no provider_id, so an entry
 * also stays with the provider it names.
 */
Refused: "delete" | "insert" | "upsert";
};
providers: {
Row: {
id: string;
user_id: string | null;
name: string;
description: string | null;
avatar_url: string | null;
specializations: string[] | null;
is_verified: boolean;
is_premium: boolean;
is_active: boolean;
kyc_verified: boolean;
/**
 * May be null, as may the smoothed rate after it, so a provider can have no rate at all. Sorting
 * by it needs a rule for those rows: in PostgreSQL nulls come first in a descending order unless
 * nullsFirst is set to false.
 */
win_rate: number | null;
smoothed_win_rate: number | null;
signal_accuracy: number | null;
avg_return: number | null;
total_pnl: number | null;
performance_score: number | null;
total_signals: number;
followers_count: number;
total_followers: number | null;
provider_tier: string | null;
tier: string | null;
enforcement_status: string | null;
early_access_until: string | null;
active_violation_count: number | null;
gross_revenue: number | null;
subscription_price: number | null;
subscription_currency: string | null;
free_signals_enabled: boolean | null;
trading_style: string | null;
risk_profile: string | null;
experience_years: number | null;
uses_martingale: boolean | null;
created_at: string;
};
/**
 * Three optional keys, so an empty object passes the compiler. Everything else about a new
 * provider, including the flags that cannot be null, is filled in by the database.
 */
Insert: {
user_id?: string | null;
name?: string;
avatar_url?: string | null;
};
/**
 * What a provider says about itself and its price. Rates, counts, tiers and flags are missing, so
 * with this type they can be read but not sent; Changes in any-table.ts has them all for staff.
 */
Update: {
name?: string;
description?: string | null;
avatar_url?: string | null;
specializations?: string[] | null;
subscription_price?: number | null;
subscription_currency?: string | null;
free_signals_enabled?: boolean | null;
};
Relationships: [];
Refused: "delete";
};
public_api_key_secrets: {
Row: {
key_id: string;
digest: string;
window_started_at: string;
window_requests: number;
};
Insert: {
key_id: string;
digest: string;
window_started_at?: string;
window_requests?: number;
};
Update: {
key_id?: string;
digest?: string;
window_started_at?: string;
window_requests?: number;
};
/**
 * One row for each key at most, tied by key_id to public_api_keys.id. The counters of the current
 * window are here, while total_requests is kept in the row of the key.
 */
Relationships: [{ foreignKeyName: "public_api_key_secrets_key_id_fkey"; columns: ["key_id"];
      isOneToOne: true; referencedRelation: "public_api_keys";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
public_api_keys: {
Row: {
id: string;
user_id: string;
key_prefix: string;
label: string;
scopes: string[];
is_active: boolean;
last_used_at: string | null;
expires_at: string | null;
rate_limit_per_minute: number;
total_requests: number;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
key_prefix: string;
label: string;
scopes: string[];
is_active?: boolean;
last_used_at?: string | null;
expires_at?: string | null;
rate_limit_per_minute?: number;
total_requests?: number;
created_at?: string;
};
/**
 * A key can be switched on or off. Label, scopes and expiry are fixed once it exists, so other
 * scopes take another key.
 */
Update: {
is_active?: boolean;
};
Relationships: [];
/**
 * New keys do not come from .insert(). create_public_api_key among the functions takes a label and
 * scopes and returns the new id, while .update() and .delete() stay available here.
 */
Refused: "insert" | "upsert";
};
push_subscriptions: {
Row: {
endpoint: string;
user_id: string;
p256dh: string;
auth: string;
created_at: string;
};
Insert: {
endpoint: string;
user_id: string;
p256dh: string;
auth: string;
created_at?: string;
};
Update: {
endpoint?: string;
user_id?: string;
p256dh?: string;
auth?: string;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
referral_programs: {
Row: {
id: string;
name: string;
description: string | null;
referrer_reward_type: string;
referrer_reward_value: number;
referee_reward_type: string;
referee_reward_value: number;
max_referrals_per_user: number | null;
total_referrals: number;
total_conversions: number;
is_active: boolean;
created_at: string;
};
Insert: {
id?: string;
name: string;
description?: string | null;
referrer_reward_type: string;
referrer_reward_value?: number;
referee_reward_type: string;
referee_reward_value?: number;
max_referrals_per_user?: number | null;
total_referrals?: number;
total_conversions?: number;
is_active?: boolean;
created_at?: string;
};
Update: {
id?: string;
name?: string;
description?: string | null;
referrer_reward_type?: string;
referrer_reward_value?: number;
referee_reward_type?: string;
referee_reward_value?: number;
max_referrals_per_user?: number | null;
total_referrals?: number;
total_conversions?: number;
is_active?: boolean;
created_at?: string;
};
Relationships: [];
Refused: "delete";
};
referrals: {
Row: {
id: string;
referrer_id: string;
/**
 * May be null, so a referral can exist before somebody is known to have come through it. Count
 * people by this column and rows by id; the two numbers can differ.
 */
referred_id: string | null;
program_id: string | null;
status: string;
reward_amount: number | null;
converted_at: string | null;
created_at: string;
};
Insert: {
id?: string;
referrer_id: string;
referred_id?: string | null;
program_id?: string | null;
status?: string;
reward_amount?: number | null;
converted_at?: string | null;
created_at?: string;
};
Update: {
id?: string;
referrer_id?: string;
referred_id?: string | null;
program_id?: string | null;
status?: string;
reward_amount?: number | null;
converted_at?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "referrals_program_id_fkey"; columns: ["program_id"];
      isOneToOne: false; referencedRelation: "referral_programs";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
refund_requests: {
Row: {
id: string;
user_id: string | null;
payment_id: string | null;
subscription_tier: string;
amount_paid: number | null;
payment_currency: string | null;
payment_reference: string | null;
reason: string;
payout_address: string | null;
status: string;
/**
 * Spelt in the singular here, while tables such as kyc_submissions and payout-like reviews
 * elsewhere say admin_notes. Code shared between review pages cannot use one name for both.
 */
admin_note: string | null;
reviewed_by: string | null;
reviewed_at: string | null;
paid_at: string | null;
payout_tx_hash: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
payment_id?: string | null;
subscription_tier: string;
amount_paid?: number | null;
payment_currency?: string | null;
payment_reference?: string | null;
reason: string;
payout_address?: string | null;
status?: string;
admin_note?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
paid_at?: string | null;
payout_tx_hash?: string | null;
created_at?: string;
};
Update: {
user_id?: string | null;
subscription_tier?: string;
reason?: string;
status?: string;
admin_note?: string | null;
reviewed_by?: string | null;
reviewed_at?: string | null;
paid_at?: string | null;
payout_tx_hash?: string | null;
};
/**
 * This payment_id leads to crypto_payments.id. The column of the same name in payment_recovery
 * leads to payment_transactions.payment_id, so the two must not be compared with each other.
 */
Relationships: [{ foreignKeyName: "refund_requests_payment_id_fkey"; columns: ["payment_id"];
      isOneToOne: false; referencedRelation: "crypto_payments";
      referencedColumns: ["id"] }];
Refused: "delete";
};
refused_prices: {
Row: {
symbol: string;
price: number | null;
is_logged: boolean;
};
Insert: {
symbol: string;
price?: number | null;
is_logged?: boolean;
};
Update: {
symbol?: string;
price?: number | null;
is_logged?: boolean;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
reports: {
Row: {
id: string;
reporter_id: string;
target_type: string;
/**
 * An id without a foreign key, whose table depends on target_type. Insert demands both, and what
 * is reported cannot be embedded but has to be fetched separately, after looking at the type.
 */
target_id: string;
reason: string;
details: string | null;
created_at: string;
};
Insert: {
id?: string;
reporter_id: string;
target_type: string;
target_id: string;
reason: string;
details?: string | null;
created_at?: string;
};
Update: {
id?: string;
reporter_id?: string;
target_type?: string;
target_id?: string;
reason?: string;
details?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "update";
};
set_aside: {
Row: {
queue: string;
entry: string;
reason: string;
since: string;
try_at: string;
};
Insert: {
queue: string;
entry: string;
reason: string;
since?: string;
/**
 * Has to be sent, while since may be left out. In alerts_to_send and email_queue a column of the
 * same name is optional, so code moved over from there fails to compile until it gives a time.
 */
try_at: string;
};
Update: {
queue?: string;
entry?: string;
reason?: string;
since?: string;
try_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
settings_change_history: {
Row: {
id: string;
setting_key: string;
/**
 * Old and new value may each be null, which lets an entry stand for a setting that had no value
 * before or has none afterwards. Show null differently from an empty text.
 */
previous_value: string | null;
new_value: string | null;
changed_by: string | null;
created_at: string;
};
Insert: {
id?: string;
setting_key: string;
previous_value?: string | null;
new_value?: string | null;
changed_by?: string | null;
created_at?: string;
};
Update: {
id?: string;
setting_key?: string;
previous_value?: string | null;
new_value?: string | null;
changed_by?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
signal_alert_preferences: {
Row: {
user_id: string;
near_entry_alerts: boolean;
triggered_alerts: boolean;
break_even_alerts: boolean;
tp_sl_alerts: boolean;
expired_alerts: boolean;
webhook_url: string | null;
webhook_secret: string | null;
/**
 * Free JSON or null, so a filter read from here has to be checked field by field. An update
 * replaces the whole value and does not merge it with the stored one.
 */
custom_filters: Json | null;
updated_at: string;
};
Insert: {
user_id: string;
near_entry_alerts?: boolean;
triggered_alerts?: boolean;
break_even_alerts?: boolean;
tp_sl_alerts?: boolean;
expired_alerts?: boolean;
webhook_url?: string | null;
webhook_secret?: string | null;
custom_filters?: Json | null;
updated_at?: string;
};
Update: {
user_id?: string;
near_entry_alerts?: boolean;
triggered_alerts?: boolean;
break_even_alerts?: boolean;
tp_sl_alerts?: boolean;
expired_alerts?: boolean;
webhook_url?: string | null;
webhook_secret?: string | null;
custom_filters?: Json | null;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
signal_alerts: {
Row: {
id: string;
user_id: string;
signal_id: string | null;
alert_type: string;
message: string | null;
link: string | null;
about: string[];
is_read: boolean;
clicked_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
signal_id?: string | null;
alert_type: string;
message?: string | null;
link?: string | null;
about?: string[];
is_read?: boolean;
clicked_at?: string | null;
created_at?: string;
};
/**
 * Both marks that a person leaves on an alert can be sent, alone or together. Setting clicked_at
 * does not set is_read in the types' eyes, so send both if a click should count as read.
 */
Update: {
is_read?: boolean;
clicked_at?: string | null;
};
Relationships: [{ foreignKeyName: "signal_alerts_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "upsert";
};
signal_card_experiment_assignments: {
Row: {
id: string;
user_id: string | null;
variant: string;
device_type: string | null;
assigned_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
variant: string;
device_type?: string | null;
assigned_at?: string;
};
Update: {
id?: string;
user_id?: string | null;
variant?: string;
device_type?: string | null;
assigned_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "update" | "upsert";
};
signal_card_experiment_events: {
Row: {
id: string;
assignment_id: string;
event_type: string;
created_at: string;
};
Insert: {
id?: string;
assignment_id: string;
event_type: string;
created_at?: string;
};
Update: {
id?: string;
assignment_id?: string;
event_type?: string;
created_at?: string;
};
/**
 * An event does not name a person. The way there goes through the assignment, which has the
 * variant and a user_id that may be null, so results by variant need this key embedded.
 */
Relationships: [{ foreignKeyName: "signal_card_experiment_events_assignment_id_fkey"; columns: ["assignment_id"];
      isOneToOne: false; referencedRelation: "signal_card_experiment_assignments";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
signal_dispatch_failures: {
Row: {
id: string;
signal_id: string | null;
destination: string;
attempt_count: number;
last_error: string | null;
created_at: string;
replayed_at: string | null;
replayed_by: string | null;
};
Insert: {
id?: string;
signal_id?: string | null;
destination: string;
attempt_count?: number;
last_error?: string | null;
created_at?: string;
replayed_at?: string | null;
replayed_by?: string | null;
};
/**
 * A failure can be marked as replayed, with the time and the person, and nothing else about it can
 * be changed. The count of attempts and the last error stay as evidence of what happened.
 */
Update: {
replayed_at?: string | null;
replayed_by?: string | null;
};
Relationships: [{ foreignKeyName: "signal_dispatch_failures_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "upsert";
};
signal_engagement_audit: {
Row: {
signal_id: string;
engagement_velocity_score: number | null;
anomaly_flag: boolean;
};
Insert: {
signal_id: string;
engagement_velocity_score?: number | null;
anomaly_flag?: boolean;
};
Update: {
signal_id?: string;
engagement_velocity_score?: number | null;
anomaly_flag?: boolean;
};
/**
 * The signal's id is unique here and the table has no id of its own. A signal therefore embeds one
 * object or null, and null means that it has no entry yet, not that its flag is false.
 */
Relationships: [{ foreignKeyName: "signal_engagement_audit_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: true; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "update" | "upsert";
};
signal_status_log: {
Row: {
id: string;
signal_id: string;
changed_by: string | null;
old_status: string;
new_status: string;
/**
 * A second pair beside old_status and new_status, for the manual status, and unlike the first it
 * may be null. An entry can thus show no change in one pair and a change in the other, so compare
 * both.
 */
old_manual_status: string | null;
new_manual_status: string | null;
reason: string | null;
created_at: string;
};
Insert: {
id?: string;
signal_id: string;
changed_by?: string | null;
old_status: string;
new_status: string;
old_manual_status?: string | null;
new_manual_status?: string | null;
reason?: string | null;
created_at?: string;
};
Update: {
id?: string;
signal_id?: string;
changed_by?: string | null;
old_status?: string;
new_status?: string;
old_manual_status?: string | null;
new_manual_status?: string | null;
reason?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "signal_status_log_signal_id_fkey"; columns: ["signal_id"];
      isOneToOne: false; referencedRelation: "signals";
      referencedColumns: ["id"] }];
Refused: "delete" | "update";
};
signals: {
Row: {
id: string;
provider_id: string;
asset: string;
asset_type: "forex" | "crypto" | "stocks" | "commodities" | "indices" | null;
direction: "buy" | "sell";
/**
 * The order types are a market order plus limit, stop and stop-limit orders, the latter three once
 * for buying and once for selling: 1 + 3 × 2 = 7. The side is also in direction, and the types do
 * not stop the two from disagreeing.
 */
order_type: "market" | "buy_limit" | "sell_limit" | "buy_stop" | "sell_stop" | "buy_stop_limit" | "sell_stop_limit";
/**
 * Null is possible in a row that is read, although Insert demands a number. Formatting it or
 * calculating a distance from it needs a check first.
 */
entry_price: number | null;
stop_loss: number | null;
take_profit_1: number | null;
take_profit_2: number | null;
take_profit_3: number | null;
stop_price: number | null;
stop_reached_at: string | null;
risk_level: "low" | "medium" | "high";
risk_percentage: number;
timeframe: "1m" | "5m" | "15m" | "1h" | "4h" | "1d" | "1w" | null;
analysis: string | null;
is_premium: boolean;
signal_groups: string[] | null;
/**
 * Whether a signal runs is kept apart from how it ended. result can be null in any status, and
 * manual_status is a third column. The word break_even occurs both in result and in manual_status,
 * so name the column when testing for it.
 */
status: "pending" | "active" | "closed" | "cancelled";
activated_at: string | null;
activation_price: number | null;
fill_price: number | null;
unfilled_since: string | null;
fills_at_market: boolean | null;
closed_at: string | null;
result: "win" | "loss" | "break_even" | null;
is_unproven: boolean;
manual_status: "break_even" | "expired" | null;
exit_price: number | null;
exit_reason: string | null;
pnl_percentage: number | null;
rr_ratio: number | null;
rr_progress: number | null;
data_source: string | null;
closed_data_source: string | null;
created_at: string;
};
/**
 * Provider, asset, direction, order type and entry price have to be sent. Everything else may be
 * left out, even stop_price for the order types with a stop, so a form has to check by itself what
 * an order type needs.
 */
Insert: {
id?: string;
provider_id: string;
asset: string;
asset_type?: "forex" | "crypto" | "stocks" | "commodities" | "indices" | null;
direction: "buy" | "sell";
order_type: "market" | "buy_limit" | "sell_limit" | "buy_stop" | "sell_stop" | "buy_stop_limit" | "sell_stop_limit";
entry_price: number;
stop_loss?: number | null;
take_profit_1?: number | null;
take_profit_2?: number | null;
take_profit_3?: number | null;
stop_price?: number | null;
stop_reached_at?: string | null;
risk_level?: "low" | "medium" | "high";
risk_percentage?: number;
timeframe?: "1m" | "5m" | "15m" | "1h" | "4h" | "1d" | "1w" | null;
analysis?: string | null;
is_premium?: boolean;
signal_groups?: string[] | null;
status?: "pending" | "active" | "closed" | "cancelled";
activated_at?: string | null;
activation_price?: number | null;
fill_price?: number | null;
unfilled_since?: string | null;
fills_at_market?: boolean | null;
closed_at?: string | null;
result?: "win" | "loss" | "break_even" | null;
is_unproven?: boolean;
manual_status?: "break_even" | "expired" | null;
exit_price?: number | null;
exit_reason?: string | null;
pnl_percentage?: number | null;
rr_ratio?: number | null;
rr_progress?: number | null;
data_source?: string | null;
closed_data_source?: string | null;
created_at?: string;
};
Update: {
id?: string;
provider_id?: string;
asset?: string;
asset_type?: "forex" | "crypto" | "stocks" | "commodities" | "indices" | null;
direction?: "buy" | "sell";
order_type?: "market" | "buy_limit" | "sell_limit" | "buy_stop" | "sell_stop" | "buy_stop_limit" | "sell_stop_limit";
/**
 * May be left out but not be null, so an update can replace the entry price and cannot empty it.
 * stop_loss and the take-profit columns accept null and can be taken away again.
 */
entry_price?: number;
stop_loss?: number | null;
take_profit_1?: number | null;
take_profit_2?: number | null;
take_profit_3?: number | null;
stop_price?: number | null;
stop_reached_at?: string | null;
risk_level?: "low" | "medium" | "high";
risk_percentage?: number;
timeframe?: "1m" | "5m" | "15m" | "1h" | "4h" | "1d" | "1w" | null;
analysis?: string | null;
is_premium?: boolean;
signal_groups?: string[] | null;
status?: "pending" | "active" | "closed" | "cancelled";
activated_at?: string | null;
activation_price?: number | null;
fill_price?: number | null;
unfilled_since?: string | null;
fills_at_market?: boolean | null;
closed_at?: string | null;
result?: "win" | "loss" | "break_even" | null;
is_unproven?: boolean;
manual_status?: "break_even" | "expired" | null;
exit_price?: number | null;
exit_reason?: string | null;
pnl_percentage?: number | null;
rr_ratio?: number | null;
rr_progress?: number | null;
data_source?: string | null;
closed_data_source?: string | null;
created_at?: string;
};
Relationships: [{ foreignKeyName: "signals_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: never;
};
staff_members: {
Row: {
id: string;
user_id: string;
/**
 * Three ranks for staff, while user_roles knows five words of which just admin and moderator are
 * the same. A value of the one column does not fit the other without a conversion.
 */
staff_role: "moderator" | "admin" | "ceo";
job_title: string | null;
department: string | null;
is_active: boolean;
hired_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id: string;
staff_role?: "moderator" | "admin" | "ceo";
job_title?: string | null;
department?: string | null;
is_active?: boolean;
hired_at?: string;
updated_at?: string;
};
Update: {
id?: string;
user_id?: string;
staff_role?: "moderator" | "admin" | "ceo";
job_title?: string | null;
department?: string | null;
is_active?: boolean;
hired_at?: string;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
staff_permissions: {
Row: {
/**
 * Refers to staff_members.id and not to the person's user_id. To find somebody's rights, first
 * find the row in staff_members or embed the rights in it.
 */
staff_id: string;
/**
 * Any text compiles, although StaffModule at the end of this module lists the modules as a union.
 * Give such a value the narrower type in the calling code, and the compiler will catch a misspelt
 * name.
 */
module: string;
can_view: boolean;
can_edit: boolean;
can_delete: boolean;
};
Insert: {
staff_id: string;
module: string;
can_view?: boolean;
can_edit?: boolean;
can_delete?: boolean;
};
Update: {
staff_id?: string;
module?: string;
can_view?: boolean;
can_edit?: boolean;
can_delete?: boolean;
};
Relationships: [{ foreignKeyName: "staff_permissions_staff_id_fkey"; columns: ["staff_id"];
      isOneToOne: false; referencedRelation: "staff_members";
      referencedColumns: ["id"] }];
Refused: never;
};
support_tickets: {
Row: {
id: string;
/**
 * May be null for somebody without an account, which is why name and email are columns of their
 * own and required. Answer by those and not through a profile.
 */
user_id: string | null;
name: string;
email: string;
subject: string | null;
message: string;
created_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
name: string;
email: string;
subject?: string | null;
message: string;
created_at?: string;
};
Update: {
id?: string;
user_id?: string | null;
name?: string;
email?: string;
subject?: string | null;
message?: string;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "update";
};
support_transfer_requests: {
Row: {
id: string;
user_id: string | null;
user_name: string | null;
user_email: string | null;
status: string;
/**
 * A conversation as free JSON, or null. Check that it is a list before looping over it. Messages
 * after the handover are rows of live_chat_messages, which point here by transfer_id.
 */
chat_history: Json | null;
claimed_by: string | null;
claimed_at: string | null;
resolved_at: string | null;
created_at: string;
};
Insert: {
id?: string;
user_id?: string | null;
user_name?: string | null;
user_email?: string | null;
status?: string;
chat_history?: Json | null;
claimed_by?: string | null;
claimed_at?: string | null;
resolved_at?: string | null;
created_at?: string;
};
Update: {
id?: string;
user_id?: string | null;
user_name?: string | null;
user_email?: string | null;
status?: string;
chat_history?: Json | null;
claimed_by?: string | null;
claimed_at?: string | null;
resolved_at?: string | null;
created_at?: string;
};
Relationships: [];
Refused: "delete" | "insert" | "upsert";
};
system_alerts: {
Row: {
id: string;
title: string;
description: string | null;
error_code: string | null;
severity: string;
status: string;
resolved_at: string | null;
resolved_by: string | null;
resolution_notes: string | null;
created_at: string;
};
Insert: {
id?: string;
title: string;
description?: string | null;
error_code?: string | null;
severity?: string;
status?: string;
resolved_at?: string | null;
resolved_by?: string | null;
resolution_notes?: string | null;
created_at?: string;
};
Update: {
id?: string;
title?: string;
description?: string | null;
error_code?: string | null;
severity?: string;
status?: string;
resolved_at?: string | null;
resolved_by?: string | null;
resolution_notes?: string | null;
created_at?: string;
};
Relationships: [];
/**
 * The one write left is .update(), for instance to set a status and who resolved the alert. The
 * types let resolved_at and resolved_by be sent without a status and the other way round.
 */
Refused: "delete" | "insert" | "upsert";
};
system_analytics: {
Row: {
id: string;
metric_type: string;
metric_name: string;
metric_value: number;
metadata: Json | null;
user_id: string | null;
created_at: string;
};
Insert: {
id?: string;
metric_type: string;
metric_name: string;
metric_value?: number;
metadata?: Json | null;
user_id?: string | null;
created_at?: string;
};
Update: {
id?: string;
metric_type?: string;
metric_name?: string;
metric_value?: number;
metadata?: Json | null;
user_id?: string | null;
created_at?: string;
};
Relationships: [];
/**
 * Pages do not insert here. core/analytics.ts calls the function log_analytics_event instead,
 * whose arguments match metric_type, metric_name, metric_value and metadata with an underscore in
 * front.
 */
Refused: "delete" | "insert" | "update" | "upsert";
};
testimonials: {
Row: {
id: string;
user_id: string;
display_name: string | null;
content: string;
rating: number;
photo_url: string | null;
user_type: string;
is_approved: boolean;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id: string;
display_name?: string | null;
content: string;
rating: number;
photo_url?: string | null;
user_type?: string;
is_approved?: boolean;
created_at?: string;
updated_at?: string;
};
/**
 * A testimonial can be approved or withdrawn from approval, but its text and rating cannot be
 * changed with this type. Other words take a new row, since .delete() is refused as well.
 */
Update: {
is_approved?: boolean;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
trade_journal: {
Row: {
id: string;
user_id: string;
signal_id: string | null;
provider_id: string | null;
asset: string;
/**
 * Plain text, while signals.direction is a union of buy and sell. A direction read from a signal
 * can be stored here, but one read from here has to be checked before it goes where the union is
 * expected.
 */
direction: string;
status: string;
entry_price: number;
exit_price: number | null;
stop_loss: number | null;
take_profit: number | null;
position_size: number;
pnl: number | null;
pnl_percentage: number | null;
result: "win" | "loss" | "break_even" | null;
risk_reward_ratio: number | null;
risk_percentage: number | null;
session_tag: string | null;
execution_status: string | null;
mistake_category: string | null;
lessons_learned: string | null;
strategy: string | null;
tags: string[] | null;
notes: string | null;
is_public: boolean;
entry_date: string;
exit_date: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
user_id: string;
signal_id?: string | null;
provider_id?: string | null;
asset: string;
direction: string;
status?: string;
entry_price: number;
exit_price?: number | null;
stop_loss?: number | null;
take_profit?: number | null;
position_size?: number;
pnl?: number | null;
pnl_percentage?: number | null;
result?: "win" | "loss" | "break_even" | null;
risk_reward_ratio?: number | null;
risk_percentage?: number | null;
session_tag?: string | null;
execution_status?: string | null;
mistake_category?: string | null;
lessons_learned?: string | null;
strategy?: string | null;
tags?: string[] | null;
notes?: string | null;
is_public?: boolean;
entry_date?: string;
exit_date?: string | null;
created_at?: string;
updated_at?: string;
};
Update: {
id?: string;
user_id?: string;
signal_id?: string | null;
provider_id?: string | null;
asset?: string;
direction?: string;
status?: string;
entry_price?: number;
exit_price?: number | null;
stop_loss?: number | null;
take_profit?: number | null;
position_size?: number;
pnl?: number | null;
pnl_percentage?: number | null;
result?: "win" | "loss" | "break_even" | null;
risk_reward_ratio?: number | null;
risk_percentage?: number | null;
session_tag?: string | null;
execution_status?: string | null;
mistake_category?: string | null;
lessons_learned?: string | null;
strategy?: string | null;
tags?: string[] | null;
notes?: string | null;
is_public?: boolean;
entry_date?: string;
exit_date?: string | null;
created_at?: string;
updated_at?: string;
};
/**
 * Empty despite signal_id and provider_id, so neither can be embedded in a journal entry.
 * copied_signals has both keys and can. Here the signals take a second query with the ids that are
 * not null.
 */
Relationships: [];
Refused: "delete";
};
user_bans: {
Row: {
id: string;
user_id: string;
banned_by: string | null;
reason: string;
ban_type: string;
expires_at: string | null;
is_active: boolean;
created_at: string;
};
Insert: {
id?: string;
user_id: string;
banned_by?: string | null;
reason: string;
ban_type?: string;
expires_at?: string | null;
is_active?: boolean;
created_at?: string;
};
/**
 * Lifting or restoring a ban is all that can be sent. Its reason and its end are fixed, so a
 * longer or shorter ban is a new row beside the old one.
 */
Update: {
is_active?: boolean;
};
Relationships: [];
Refused: "delete";
};
user_preferences: {
Row: {
user_id: string;
primary_goal: string | null;
interests: string[];
risk_tolerance: string | null;
onboarding_completed: boolean;
updated_at: string;
};
Insert: {
user_id: string;
primary_goal?: string | null;
interests?: string[];
risk_tolerance?: string | null;
onboarding_completed?: boolean;
updated_at?: string;
};
Update: {
user_id?: string;
primary_goal?: string | null;
interests?: string[];
risk_tolerance?: string | null;
onboarding_completed?: boolean;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
user_roles: {
/**
 * A pair without an id, and one person can have several of them: people_with_roles returns roles
 * as a list. Asking for a single row by user_id with maybeSingle() would fail for somebody with
 * two roles.
 */
Row: {
user_id: string;
role: "follower" | "provider" | "admin" | "moderator" | "user";
};
Insert: {
user_id: string;
role: "follower" | "provider" | "admin" | "moderator" | "user";
};
Update: {
user_id?: string;
role?: "follower" | "provider" | "admin" | "moderator" | "user";
};
Relationships: [];
/**
 * A role is not rewritten but removed and added. Done as two requests, a failure between them
 * leaves a person without either; change_role among the functions takes the wanted list in one
 * call.
 */
Refused: "update";
};
weekly_email_drafts: {
Row: {
id: string;
provider_id: string;
week_start: string;
week_end: string;
status: string;
total_signals: number;
/**
 * The rate may be null while the counts of wins and losses may not. With 0 wins and 0 losses there
 * is nothing to divide by, so check for null and do not calculate the rate anew without the same
 * check.
 */
win_rate: number | null;
wins: number;
losses: number;
total_pnl: number;
best_trade_asset: string | null;
best_trade_pnl: number | null;
worst_trade_asset: string | null;
worst_trade_pnl: number | null;
provider_commentary: string | null;
auto_send_at: string | null;
sent_at: string | null;
created_at: string;
updated_at: string;
};
Insert: {
id?: string;
provider_id: string;
week_start: string;
week_end: string;
status?: string;
total_signals?: number;
win_rate?: number | null;
wins?: number;
losses?: number;
total_pnl?: number;
best_trade_asset?: string | null;
best_trade_pnl?: number | null;
worst_trade_asset?: string | null;
worst_trade_pnl?: number | null;
provider_commentary?: string | null;
auto_send_at?: string | null;
sent_at?: string | null;
created_at?: string;
updated_at?: string;
};
/**
 * Just the status and the commentary are open to change, apart from the time of the update. The
 * figures of the week stay as they were drafted.
 */
Update: {
status?: string;
provider_commentary?: string | null;
updated_at?: string;
};
Relationships: [{ foreignKeyName: "weekly_email_drafts_provider_id_fkey"; columns: ["provider_id"];
      isOneToOne: false; referencedRelation: "providers";
      referencedColumns: ["id"] }];
Refused: "delete" | "insert" | "upsert";
};
workflow_settings: {
Row: {
workflow_name: string;
is_enabled: boolean | null;
/**
 * Json includes null itself, so the compiler lets null through although the column does not say
 * so. The same goes for other JSON columns without a null of their own, such as
 * myfxbook_verdicts.verdict.
 */
config: Json;
updated_at: string;
};
Insert: {
workflow_name: string;
is_enabled?: boolean | null;
config?: Json;
updated_at?: string;
};
Update: {
workflow_name?: string;
is_enabled?: boolean | null;
config?: Json;
updated_at?: string;
};
Relationships: [];
Refused: "delete";
};
};
/**
 * A view has a row and relationships but no Insert, Update or Refused. client.ts therefore gives
 * views an overload of from without Omit, and TablesInsert, TablesUpdate and TableThatTakes accept
 * names of tables alone. Tables takes both kinds.
 */
Views: {
public_profiles: {
/**
 * All columns may be null by type, even user_id, because PostgreSQL does not pass a table's
 * not-null rules on to the columns of a view. Code that needs an id has to check for it even if
 * the table behind the view has no nulls there.
 */
Row: {
user_id: string | null;
username: string | null;
full_name: string | null;
avatar_url: string | null;
bio: string | null;
is_premium: boolean | null;
created_at: string | null;
};
Relationships: [];
};
/**
 * Has no column for a person, unlike the table provider_subscriptions. Rows can be counted or
 * grouped by provider, but whose subscription one is cannot be told from here.
 */
subscriptions: {
Row: {
id: string | null;
provider_id: string | null;
created_at: string | null;
status: string | null;
};
Relationships: [];
};
};
/**
 * What rpc can call. Args are matched by name, underscore included, and one with a question mark
 * may be left out. Returns is the type of data when there is no error, so check error first.
 */
Functions: {
ban_streamer: { Args: { _stream_id: string }; Returns: undefined };
/**
 * A list of parts, possibly empty, and split has to be given. The figures are sums for each part,
 * so a rate should be guarded against a part with 0 impressions before dividing clicks by them.
 */
campaign_results: { Args: { split: string; since?: string }; Returns: { part: string; events: number; impressions: number; clicks: number; conversions: number; revenue: number; sales: number; discount: number; granted: number }[] };
/**
 * Wants the rights as they were shown as well as the wanted ones, both as free JSON. The compiler
 * cannot tell if the two are swapped, so the names of the arguments are what to go by.
 */
change_grants: { Args: { _staff_id: string; _shown: Json; _wanted: Json }; Returns: undefined };
change_role: { Args: { _user_id: string; _shown: string[]; _wanted: string[] }; Returns: string[] };
/**
 * Answers with a text and not with a boolean. Any text that is not empty counts as true, so
 * compare the answer with the expected word and do not test it directly.
 */
check_username_availability: { Args: { proposed: string }; Returns: string };
/**
 * The columns a function returns are described without null, since PostgreSQL does not record
 * whether they can be null. Take the types as a promise about kind and not about presence, and
 * check result and exit_price before use.
 */
closing_terms: { Args: { p_signal: string }; Returns: { is_live: boolean; is_unproven: boolean; result: string; exit_price: number; pnl_percentage: number }[] };
/**
 * Args of never means that the function is called with its name alone. The answer is the number
 * itself and not a row with a column, unlike in count_my_followers.
 */
count_copies_of_mine: { Args: never; Returns: number };
/**
 * Returns a list even where a page wants a single set of figures. Take the first row and have an
 * answer ready for an empty list.
 */
count_my_followers: { Args: { _since: string }; Returns: { total: number; premium: number; later: number }[] };
count_my_signals: { Args: never; Returns: { total: number; active: number; wins: number; losses: number }[] };
count_signals: { Args: never; Returns: number };
create_chat_group: { Args: { _name: string; _description: string; _member_ids: string[] }; Returns: string };
create_chat_group_invite: { Args: { _group_id: string }; Returns: string };
/**
 * The raw key is in this answer, and public_api_keys has no column for it, just a prefix. The
 * caller has to show it from here, since reading the row later does not bring it back.
 */
create_public_api_key: { Args: { p_label: string; p_scopes: string[] }; Returns: { id: string; raw_key: string }[] };
/**
 * Returns a boolean, so a call can come back without an error and still say false. Look at data as
 * well as at error before telling somebody that it worked.
 */
decide_transaction: { Args: { _id: string; _status: string }; Returns: boolean };
ensure_provider_channel: { Args: { _provider_id: string }; Returns: string };
foresee_signal: { Args: { p_signal: Json }; Returns: { is_refused: boolean; says: string }[] };
get_chat_group_invite: { Args: { _group_id: string }; Returns: string };
/**
 * The same four columns as in staff_permissions without the id of the staff member. module is a
 * plain text, so it has to be narrowed before it is used as a StaffModule.
 */
get_my_module_access: { Args: never; Returns: { module: string; can_view: boolean; can_edit: boolean; can_delete: boolean }[] };
growth_figures: { Args: { _since: string }; Returns: { users: number; new_users: number; daily: number; weekly: number; churned: number; onboarded: number; leads: number; referrals: number; completed_referrals: number }[] };
is_admin: { Args: { _user_id: string }; Returns: boolean };
is_moderator: { Args: { _user_id: string }; Returns: boolean };
is_staff: { Args: { _user_id: string }; Returns: boolean };
join_chat_group_by_invite: { Args: { _code: string }; Returns: string };
/**
 * Two arguments are required and two optional. core/analytics.ts sends all four, with 1 as the
 * value, and its Metadata type fits Json because its values are texts, numbers, booleans or null.
 * Nothing comes back, so error is all there is to look at.
 */
log_analytics_event: { Args: { _metric_type: string; _metric_name: string; _metric_value?: number; _metadata?: Json }; Returns: undefined };
members_by_month: { Args: { _zone: string; _offset?: number }; Returns: { since: string; joined: number; ended: number }[] };
/**
 * read_at and deleted_at are typed as texts, although both can be null in direct_messages. Test
 * them for null all the same; the compiler will not ask for it.
 */
my_conversations: { Args: never; Returns: { other_user_id: string; id: string; sender_id: string; content: string; message_type: string; read_at: string; deleted_at: string; created_at: string; unread_count: number }[] };
/**
 * Pages are asked for with _from and _most, and the total is repeated in the rows. An empty page
 * has no row to carry it, so a page beyond the end says nothing about how many there are.
 */
my_followers: { Args: { _pattern: string; _from: number; _most: number }; Returns: { id: string; created_at: string; full_name: string; username: string; avatar_url: string; is_premium: boolean; total: number }[] };
my_group_activity: { Args: never; Returns: { group_id: string; sender_id: string; content: string; message_type: string; deleted_at: string; created_at: string; unread_count: number }[] };
/**
 * Paged in the same way as my_followers. ban is free JSON and can be null, since Json includes it,
 * so test it before reading a field. roles is a list of texts and not the union from user_roles.
 */
people_with_roles: { Args: { _pattern: string; _by_role: boolean; _from: number; _most: number }; Returns: { id: string; user_id: string; full_name: string; avatar_url: string; roles: string[]; ban: Json; total: number }[] };
recurring_revenue: { Args: { _days?: number; _by_end?: boolean }; Returns: { source: string; payers: number; amount: number; before: number }[] };
remind_of_payment: { Args: { _payment_id: string; _message: string; _link?: string }; Returns: undefined };
retry_payment: { Args: { _payment_id: string }; Returns: undefined };
revoke_chat_group_invite: { Args: { _group_id: string }; Returns: undefined };
rotate_chat_group_invite: { Args: { _group_id: string }; Returns: string };
/**
 * Match the answer to the question by asset and not by position: nothing promises one row for each
 * symbol or the same order. A symbol without a row has no price, and captured_at tells how old a
 * price is.
 */
signal_current_prices: { Args: { p_symbols: string[] }; Returns: { asset: string; current_price: number; captured_at: string }[] };
site_figures: { Args: never; Returns: { traders: number; countries: number; signals: number; win_rate: number }[] };
/**
 * One call for several tables: of_table says which table a row sums up, and entries how many
 * payments are in its amount. The filters are all optional, so a misspelt value in one gives fewer
 * rows and no compile error.
 */
sum_money: { Args: { _tables: string[]; _since?: string; _until?: string; _by?: string; _zone?: string; _offset?: number; _statuses?: string[]; _method?: string; _named?: string }; Returns: { of_table: string; status: string; part: string; since: string; entries: number; amount: number }[] };
/**
 * Build a map by topic_id from the rows. A topic may be missing from the answer, and the page has
 * to decide what it shows then, for instance by falling back to 0.
 */
unread_posts: { Args: { _topic_ids: string[] }; Returns: { topic_id: string; unread_count: number }[] };
};
/**
 * A mapped type over never has no keys, so this is an empty object type. The fixed sets of words
 * in this schema are written as unions in the columns themselves and have no names here.
 */
Enums: { [_ in never]: never };
CompositeTypes: { [_ in never]: never };
};
};
/** What staff can be given rights for. */
export type StaffModule = "dashboard" | "analytics" | "users" | "roles" | "applications" | "kyc" | "content" | "moderation" | "appeals" | "announcements" | "payments" | "transactions" | "payouts" | "campaigns" | "live_chat" | "reports" | "audit" | "settings";
/**
 * Shortens the lookups below. It is not exported, and client.ts declares the same shorthand for
 * itself.
 */
type Public = Database["public"];
/**
 * The names of all tables as a union, without the views. A generic function bounded by it, such as
 * anyTable, rejects a misspelt name or the name of a view at compile time.
 */
export type Table = keyof Public["Tables"];
/** A row as the pages read it. */
export type Tables<Name extends keyof (Public["Tables"] & Public["Views"])> = (Public["Tables"] & Public["Views"])[Name]["Row"];
/** Tables whose row rules let people do this with a row. */
export type TableThatTakes<Method extends string> = { [Name in Table]: Method extends Public["Tables"][Name]["Refused"] ? never : Name }[Table];
/**
 * What a new row of the table needs. For price_alerts that is user_id, asset, target_price and
 * direction, while the other keys may be left out.
 */
export type TablesInsert<Name extends Table> = Public["Tables"][Name]["Insert"];
/**
 * Leaves out the columns that people may not change: for price_alerts it comes down to is_enabled
 * alone. Code for staff uses Changes from any-table.ts, which is made from Row and so includes the
 * rest.
 */
export type TablesUpdate<Name extends Table> = Public["Tables"][Name]["Update"];
