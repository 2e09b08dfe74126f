import { clearClosedAccount } from "../functions/delete-user-account";
import { attempt } from "../server/attempt";
import type { Backend } from "../server/backend";
import { repeat } from "../server/repeat";
import { removeDroppedFiles } from "../server/storage/dropped-files";
import { writeAlertLetters } from "./alert-letters";
import { tellOfDecisions } from "./decision-mails";
import { lastRunBefore, settleDueDates } from "./due-dates";
import { forgetOldRows, regainRoom } from "./old-rows";
import { triggerPriceAlerts } from "./price-alerts";
import { feedPrices } from "./price-feed";
import { logMissingPrices, writePrices } from "./prices";
import { refreshStatistics } from "./provider-statistics";
import { watchFeed } from "./silent-feed";
import { runStatusEngine } from "./status-engine";
import { sendAnswers } from "./support-answers";
import { tellNext } from "./tell-people";
import { Webhooks } from "./webhooks";
import { handOnTickets, welcomeReaders } from "./website-letters";
import { reportWeeks } from "./weekly-reports";

const oneSecond = 1000;
const tenSeconds = 10_000;
const oneMinute = 60_000;
const oneHour = 3_600_000;

async function followPrices({ db }: Backend): Promise<void> {
  await attempt(db, "signals", () => runStatusEngine(db));
  await attempt(db, "price alerts", () => triggerPriceAlerts(db));
}

/**
 * Writes a price and lets the signals and alerts follow at once. It is written twice because a price far from the last
 * one counts only once a second one agrees.
 */
export async function setPrice(backend: Backend, symbol: string, price: number): Promise<void> {
  await backend.db.service(async (sql) => {
    for (const _ of [1, 2]) await writePrices(sql, [{ symbol, price }]);
  });
  await followPrices(backend);
}

/**
 * Starts the timers behind prices, signal status, alerts and due dates, and answers a function that stops them. Alerts
 * have a timer of their own, so that no price waits until all people are told.
 */
export function startEngine(backend: Backend): () => Promise<void> {
  const { db, settings } = backend;
  let settledUntil: string | null = null;
  let round = 0;

  async function run(): Promise<void> {
    if (settings.randomPrices) await attempt(db, "prices", () => feedPrices(db));
    await followPrices(backend);
    await attempt(db, "price feed", () => watchFeed(backend));
    if (round % 6 === 0) {
      await attempt(db, "prices", () => db.service(logMissingPrices));
      const settle = async () => settleDueDates(db, settledUntil ?? (await lastRunBefore(db)));
      settledUntil = (await attempt(db, "due dates", settle)) ?? settledUntil;
      await attempt(db, "decision mails", () => tellOfDecisions(backend));
      await attempt(db, "interest in signals", () => db.service((sql) => sql("select weigh_interest()")));
    }
    round += 1;
  }

  async function tidyUp(): Promise<void> {
    if (round === 0) return; // not right after a start, when somebody waits for the pages
    await attempt(db, "old rows", () => forgetOldRows(db));
    if (!settings.databaseUrl) await attempt(db, "room on the disk", () => regainRoom(db));
  }

  const webhooks = new Webhooks(backend);
  const stops = [
    repeat(tenSeconds, run),
    repeat(oneSecond, () => attempt(db, "alerts", () => tellNext(db))),
    repeat(tenSeconds, () => attempt(db, "alert mails", () => writeAlertLetters(backend))),
    repeat(oneSecond, () => attempt(db, "webhooks", () => webhooks.begin())),
    repeat(tenSeconds, () => attempt(db, "closed accounts", () => clearClosedAccount(backend))),
    repeat(tenSeconds, () => attempt(db, "dropped files", () => removeDroppedFiles(backend))),
    repeat(tenSeconds, () => attempt(db, "support tickets", () => handOnTickets(backend))),
    repeat(tenSeconds, () => attempt(db, "support answers", () => sendAnswers(db))),
    repeat(tenSeconds, () => attempt(db, "newsletter", () => welcomeReaders(backend))),
    repeat(oneHour, () => refreshStatistics(db)),
    repeat(oneMinute, () => attempt(db, "weekly reports", () => reportWeeks(backend))),
    repeat(oneHour, tidyUp),
  ];
  return async () => {
    await Promise.all(stops.map((stop) => stop()));
    await webhooks.close();
  };
}
