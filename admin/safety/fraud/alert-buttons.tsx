import { RowButtons } from "../row-buttons";
import { type FraudAlert, type FraudStatus, useFraudStatus } from "./fraud-alerts";

interface AlertButtonsProps {
  alert: FraudAlert;
  choices: [FraudStatus, label: string][];
}

/** What can still be done about an alert: nothing for a resolved one, while a false positive can be opened again. */
export function AlertButtons({ alert, choices }: AlertButtonsProps) {
  const change = useFraudStatus(alert);
  if (alert.status === "resolved") return null;
  const left = choices.filter(([choice]) => choice !== "investigating" || alert.status !== "investigating");
  return <RowButtons choices={left} change={change} />;
}
