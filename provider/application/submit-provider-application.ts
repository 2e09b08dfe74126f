import type { TablesInsert } from "~/core/backend/database.gen";
import { insertOnce } from "~/core/backend/stored-once";
import { typedNumber } from "~/ui/form/typed-number";
import type { ProviderWizardData } from "./wizard-data";

/**
 * The answers as text for staff, one in each line. The line of a question without an answer stays empty behind its
 * name.
 */
function experienceText(data: ProviderWizardData): string {
  const lines = [
    `Markets: ${data.markets.join(", ")}`,
    `Experience: ${data.yearsExperience} years`,
    `Trades/week: ${data.tradesPerWeek}`,
    `Holding time: ${data.holdingTime}`,
    `Risk/trade: ${data.riskPerTrade}%`,
    `Strategy: ${data.strategyType}`,
    `Martingale/Grid: ${data.usesMartingale}`,
    `Max DD: ${data.maxDrawdown}%`,
  ];
  if (data.strategyDescription) lines.push(`Notes: ${data.strategyDescription}`);
  return lines.join("\n");
}

/** The new row. The columns about the account's verification are filled by the backend, which has kept its result. */
export const applicationRow = (userId: string, data: ProviderWizardData): TablesInsert<"provider_applications"> => ({
  user_id: userId,
  applicant_name: data.displayName.trim(),
  email: data.email.trim(),
  experience: experienceText(data),
  strategy: data.strategyDescription || `${data.strategyType} strategy`,
  subscription_price: data.isFreeSignal ? 0 : typedNumber(data.subscriptionPrice),
  status: "pending",
  myfxbook_url: data.myfxbookUrl || null,
});

export async function submitProviderApplication(userId: string, data: ProviderWizardData): Promise<void> {
  await insertOnce("provider_applications", applicationRow(userId, data)).catch((error) => {
    throw error.code === "23505" ? new Error("You already have a provider application") : error;
  });
}
