import { WarningBox } from "~/tools/calculator/warning-box";

/** The choices for how many months of expenses are saved. */
export const emergencyFunds = [
  ["none", "None"],
  ["1-3", "1-3 months"],
  ["3-6", "3-6 months"],
  ["6+", "6+ months"],
] as const;

export type EmergencyFund = (typeof emergencyFunds)[number][0];

/** Advice on savings for emergencies, which come before any budget. It changes none of the figures. */
export function EmergencyNotice({ fund }: { fund: EmergencyFund }) {
  if (fund === "none")
    return (
      <WarningBox title="Build an Emergency Fund First">
        Never trade with money that you need. Put by at least three months of expenses before you allocate anything to
        trading, so that no emergency forces you to withdraw your trading capital.
      </WarningBox>
    );
  return (
    fund === "1-3" && (
      <WarningBox isMild title="Consider Growing Your Emergency Fund">
        One to three months are a start; three to six are recommended. You may split your disposable income between the
        emergency fund and the trading fund.
      </WarningBox>
    )
  );
}
