import { storedRecord } from "~/feed/stored-record";

/** How much a user puts at risk. Everything but the account's size is in percent of it. */
export interface ProTraderSettings {
  accountSize: number;
  riskPerTrade: number;
  /** All open trades together. */
  maxOpenRisk: number;
  maxDailyLoss: number;
}

const settings = storedRecord<ProTraderSettings>("vn-pro-trader-settings", {
  accountSize: 10_000,
  riskPerTrade: 1,
  maxOpenRisk: 5,
  maxDailyLoss: 3,
});

/** The device's own risk settings, one record for everything on the page. */
export function useProTraderSettings() {
  const record = settings.useRecord();
  return {
    settings: record,
    updateSettings: settings.change,
    /** What one trade may lose. */
    riskBudget: (record.accountSize * record.riskPerTrade) / 100,
  };
}
