/*
 * Fills the tables of live streams and crypto payments from one list, so that the tips fit the
 * streams they were given in. Times in the list are days before now, which `ago` turns into dates
 * when the seed runs. A stream's status decides which dates a row gets and whether its length
 * counts. The streams are inserted first, then the payments, each of which carries its stream's id
 * in its plan.
 */
import { type Filling, hours } from "./filling";
import { user } from "./people";
import { providerId } from "./providers";
import { idOf, sampleIds } from "./sample-ids";

type Tip = [person: string, dollars: number, status: "confirmed" | "pending"];

interface Stream {
  id: string;
  provider: string;
  title: string;
  description: string;
  status: "live" | "ended" | "idle";
  /** Days since the start; negative ones lie ahead. */
  startedDaysAgo: number;
  /**
   * Seconds, used only for an ended stream; the others have 0 here and get no duration.
   */
  length: number;
  viewers: number;
  tips: Tip[];
}

/**
 * The same provider and key give the same id again, so a provider's keys must differ from each
 * other.
 */
const stream = (provider: string, key: string) => idOf(`stream/${provider}/${key}`);

const streams: Stream[] = [
  {
    id: sampleIds.liveStream,
    provider: "northline",
    title: "London open, live",
    description: "The first hour with the order window open.",
    status: "live",
    startedDaysAgo: hours(0.6),
    length: 0,
    viewers: 11,
    tips: [
      ["trader", 25, "confirmed"],
      ["abreu", 5, "pending"],
    ],
  },
  {
    id: sampleIds.endedStream,
    provider: "northline",
    title: "The week's losers, one by one",
    description: "Two full stops and what they had in common.",
    status: "ended",
    startedDaysAgo: 5,
    length: 3140,
    viewers: 34,
    tips: [
      ["pro", 40, "confirmed"],
      ["elite", 100, "confirmed"],
      ["ferrante", 10, "confirmed"],
    ],
  },
  {
    id: stream("northline", "stops"),
    provider: "northline",
    title: "Where a stop belongs",
    description: "Twelve charts, twelve stops, and why none of them is at a round number.",
    status: "ended",
    startedDaysAgo: 33,
    length: 4020,
    viewers: 41,
    tips: [
      ["elite", 150, "confirmed"],
      ["ivanova", 15, "confirmed"],
      ["trader", 30, "confirmed"],
    ],
  },
  {
    id: stream("northline", "first"),
    provider: "northline",
    title: "First stream: my morning routine",
    description: "From the alarm clock to the first order.",
    status: "ended",
    startedDaysAgo: 68,
    length: 2460,
    viewers: 19,
    tips: [["pro", 60, "confirmed"]],
  },
  {
    id: stream("northline", "friday"),
    provider: "northline",
    title: "Questions before the jobs report",
    description: "Half an hour, no trades.",
    status: "idle",
    startedDaysAgo: -2.2,
    length: 0,
    viewers: 0,
    tips: [],
  },
  {
    id: stream("kessler", "open"),
    provider: "kessler",
    title: "DE40: the first fifteen minutes",
    description: "Opening range, first pullback, done.",
    status: "live",
    startedDaysAgo: hours(0.3),
    length: 0,
    viewers: 23,
    tips: [["dlamini", 20, "confirmed"]],
  },
  {
    id: stream("havlik", "gold"),
    provider: "havlik",
    title: "Gold since last winter in forty minutes",
    description: "Every dip that I bought, and the two I missed.",
    status: "ended",
    startedDaysAgo: 12,
    length: 2390,
    viewers: 27,
    tips: [["haddad", 15, "confirmed"]],
  },
];

export async function addStreams({ ago, insert }: Filling) {
  // An idle stream is still planned, so its time goes into scheduled_at and it has no start. An
  // ended one closes its length after the start: 3140 seconds are 0.036 days, so a start 5 days
  // ago ends 4.964 days ago. Rows are created six minutes before the start, but Math.max keeps a
  // planned one (-2.2) from being created in the future.
  await insert(
    "live_streams",
    streams.map((one) => ({
      id: one.id,
      provider_id: providerId(one.provider),
      title: one.title,
      description: one.description,
      status: one.status,
      scheduled_at: one.status === "idle" ? ago(one.startedDaysAgo) : undefined,
      started_at: one.status === "idle" ? undefined : ago(one.startedDaysAgo),
      ended_at: one.status === "ended" ? ago(one.startedDaysAgo - one.length / 86_400) : undefined,
      duration_seconds: one.status === "ended" ? one.length : undefined,
      peak_viewers: one.viewers,
      viewer_count: one.viewers,
      created_at: ago(Math.max(one.startedDaysAgo, 0) + hours(0.1)),
    })),
  );
  await insert(
    "crypto_payments",
    streams.flatMap((one) =>
      one.tips.map(([person, dollars, status]) => {
        // A quarter of an hour after the start. A stream with tips must have begun earlier than
        // that, or its payments would lie ahead: the one begun 0.3 hours ago got its tip 3 minutes
        // ago.
        const sent = ago(one.startedDaysAgo - hours(0.25));
        // The id comes from stream and person, so a person can stand only once among the tips of a
        // stream.
        return {
          id: idOf(`tip/${one.id}/${person}`),
          user_id: user(person),
          plan: `stream_tip_${one.id}`,
          amount: dollars,
          crypto_type: "USDT_TRC20",
          status,
          confirmed_at: status === "confirmed" ? sent : undefined,
          created_at: sent,
          updated_at: sent,
        };
      }),
    ),
  );
}
