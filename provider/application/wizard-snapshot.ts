import { forget, readStored, store } from "~/core/storage";
import { blankData, noConfirmations, type ProviderWizardConfirmations, type ProviderWizardData } from "./wizard-data";

const key = "vn_provider_wizard_v1";

export interface ProviderWizardSnapshot {
  /** The user who applies: the next one to sign in on this tab starts anew. */
  owner: string;
  phase: "intro" | "application";
  /** From 0. */
  introStep: number;
  /** From 1. */
  currentStep: number;
  data: ProviderWizardData;
  confirmations: ProviderWizardConfirmations;
}

/** Where the user stopped on this tab, or the beginning. */
export function readSnapshot({ id: owner, email = "" }: { id: string; email?: string }): ProviderWizardSnapshot {
  const start: ProviderWizardSnapshot = {
    owner,
    phase: "intro",
    introStep: 0,
    currentStep: 1,
    data: blankData(email),
    confirmations: noConfirmations,
  };
  try {
    const saved = JSON.parse(readStored(key, "session") ?? "{}") as Partial<ProviderWizardSnapshot>;
    return saved.owner === owner ? { ...start, ...saved, data: { ...start.data, ...saved.data } } : start;
  } catch {
    return start;
  }
}

export const saveSnapshot = (snapshot: ProviderWizardSnapshot): void => store(key, JSON.stringify(snapshot), "session");

export const dropSnapshot = (): void => forget(key, "session");
