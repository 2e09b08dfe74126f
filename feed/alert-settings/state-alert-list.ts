import { Crosshair, Hourglass, type LucideIcon, Scale, Target, Zap } from "lucide-react";

/** How much an alert matters to whoever is in the trade, by the word and its colour. */
const high = { text: "High", color: "text-buy" };
const medium = { text: "Medium", color: "text-warning" };
const low = { text: "Low", color: "text-muted-foreground" };

interface StateAlert {
  column: "tp_sl_alerts" | "triggered_alerts" | "break_even_alerts" | "near_entry_alerts" | "expired_alerts";
  icon: LucideIcon;
  title: string;
  text: string;
  priority: typeof high;
  /** Whether it takes a trader membership or a higher one. */
  isPaid: boolean;
}

export type StateAlertColumn = StateAlert["column"];

/** The changes of a signal that can raise an alert. */
export const stateAlerts: StateAlert[] = [
  {
    column: "tp_sl_alerts",
    icon: Target,
    title: "TP / SL Hit",
    text: "When a signal hits take profit or stop loss",
    priority: high,
    isPaid: false,
  },
  {
    column: "triggered_alerts",
    icon: Zap,
    title: "Signal Activated",
    text: "When entry price is reached and trade goes live",
    priority: high,
    isPaid: false,
  },
  {
    column: "break_even_alerts",
    icon: Scale,
    title: "Break-even",
    text: "When provider moves signal to break-even",
    priority: medium,
    isPaid: true,
  },
  {
    column: "near_entry_alerts",
    icon: Crosshair,
    title: "Near Entry",
    text: "When price is within 0.5% of signal entry",
    priority: medium,
    isPaid: true,
  },
  {
    column: "expired_alerts",
    icon: Hourglass,
    title: "Expired",
    text: "When a signal expires or is manually expired",
    priority: low,
    isPaid: false,
  },
];
