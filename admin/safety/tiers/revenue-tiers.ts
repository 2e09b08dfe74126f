import type { BadgeVariant } from "~/ui/badge";

interface RevenueTier {
  value: string;
  name: string;
  /** The provider's share of what followers pay, in percent. */
  share: number;
  fee: number;
  text: string;
  variant: BadgeVariant;
}

const standard: RevenueTier = {
  value: "standard",
  name: "Standard",
  share: 70,
  fee: 30,
  text: "Default revenue share for standard providers",
  variant: "muted",
};

export const revenueTiers: RevenueTier[] = [
  standard,
  {
    value: "gold",
    name: "Gold",
    share: 75,
    fee: 25,
    text: "Enhanced share for Gold tier providers",
    variant: "warning",
  },
  {
    value: "platinum",
    name: "Platinum",
    share: 80,
    fee: 20,
    text: "Premium share for Platinum tier providers",
    variant: "default",
  },
  {
    value: "diamond",
    name: "Diamond",
    share: 85,
    fee: 15,
    text: "Top-tier share for Diamond providers",
    variant: "success",
  },
];

/**
 * The tier by which a provider is paid. The column also holds other words about providers, which all count as the first
 * tier.
 */
export const revenueTier = (stored: string | null): RevenueTier =>
  revenueTiers.find(({ value }) => value === stored) ?? standard;
