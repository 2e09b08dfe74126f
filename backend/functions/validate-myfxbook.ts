import { setTimeout as pause } from "node:timers/promises";
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { endPlayedVerdicts } from "../server/played-verdicts";
import { isForOthers } from "../server/settings";
import { signedInUser } from "../server/signed-in-user";
import { refuseTooMany } from "../server/too-many";

/** Addresses on any other site are refused: their owner could show whatever record they like. */
const profile = /^https?:\/\/(www\.)?myfxbook\.com\//i;

const account = z.object({
  myfxbook_url: z
    .string()
    .trim()
    .regex(profile, "Enter the address of a MyFXBook profile")
    .max(500, "This address is too long"),
});

interface Figures {
  accountAge: number;
  profitFactor: number;
  winRate: number;
  drawdown: number;
  sharpeRatio: number;
  trades: number;
  gain: number;
  monthly: number;
  balance: number;
}

interface Verdict {
  isValid: boolean;
  tier: "gold" | "silver" | "bronze" | "rejected";
  metrics: (Figures & { wonTradesPercent: number }) | null;
  notes: string[];
}

const withWonTrades = (figures: Figures) => ({ ...figures, wonTradesPercent: figures.winRate });

const silver: Verdict = {
  isValid: true,
  tier: "silver",
  metrics: withWonTrades({
    accountAge: 14,
    profitFactor: 1.74,
    winRate: 56.3,
    drawdown: 13.8,
    sharpeRatio: 1.21,
    trades: 386,
    gain: 61.4,
    monthly: 3.5,
    balance: 12480.5,
  }),
  notes: ["Steady results over more than a year", "A longer record leads to Gold"],
};

/** On a developer's machine no account is really looked at: a word in its address decides, so that every outcome can be seen. */
const verdicts: Record<string, Verdict> = {
  gold: {
    isValid: true,
    tier: "gold",
    metrics: withWonTrades({
      accountAge: 31,
      profitFactor: 2.18,
      winRate: 63.7,
      drawdown: 8.4,
      sharpeRatio: 1.94,
      trades: 912,
      gain: 184.2,
      monthly: 3.4,
      balance: 48210.75,
    }),
    notes: ["More than two years of verified history", "Low drawdown for the return"],
  },
  silver,
  bronze: {
    isValid: true,
    tier: "bronze",
    metrics: withWonTrades({
      accountAge: 7,
      profitFactor: 1.5,
      winRate: 47.2,
      drawdown: 22.6,
      sharpeRatio: 0.83,
      trades: 141,
      gain: 18.9,
      monthly: 2.5,
      balance: 3120,
    }),
    notes: ["Meets the minimum requirements", "Drawdown is close to the limit"],
  },
  rejected: {
    isValid: false,
    tier: "rejected",
    metrics: withWonTrades({
      accountAge: 3,
      profitFactor: 1.08,
      winRate: 41.5,
      drawdown: 38.2,
      sharpeRatio: 0.21,
      trades: 64,
      gain: 4.1,
      monthly: 1.3,
      balance: 860.4,
    }),
    notes: [
      "3 months of verified history, 6 are needed",
      "Profit factor 1.08 is below 1.50",
      "Drawdown 38.2% is above 25%",
      "Win rate 41.5% is below 45%",
      "Fewer than 100 closed trades",
      "Position sizes grow after losses",
    ],
  },
  nometrics: { ...silver, metrics: null, notes: [] },
};

/** Judges the trading account of an applicant. The verdict is kept: the application takes it from here, not from the page. */
export const validateMyfxbook: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { myfxbook_url: url } = await jsonBody(request, account);
  if (isForOthers(backend.settings)) {
    // the setting that asks applicants for an account may still be on, and no applicant could get past it
    await endPlayedVerdicts(backend.db);
    throw new Refusal(500, "MyFXBook accounts can't be checked here. Load the page anew to go on without.");
  }
  await refuseTooMany(backend, user.id, "myfxbook_verdicts");
  await pause(1000); // as a real look-up would take
  const path = url.toLowerCase();
  if (path.includes("error"))
    throw new Refusal(500, "MyFXBook can't be reached right now. Try again in a few minutes.");
  const word = Object.keys(verdicts).find((name) => path.includes(name));
  const verdict = (word && verdicts[word]) || silver;
  await backend.db.as(user, (sql) =>
    sql(
      `insert into myfxbook_verdicts (user_id, url, verdict) values (auth.uid(), $1, ($2::text)::jsonb)
       on conflict (user_id, url) do update set verdict = excluded.verdict, checked_at = now()`,
      [url, JSON.stringify(verdict)],
    ),
  );
  return json(verdict);
};
