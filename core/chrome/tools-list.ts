/*
 * Holds the table of trading tools from which the tools panel draws its links. Each entry joins an
 * address, two short texts and an icon, and the panel maps over the array as it stands, so the
 * order here is the order on the screen.
 */
import {
  BookOpenText,
  Calculator,
  CalendarRange,
  ChartNoAxesCombined,
  Clock,
  Coins,
  Gauge,
  Layers,
  type LucideIcon,
  Scale,
  TrendingDown,
  Trophy,
} from "lucide-react";
import type { Address } from "~/core/locale/addresses";

interface Tool {
  /**
   * The panel also takes it as the React key and compares it with the current path, so two entries
   * can't share an address.
   */
  path: Address;
  label: string;
  /**
   * Kept short, because the panel cuts it off at the end of one line.
   */
  description: string;
  /**
   * The component itself, not an element: the panel renders it and sets its size.
   */
  icon: LucideIcon;
}

/**
 * The panel's grid has two columns, so entries pair up row by row: the first two share the top
 * row.
 */
export const tools: Tool[] = [
  { path: "/tools/pip-calculator", label: "Pip Calculator", description: "Pip value for any pair", icon: Calculator },
  { path: "/tools/position-size-calculator", label: "Position Size", description: "Lot size from risk %", icon: Gauge },
  { path: "/tools/risk-reward-calculator", label: "Risk-Reward", description: "R:R ratio & breakeven", icon: Scale },
  { path: "/tools/profit-calculator", label: "Profit & Loss", description: "Calculate trade P&L", icon: Coins },
  {
    path: "/tools/margin-calculator",
    label: "Margin Calculator",
    description: "Required margin & leverage",
    icon: Layers,
  },
  {
    path: "/tools/drawdown-calculator",
    label: "Drawdown",
    description: "Recovery requirements",
    icon: TrendingDown,
  },
  { path: "/tools/market-hours", label: "Market Hours", description: "Live session timer", icon: Clock },
  {
    path: "/tools/prop-firm-calculator",
    label: "Prop Firm Planner",
    description: "Challenge calculator",
    icon: Trophy,
  },
  {
    path: "/tools/trading-budget-planner",
    label: "Budget Planner",
    description: "Capital allocation",
    icon: CalendarRange,
  },
  {
    path: "/tools/compound-calculator",
    label: "Compound Growth",
    description: "Project account growth",
    icon: ChartNoAxesCombined,
  },
  { path: "/trade-journal", label: "Trade Journal", description: "Log & track trades", icon: BookOpenText },
];
