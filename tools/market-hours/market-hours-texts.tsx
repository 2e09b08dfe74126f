/*
 * Supplies all the wording of the market hours page as one `ToolTexts` object: the head's texts,
 * the hero, the article, the questions and the links. The article is the only part worked out from
 * data. It turns each entry of `marketSessions` into a card, with the hours from `sessionHours`
 * and a sentence looked up in `movements`. The hours in the summary and in the questions are typed
 * by hand, so a change to a session reaches the cards by itself but these sentences only by an
 * edit.
 */
import { CardGrid } from "~/site/content/text-blocks";
import type { ToolTexts } from "~/tools/page/tool-texts";
import { Badge } from "~/ui/badge";
import { marketSessions, sessionHours } from "./market-sessions";

/**
 * The keys are the `id`s in `marketSessions`, and the cards look their sentence up by them. The
 * type accepts any string as a key, so the compiler doesn't notice a renamed or added session. Its
 * card would still show the hours and currencies, but with an empty paragraph between them, since
 * React draws nothing for undefined.
 */
const movements: Record<string, string> = {
  sydney:
    "The week begins here. Trading is thin, and news from Australia and New Zealand moves their currencies more than anything else.",
  tokyo: "The yen sets the tone. Ranges are often narrow, until figures from Japan or China arrive in the first hours.",
  london:
    "The busiest centre of all. Spreads are narrow, and many moves of the day begin within an hour of its opening.",
  "new-york":
    "Most American figures come out in its first hours, while London is still open. After London closes it gets quieter.",
};

/**
 * `place.id` becomes the id of the section around the clock, and the hero's start button links to
 * it as `#mh-tool`. There are no `steps` and no `howTo`, so `ToolPage` leaves out "How It Works"
 * and `toolMeta` adds no HowTo data. The questions go to both, so one edit changes the page and
 * its structured data alike. Session hours are fixed in UTC, which is why the answer on time zones
 * names winter for New York: 08:00 UTC is 03:00 there in winter and 04:00 in summer.
 */
export const marketHoursTexts: ToolTexts = {
  path: "/tools/market-hours",
  name: "Forex Market Hours",
  title: "Forex Market Hours — Live Session Timer",
  description:
    "Free live forex market hours clock. See which sessions are open right now, countdown timers, session overlaps, and the best currency pairs to trade during each session.",
  keywords:
    "forex market hours,forex session timer,forex trading sessions,sydney session,tokyo session,london session,new york session,forex session overlap,best time to trade forex,forex market clock,live forex hours",
  application: {
    name: "Forex Market Hours — Live Session Timer",
    description:
      "Free live forex market hours clock showing open sessions, countdown timers, overlaps, and best pairs to trade.",
    hasProvider: true,
  },
  summary:
    "Forex is traded in four sessions: Sydney from 22:00 to 07:00 UTC (AUD, NZD), Tokyo from 00:00 to 09:00 UTC (JPY), London from 08:00 to 17:00 UTC (EUR, GBP, CHF) and New York from 13:00 to 22:00 UTC (USD, CAD). The busiest period is the overlap of London and New York, from 13:00 to 17:00 UTC.",
  hero: {
    label: "Live Session Timer",
    heading: (
      <>
        Forex Market Hours.
        <br />
        Always Know What's Open.
      </>
    ),
    lead: "See which sessions are open right now, how long they last, and when the next one begins.",
    start: "View live clock",
    further: ["All trading tools", "/tools/"],
  },
  place: { id: "mh-tool", label: "Market hours clock" },
  article: {
    title: "Understanding the Four Major Trading Sessions",
    text: (
      <CardGrid
        cards={marketSessions.map((session) => [
          `${session.name} Session`,
          <>
            <p className="text-xs font-medium">{sessionHours(session)}</p>
            <p className="mt-1.5">{movements[session.id]}</p>
            <p className="mt-2.5 flex gap-1.5">
              {session.currencies.map((currency) => (
                <Badge key={currency} variant="outline">
                  {currency}
                </Badge>
              ))}
            </p>
          </>,
        ])}
      />
    ),
  },
  questions: [
    [
      "When does the forex market open?",
      "On Sunday at 22:00 UTC, when Sydney begins. It then trades around the clock until New York closes on Friday at 22:00 UTC.",
    ],
    [
      "What are forex session overlaps?",
      "Times at which two centres trade at once: Tokyo and London from 08:00 to 09:00 UTC, London and New York from 13:00 to 17:00 UTC.",
    ],
    [
      "What is the best time to trade forex?",
      "For most pairs the overlap of London and New York, since many people trade then and spreads are narrow. What suits you also depends on your pair and your day.",
    ],
    [
      "Which sessions have the highest trading volume?",
      "London, followed by New York. Their overlap is the busiest part of the day.",
    ],
    [
      "Does the forex market close on weekends?",
      "Yes, from Friday 22:00 UTC to Sunday 22:00 UTC. Prices can open at another level than they closed at, so mind the trades that you hold over the weekend.",
    ],
    [
      "How do session overlaps affect spreads?",
      "They usually make them narrower, because more people buy and sell at the same time. Around important news they can still widen for a while.",
    ],
    [
      "What time does the London session open in my timezone?",
      "At 08:00 UTC: that is 03:00 in New York in winter, 09:00 in Berlin and 17:00 in Tokyo. The clock above shows your own time beside UTC.",
    ],
    [
      "Which currency pairs are most active during each session?",
      "AUD/USD and NZD/USD in Sydney, USD/JPY and the other yen pairs in Tokyo, EUR/USD and GBP/USD in London, and all dollar pairs in New York.",
    ],
  ],
  callToAction: {
    title: "Trade Smarter with Real-Time Signals",
    text: "Signals from verified providers reach you the moment they are published, whichever session is open.",
    links: [
      ["Explore Providers", "/marketplace/"],
      ["All Free Tools", "/tools/"],
    ],
  },
  related: ["/tools/pip-calculator", "/tools/profit-calculator", "/trade-journal"],
};
