import { callFunction } from "~/core/backend/call-function";

export type VerificationTier = "gold" | "silver" | "bronze" | "rejected";

export interface MyfxbookMetrics {
  /** In months. */
  accountAge: number;
  profitFactor: number;
  /** In percent, like the drawdown. */
  winRate: number;
  drawdown: number;
  sharpeRatio: number;
  trades: number;
}

export interface MyfxbookCheckResult {
  /** Whether the account meets the minimum requirements. */
  isValid: boolean;
  tier: VerificationTier;
  metrics?: MyfxbookMetrics | null;
  notes: string[];
}

export const myfxbookHome = "https://www.myfxbook.com";

export const isMyfxbookUrl = (text: string): boolean => /^https?:\/\/(www\.)?myfxbook\.com\//i.test(text.trim());

/** Adds the "https://" that browsers hide, so that people don't copy it along. */
export const withScheme = (text: string): string =>
  /^\s*(www\.)?myfxbook\.com\//i.test(text) ? `https://${text.trimStart()}` : text;

/** Has the backend judge the trading account at an address. */
export const verifyMyfxbookAccount = (url: string): Promise<MyfxbookCheckResult> =>
  callFunction("validate-myfxbook", { myfxbook_url: url.trim() }, "Failed to validate account");
