/*
 * Fills campaigns, discount codes, A/B tests and months of events. The events are made in memory
 * first, because the click rates of the banner variants are counted from them, but they are stored
 * last, after the campaigns and variants whose ids they carry. Those ids are derived from keys and
 * names, so the parts refer to each other by text that has to match exactly.
 */
import type { Filling } from "./filling";
import { regulars } from "./people";
import { randomFor } from "./random";
import { idOf, sampleIds } from "./sample-ids";

const { admin } = sampleIds.users;

/**
 * A short form of a campaign, from which its row, its discount code and its events are made.
 */
interface Campaign {
  key: string;
  name: string;
  description: string;
  type: string;
  status: string;
  audience: string;
  /**
   * The discount on a sale in the events and on the code. The campaign's own row carries it only
   * if the type is "discount".
   */
  percent: number;
  /** Days since the start and the end; negative ones lie ahead. */
  from: number;
  to: number;
  /**
   * Without a code the campaign gets no row in discount_codes, as with "winter" and "providers".
   */
  code?: string;
}

/**
 * The order counts: addOffers takes the numbers of uses by position. Whoever adds, moves or
 * removes an entry has to change both lists of numbers there.
 */
const campaigns: Campaign[] = [
  {
    key: "spring",
    name: "First month at half price",
    description: "For people who have followed a provider for two weeks.",
    type: "discount",
    status: "ended",
    audience: "new_users",
    percent: 50,
    from: 160,
    to: 100,
    code: "HALFMONTH",
  },
  {
    key: "friends",
    name: "Bring a friend",
    description: "Both get ten percent off the next month.",
    type: "referral",
    status: "active",
    audience: "all",
    percent: 10,
    from: 92,
    to: -60,
    code: "TOGETHER",
  },
  {
    key: "journal",
    name: "Journal weeks",
    description: "Thirty journaled trades, one month of Pro.",
    type: "promo",
    status: "active",
    audience: "premium",
    percent: 20,
    from: 35,
    to: -10,
    code: "JOURNAL20",
  },
  {
    key: "winter",
    name: "Year in review",
    description: "A look back at your own year, and an offer at its end.",
    type: "discount",
    status: "scheduled",
    audience: "all",
    percent: 25,
    from: -20,
    to: -45,
  },
  {
    key: "risk",
    name: "First lesson free: how much may one trade cost?",
    description: "Paused until the second lesson is recorded.",
    type: "new_user",
    status: "paused",
    audience: "new_users",
    percent: 15,
    from: 70,
    to: 24,
    code: "LESSONONE",
  },
  {
    key: "providers",
    name: "Providers invite their old groups, with a month for everybody who comes along and stays",
    description: "Open: who pays for the month, and what counts as staying?",
    type: "promo",
    status: "draft",
    audience: "providers",
    percent: 100,
    from: -60,
    to: -90,
  },
];

async function addOffers({ ago, insert, prices }: Filling, events: CampaignEvent[]) {
  // Cuts off the time, so that a campaign starts and ends on whole dates.
  const day = (days: number) => ago(days).slice(0, 10);
  const id = (key: string) => idOf(`campaign/${key}`);
  // The six numbers of uses match the six campaigns by position. A campaign is created six days
  // before its start, but at least one day ago: "spring" gives 160 + 6 = 166, while "winter" gives
  // -20 + 6 = -14 and so becomes 1. Without the lower bound, planned campaigns would be created in
  // the future.
  await insert(
    "campaigns",
    campaigns.map((one, at) => ({
      id: id(one.key),
      name: one.name,
      description: one.description,
      type: one.type,
      status: one.status,
      target_audience: one.audience,
      ...(one.type === "discount" && { discount_type: "percentage", discount_value: one.percent }),
      start_date: day(one.from),
      end_date: day(one.to),
      max_uses: 500,
      current_uses: [212, 84, 41, 0, 17, 0][at],
      created_by: admin,
      created_at: ago(Math.max(one.from + 6, 1)),
    })),
  );
  // Here the position is counted after the filter, so there are four numbers and "risk" takes 17
  // at position 3, not 4. They repeat the uses of the campaigns above and have to change with
  // them.
  await insert(
    "discount_codes",
    campaigns
      .filter((one) => one.code)
      .map((one, at) => ({
        code: one.code,
        description: one.name,
        discount_type: "percentage",
        discount_value: one.percent,
        max_uses: 500,
        current_uses: [212, 84, 41, 17][at],
        valid_until: day(one.to),
        is_active: one.status === "active",
        campaign_id: id(one.key),
        created_at: ago(one.from + 5),
      })),
  );
  // A code outside any campaign: a fixed amount instead of a percentage, with the price of the
  // trader plan as the smallest purchase.
  await insert("discount_codes", [
    {
      code: "SORRY10",
      description: "For whoever waited too long for an answer",
      discount_type: "fixed",
      discount_value: 10,
      min_purchase: prices.trader.usd,
      current_uses: 6,
      created_at: ago(52),
    },
  ]);
  // The variants below build test_id from the same keys, "reminder", "banner" and "pricing", so a
  // key renamed here has to be renamed there.
  await insert("ab_tests", [
    {
      id: idOf("test/reminder"),
      name: "Words of the reminder after a week",
      description: "Ask what was missing, or show what was missed.",
      test_type: "copy",
      status: "scheduled",
      scheduled_at: ago(-4),
      created_by: admin,
      created_at: ago(2),
    },
    {
      id: idOf("test/banner"),
      name: "Banner on the marketplace",
      description: "A figure against a question.",
      test_type: "banner",
      status: "running",
      created_by: admin,
      created_at: ago(30),
    },
    {
      id: idOf("test/pricing"),
      name: "Order of the plans",
      test_type: "pricing",
      status: "completed",
      created_by: admin,
      created_at: ago(95),
    },
  ]);
  // The default for ctr is worked out only if the argument is left out; a 0 that is passed stays
  // 0. The events know the banner variants alone, so the other tests have to pass a figure:
  // counting theirs would divide 0 by 0 and give NaN.
  const variant = (test: string, name: string, ctr = clickRate(events, idOf(`variant/${test}/${name}`))) => ({
    id: idOf(`variant/${test}/${name}`),
    test_id: idOf(`test/${test}`),
    name,
    ctr,
  });
  // The banner names are also written out in eventsOf, and the id is made from the name. Change a
  // word in one place only and the clicks no longer count for the variant. The shares of the
  // reminder test add up to 100: 33 + 33 + 34.
  await insert("ab_test_variants", [
    variant("banner", "68% of last week's signals"),
    variant("banner", "Whose signals would you follow?"),
    variant("pricing", "Cheapest first", 2.9),
    variant("pricing", "Dearest first", 2.2),
    { ...variant("reminder", "What was missing?", 0), traffic_percentage: 33 },
    { ...variant("reminder", "What you missed", 0), traffic_percentage: 33 },
    { ...variant("reminder", "No reminder", 0), traffic_percentage: 34 },
  ]);
}

/**
 * Only what clickRate reads; the generated events have more fields, and those are stored as well.
 */
interface CampaignEvent {
  event_type: string;
  variant_id: string | undefined;
}

/** In percent of those who saw the variant. */
function clickRate(events: CampaignEvent[], variant: string): number {
  const count = (type: string) =>
    events.filter(({ event_type, variant_id }) => event_type === type && variant_id === variant).length;
  // Multiplying by 10,000 before rounding and dividing by 100 after it keeps two decimals of a
  // percentage: 7 clicks on 30 impressions give 2333.3, then 2333, then 23.33.
  return Math.round((count("click") / count("impression")) * 10_000) / 100;
}

/** Months of events, with a quieter weekend and a slow rise. */
function eventsOf({ ago, now, prices }: Filling) {
  const random = randomFor("campaign events");
  // The index is the age in days, from 0 for today to 159, which is the first full day of
  // "spring".
  return Array.from({ length: 160 }, (_, days) => {
    // A campaign runs on the days from - 1 down to and including to: "spring" has events from 159
    // to 100 days ago. Campaigns that start in the future never match, since days isn't negative.
    // The status plays no part.
    const running = campaigns.filter((one) => one.from > days && one.to <= days);
    // getUTCDay gives 0 for Sunday and 6 for Saturday, the two values that leave no remainder when
    // divided by 6.
    const isWeekend = new Date(now.getTime() - days * 86_400_000).getUTCDay() % 6 === 0;
    // The factor falls with age, which makes the slow rise: on a weekday it gives 5 * 1.3 = 6.5
    // today and 5 * 0.8 = 4 at 130 days, before up to 2 are added by chance.
    return running.flatMap((one) =>
      Array.from({ length: Math.round((isWeekend ? 2 : 5) * (1.3 - days / 260) + random.between(0, 2)) }, () => {
        // Repeated entries are the weights: of eight, four are impressions, two clicks, and one
        // each a conversion and a redemption.
        const event_type = random.pick([
          "impression",
          "impression",
          "impression",
          "impression",
          "click",
          "click",
          "conversion",
          "redemption",
        ]);
        const isSale = event_type === "conversion" || event_type === "redemption";
        const revenue = random.pick([prices.trader, prices.trader, prices.pro, prices.elite]).usd;
        // The two amounts add up to the price of the plan: at 10 percent, a price of 50 splits
        // into 45 and 5. Events without a sale leave both out. Variants appear only in the last 30
        // days, the age of the banner test. The fraction added to days keeps an event inside its
        // own day, and today's out of the future.
        return {
          campaign_id: idOf(`campaign/${one.key}`),
          variant_id:
            days < 30
              ? idOf(`variant/banner/${random.pick(["68% of last week's signals", "Whose signals would you follow?"])}`)
              : undefined,
          user_id: random.pick(regulars).id,
          event_type,
          revenue_amount: isSale ? revenue * (1 - one.percent / 100) : undefined,
          discount_amount: isSale ? (revenue * one.percent) / 100 : undefined,
          created_at: ago(days + random.between(0.05, 0.95)),
        };
      }),
    );
  }).flat();
}

/** Campaigns with their discount codes, tests and events. */
export async function addCampaigns(filling: Filling) {
  const events = eventsOf(filling);
  await addOffers(filling, events);
  await filling.insert("campaign_events", events);
}
