import type { MyfxbookCheckResult } from "./verify-myfxbook-account";

/** The answers of all steps, as typed or chosen. */
export interface ProviderWizardData {
  displayName: string;
  email: string;
  country: string;
  yearsExperience: string;
  /** In the order in which they were picked. */
  markets: string[];
  tradesPerWeek: string;
  holdingTime: string;
  riskPerTrade: string;
  myfxbookUrl: string;
  accountType: string;
  trackRecordLength: string;
  /** What was found out about the account at `myfxbookUrl`. */
  myfxbookValidation: MyfxbookCheckResult | null;
  strategyType: string;
  usesMartingale: string;
  maxDrawdown: string;
  strategyDescription: string;
  subscriptionPrice: string;
  isFreeSignal: boolean;
  offerLaunchDiscount: boolean;
  includesCommentary: boolean;
}

export interface ProviderWizardConfirmations {
  ownsAccount: boolean;
  acceptsVerification: boolean;
  acceptsTerms: boolean;
}

/** What is wrong with an answer, by its name. */
export type StepErrors = Partial<Record<keyof ProviderWizardData | keyof ProviderWizardConfirmations, string>>;

/** What every step is given. */
export interface StepProps<Field extends keyof ProviderWizardData> {
  data: Pick<ProviderWizardData, Field>;
  updateData: <Name extends Field>(field: Name, value: ProviderWizardData[Name]) => void;
  errors: StepErrors;
}

export const blankData = (email: string): ProviderWizardData => ({
  displayName: "",
  email,
  country: "",
  yearsExperience: "",
  markets: [],
  tradesPerWeek: "",
  holdingTime: "",
  riskPerTrade: "",
  myfxbookUrl: "",
  accountType: "",
  trackRecordLength: "",
  myfxbookValidation: null,
  strategyType: "",
  usesMartingale: "",
  maxDrawdown: "",
  strategyDescription: "",
  subscriptionPrice: "",
  isFreeSignal: false,
  offerLaunchDiscount: false,
  includesCommentary: false,
});

export const noConfirmations: ProviderWizardConfirmations = {
  ownsAccount: false,
  acceptsVerification: false,
  acceptsTerms: false,
};
