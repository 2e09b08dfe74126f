import { Award, type LucideIcon, Medal, Trophy } from "lucide-react";
import type { VerificationTier } from "./verify-myfxbook-account";

/** A rejected account has no standing to show. */
export const tierIcons: Partial<Record<VerificationTier, LucideIcon>> = { gold: Trophy, silver: Medal, bronze: Award };
