/*
 * Fills the path by which somebody becomes a provider and gets paid: applications, identity checks
 * and payout requests. Applications come from two sources, the hand-written open ones and one
 * approved application derived from each provider. They are inserted without a decision, then
 * changed to their final status, and last the dates and names in their history are corrected, so
 * these three steps have to keep their order. Identity checks follow the list of providers, and
 * payouts are a short fixed list.
 */
import type { Filling } from "./filling";
import { emailOf, nameOf, user } from "./people";
import { providers } from "./providers";
import { idOf, sampleIds } from "./sample-ids";

const { admin, seniorAdmin } = sampleIds.users;

interface Application {
  person: string;
  handedInDaysAgo: number;
  experience: string;
  strategy: string;
  status: "pending" | "approved" | "rejected" | "more_info";
  /**
   * Independent of `status`: it chooses the account figures and the verification tier. "pending"
   * means that no account was linked, so link and figures stay empty, while "rejected" has both
   * but doesn't count as verified.
   */
  quality: "gold" | "silver" | "bronze" | "rejected" | "pending";
  /** Wanted from followers, in dollars a month. */
  price: number;
  /**
   * Shown to the applicant as a message for "more_info", but kept as an internal note for
   * "rejected"; with another status it isn't stored.
   */
  answer?: string;
  /**
   * Number of files; that many numbered links are made up, and none if it is left out.
   */
  documents?: number;
}

/** What the check of a trading account finds; without a link to one nothing was checked. */
const records = {
  gold: [31, 2.18, 63.7, 8.4, 1.94, 912, 184.2, 3.4, 48210.75],
  silver: [19, 1.8, 61, 12, 1.3, 412, 61.4, 3.5, 12480.5],
  bronze: [7, 1.5, 47.2, 22.6, 0.83, 141, 18.9, 2.5, 3120],
  rejected: [3, 1.08, 41.5, 38.2, 0.21, 64, -4.1, -1.3, 860.4],
};

function recordOf(quality: Application["quality"]) {
  if (quality === "pending") return null;
  // Read by position, so the order in `records` has to match these names: silver gives a win rate
  // of 61 and a drawdown of 12. The compiler sees plain numbers and wouldn't notice two that were
  // swapped.
  const [accountAge, profitFactor, winRate, drawdown, sharpeRatio, trades, gain, monthly, balance] = records[quality];
  const rest = { drawdown, sharpeRatio, trades, gain, monthly, balance };
  return { accountAge, profitFactor, winRate, wonTradesPercent: winRate, ...rest };
}

const openApplications: Application[] = [
  {
    person: "dlamini",
    handedInDaysAgo: 0.8,
    experience: "Six years in index futures, the last two full time.\nTrack record linked below.",
    strategy: "Mean reversion in US500 after gaps above 0.6%. Stop at the day's extreme, 0.5% per trade.",
    status: "pending",
    quality: "gold",
    price: 39,
    documents: 2,
  },
  {
    person: "eriksen",
    handedInDaysAgo: 2.4,
    experience: "Crypto since 2019, mostly spot.",
    strategy: "I buy strong coins on red days.",
    status: "pending",
    quality: "pending",
    price: 9,
  },
  {
    person: "kowalski",
    handedInDaysAgo: 8.3,
    experience:
      "2011 to 2016: assistant on the grain desk of a trading house, first only the paperwork, later hedges of my own.\n" +
      "2016 to 2021: nothing but my own account, with two years that I would rather forget and from which I learned the rest.\n" +
      "Since 2021: a group of nine friends who see every trade before I make it. Two of them wanted me to apply here.",
    strategy:
      "I trade what has to be delivered: wheat, corn, natural gas, now and then coffee. The idea is always the same. When the " +
      "near month becomes much dearer than the one after it, somebody needs the goods now and pays for it, and that need ends " +
      "sooner than the price says.\n\nEntry: only after the weekly report, never before it. Limit orders, no chasing.\nStop: " +
      "beyond the high of the report's day, never moved away from the price.\nSize: 0.4% of the account, half of that in gas.\n" +
      "How often: three to five trades a month, in some months none, and I will say so.",
    status: "pending",
    quality: "bronze",
    price: 19,
    documents: 5,
  },
  {
    person: "nakamura",
    handedInDaysAgo: 4,
    experience: "Four years of yen crosses beside my job.",
    strategy: "Fades of the first move after Tokyo opens, 15-minute chart, two trades a day at most.",
    status: "more_info",
    quality: "silver",
    price: 25,
    answer: "Please add a statement that covers the last six months; the one attached ends in spring.",
    documents: 1,
  },
  {
    person: "mbeki",
    handedInDaysAgo: 15,
    experience: "Eight months, three accounts.",
    strategy: "Doubling the position until it turns.",
    status: "rejected",
    quality: "rejected",
    price: 49,
    answer: "A strategy without a stop can't be offered to followers. You are welcome to apply again with one.",
  },
];

/** Every provider once applied, too. */
const pastApplications = providers.map(
  (one): Application => ({
    person: one.person,
    handedInDaysAgo: one.record.since + 5,
    experience: `${one.years} years, ${one.style.toLowerCase()}.`,
    strategy: one.description,
    status: "approved",
    quality: one.tier === "provisional" ? "silver" : "gold",
    price: one.price,
  }),
);

const folder = "http://localhost:4401/storage/v1/object/public/provider-documents";

async function addApplications({ ago, insert, change, sql }: Filling) {
  // The id rests on the person alone, so nobody may appear in both lists. A decision falls 0.6 to
  // 3.6 days after the application, depending on the position: nakamura, fourth in the list,
  // applied 4 days ago and got an answer 4 - 0.6 - 3 = 0.4 days ago. A decided application
  // therefore has to be older than its delay, or the decision would lie in the future.
  const rows = [...openApplications, ...pastApplications].map((one, at) => ({
    ...one,
    id: idOf(`application/${one.person}`),
    decided: ago(one.handedInDaysAgo - 0.6 - (at % 4)),
  }));
  // No status is given here, not even for decided applications; it arrives with the change below,
  // as a decision would.
  await insert(
    "provider_applications",
    rows.map(({ id, person, handedInDaysAgo, experience, strategy, quality, price, documents = 0 }) => ({
      id,
      user_id: user(person),
      applicant_name: nameOf(user(person)),
      email: emailOf(user(person)),
      experience,
      strategy,
      subscription_price: price,
      verification_tier: quality,
      myfxbook_verified: quality !== "pending" && quality !== "rejected",
      myfxbook_url: quality === "pending" ? undefined : `https://www.myfxbook.com/members/${person}/${quality}`,
      myfxbook_metrics: recordOf(quality),
      documents_url: Array.from(
        { length: documents },
        (_, at) => `${folder}/${user(person)}/170000000000${at + 1}.pdf`,
      ),
      submitted_at: ago(handedInDaysAgo),
      created_at: ago(handedInDaysAgo),
      updated_at: ago(handedInDaysAgo),
    })),
  );
  // Pending applications are skipped and so keep neither reviewer nor review time.
  await change(
    "provider_applications",
    "id",
    rows
      .filter((row) => row.status !== "pending")
      .map(({ id, status, answer, decided }) => ({
        id,
        status,
        admin_message: status === "more_info" ? answer : null,
        admin_notes: status === "rejected" ? answer : null,
        reviewed_by: seniorAdmin,
        reviewed_at: decided,
        updated_at: decided,
      })),
  );
  // Moves the history from the time of seeding to the sample's own dates. An entry without an old
  // status is the submission and gets the applicant and the time of applying; the others get the
  // reviewer and the time of the decision. It reads both from the applications, so it has to run
  // after the change.
  await sql(`
    update application_status_history h set
      created_at = case when old_status is null then a.created_at else a.reviewed_at end,
      changed_by = case when old_status is null then a.user_id else a.reviewed_by end
    from provider_applications a where a.id = h.application_id`);
}

async function addIdentityChecks({ ago, insert }: Filling) {
  // As the form offers them.
  const countries = ["Switzerland", "Other", "Nigeria", "South Korea", "Germany", "United Kingdom", "Spain", "Japan"];
  // Keys of providers, not of people; they are compared with `one.key` below.
  const waiting = ["lindqvist", "vosloo", "adeyemi"];
  await insert(
    "kyc_submissions",
    providers.map((one, at) => {
      const id = user(one.person);
      const status = waiting.includes(one.key) ? "pending" : one.key === "conti" ? "rejected" : "approved";
      // The waiting ones are recent: lindqvist at position 8 sent the papers 1 + 8 / 5 = 2.6 days
      // ago, and vosloo has a fixed, much longer wait. Decided ones date from the provider's first
      // signals.
      const sent = one.key === "vosloo" ? 9.4 : status === "pending" ? 1 + at / 5 : one.record.since;
      const isDecided = status !== "pending";
      // Position makes the rows differ but repeatable. Months run from 01 to 09 and days from 10
      // to 18, so the birth date is valid for each of them: position 12 gives 1992-04-13.
      return {
        user_id: id,
        full_name: nameOf(id),
        date_of_birth: `${1968 + at * 2}-0${1 + (at % 9)}-1${at % 9}`,
        country: countries[at % countries.length],
        address: `${12 + at * 3} Harbour Street`,
        id_document_type: at % 2 ? "passport" : "national_id",
        id_document_url: `${id}/id-document-1700000000000.pdf`,
        proof_of_address_type: at % 3 ? "utility_bill" : "bank_statement",
        proof_of_address_url: `${id}/proof-of-address-1700000000000.pdf`,
        status,
        rejection_reason: status === "rejected" ? "The photo is too dark to read the document number." : undefined,
        admin_notes: status === "rejected" ? "Second dark photo in a row." : undefined,
        reviewed_by: isDecided ? admin : undefined,
        reviewed_at: isDecided ? ago(sent - 0.5 - (at % 3)) : undefined,
        created_at: ago(sent),
        updated_at: ago(sent),
      };
    }),
  );
}

async function addPayouts({ ago, insert }: Filling) {
  // A request that isn't pending counts as processed one day after it was made, also when it was
  // rejected, so it has to be more than a day old.
  const payout = (person: string, amount: number, status: string, daysAgo: number) => ({
    user_id: user(person),
    amount,
    crypto_type: "USDT",
    wallet_address: "TExampleOnlyDoNotSend00000000000000",
    status,
    processed_at: status === "pending" ? undefined : ago(daysAgo - 1),
    created_at: ago(daysAgo),
  });
  await insert("payout_requests", [
    payout("provider", 60, "completed", 55),
    payout("provider", 120, "approved", 25),
    payout("provider", 50, "pending", 0.6),
    payout("havlik", 15, "rejected", 9),
    { ...payout("kessler", 20, "pending", 0.1), notes: "Goes to an exchange: memo 778812, or the coins are lost." },
  ]);
}

export async function addProviderProgram(filling: Filling) {
  await addApplications(filling);
  await addIdentityChecks(filling);
  await addPayouts(filling);
}
