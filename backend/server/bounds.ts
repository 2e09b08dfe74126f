import type { Caller } from "./database";

const kibibyte = 1024;
const mebibyte = kibibyte ** 2;

/** The most within an hour, and within a day. */
export type Most = [hour: number, day: number];

/**
 * What one request may hold and ask for, so that it doesn't keep others waiting. In brackets stands the most that the
 * pages sent while all journeys ran: a page that needs more gets more here.
 */
export const bounds = {
  /**
   * How long the database works on a request (0.3 s on a busy machine). The embedded one answers nobody else meanwhile.
   * A write looks for its rows twice, and both together take no longer than `turn`.
   */
  seconds: { embedded: "0.7 s", turn: "1 s", server: "10 s" },
  /** Bytes of its address (4,000), and of that with all headers, the token among them. */
  addressBytes: 32 * kibibyte,
  headBytes: 64 * kibibyte,
  /** Parts of its address: more than all that is bounded below can take. */
  parts: 50,
  /** Conditions on the table itself (6), and on those embedded in it (1), which are looked at for each of its rows. */
  conditions: 20,
  embeddedConditions: 5,
  /** Values in all their lists together (100). */
  listed: 1000,
  /** Characters of a value that is compared (71). */
  compared: 2000,
  /** Embedded tables (2), and how deep they lie within each other (2). */
  embedded: 6,
  levels: 3,
  /** Columns asked for by name (33), and those that decide the order (3). */
  fields: 100,
  orders: 6,
  /** Entries of a list that a function or procedure is given (35). */
  parameters: 1000,
  /** Bytes of the rows in an answer (115,000). */
  answerBytes: 8 * mebibyte,
  /** Rows written at once (1, and 100 for what staff select). */
  rows: { anon: 1, authenticated: 100, service_role: Number.POSITIVE_INFINITY } satisfies Record<
    Caller["role"],
    number
  >,
  /**
   * A change of many rows goes on in steps of so many rows, or so many bytes written into them: between two steps
   * others have their turn. Rows that are asked back come in a single step.
   */
  rowsInTurn: 1000,
  bytesInTurn: 2 * mebibyte,
  /** Bytes that a page sends over its socket at once (1,200), most of them its token. Everybody in a channel gets them. */
  frameBytes: 16 * kibibyte,
  /** Pages of a household that are open at once. An office, too, has many people behind one address. */
  pages: 1000,
  /** Channels of a page (6), and kinds of changes that it wants to hear of in all of them (13). */
  topics: 20,
  wishes: 50,
  /** Characters of a name that a page gives a channel, or of a filter there (84). */
  nameLength: 255,
  /** What somebody tells the others in channels within a minute (40, while typing), each so long. It goes to everybody there. */
  told: 60,
  toldBytes: kibibyte,
  /**
   * Bytes that somebody's pages are sent in their channels within a minute (400,000), changed rows among them. It is so
   * much because others decide about it: the longest messages that one person may write within an hour come to 40 MB in
   * each channel of each page.
   */
  heardBytes: 256 * mebibyte,
  /** Bytes with which a page tells the others in a channel about itself (100). Whoever comes gets everybody's. */
  presenceBytes: kibibyte,
  /** Bytes of all files of somebody. Providers keep recordings here. */
  stored: { member: kibibyte ** 3, provider: 100 * kibibyte ** 3 },
  /**
   * Bytes that somebody writes within an hour and within a day (100,000 in a journey). What is written into many rows counts
   * for each.
   */
  written: { anon: [2 * mebibyte, 10 * mebibyte], member: [50 * mebibyte, 200 * mebibyte] } satisfies Record<
    string,
    Most
  >,
  /** Rows of any one table that somebody adds, where nothing else is said below. Staff select a hundred at once, all day. */
  added: [10_000, 50_000] satisfies Most,
  /** Those that cost others something, among them calls of a procedure, changes of a table's rows, and uploads. */
  addedTo: new Map<string, Most>([
    ["log_analytics_event", [5000, 20_000]], // an office counts as one visitor
    ["support_tickets", [10, 30]],
    ["support_transfer_requests", [10, 30]],
    ["live_chat_messages", [1000, 3000]],
    ["feedback_submissions", [10, 30]],
    ["testimonials", [10, 30]],
    ["email_subscribers", [100, 300]], // each gets a letter
    ["new addresses", [10, 30]], // of one account, and so do these
    // These reach people who haven't asked for them.
    ["direct_messages", [500, 2000]],
    ["chat_group_messages", [500, 2000]],
    ["forum_posts", [500, 2000]],
    ["forum_topics", [100, 300]],
    ["create_chat_group", [10, 30]],
    ["forum_categories", [10, 30]],
    ["provider_broadcasts", [20, 60]],
    ["live_streams", [30, 100]],
    ["signals", [100, 400]],
    ["PATCH signals", [500, 2000]],
    // These wait for staff.
    ["crypto_payments", [20, 60]],
    ["refund_requests", [10, 30]],
    ["payout_requests", [10, 30]],
    ["provider_applications", [10, 30]],
    ["kyc_submissions", [10, 30]],
    ["reports", [30, 100]],
    ["message_reports", [30, 100]],
    ["content_appeals", [10, 30]],
    ["files", [500, 2000]],
    // Functions add these.
    ["push_subscriptions", [100, 300]],
    ["ea_api_keys", [30, 100]],
    ["myfxbook_verdicts", [30, 100]],
    ["accounts of a household", [100, 300]],
    ["sessions", [2000, 10_000]], // begun or renewed: each open page does so once an hour
  ]),
};

/** Bytes of a body (32,000) by the beginning of its address. Uploads are bounded by their bucket. */
const bodies: [prefix: string, bytes: number][] = [
  ["/auth/", 16 * kibibyte],
  ["/realtime/", 16 * kibibyte],
  ["/functions/v1/live-chat", 256 * kibibyte], // a whole talk with the assistant
  ["/functions/v1/support-transfer", 256 * kibibyte],
  ["/functions/", 16 * kibibyte],
  ["/rest/v1/rpc/", 256 * kibibyte],
  ["/", mebibyte], // a hundred messages, or a long article
];

export const mostBytes = (path: string): number => bodies.find(([prefix]) => path.startsWith(prefix))?.[1] ?? 0;
