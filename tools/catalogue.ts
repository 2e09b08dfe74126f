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

interface CatalogueEntry {
  icon: LucideIcon;
  name: string;
  line: string;
}

/** What a page says of another tool that it links to. */
export const catalogue = {
  "/tools/pip-calculator": {
    icon: Calculator,
    name: "Pip Calculator",
    line: "Calculate pip value for any pair and lot size",
  },
  "/tools/position-size-calculator": {
    icon: Gauge,
    name: "Position Size Calculator",
    line: "Determine exact lot size based on risk %",
  },
  "/tools/profit-calculator": {
    icon: Coins,
    name: "P&L Calculator",
    line: "Calculate profit or loss for any trade",
  },
  "/tools/margin-calculator": {
    icon: Layers,
    name: "Margin Calculator",
    line: "Calculate required margin and leverage",
  },
  "/tools/risk-reward-calculator": {
    icon: Scale,
    name: "Risk-Reward Calculator",
    line: "Visualize R:R and breakeven win rate",
  },
  "/tools/prop-firm-calculator": {
    icon: Trophy,
    name: "Prop Firm Planner",
    line: "Plan your funded account challenge",
  },
  "/tools/compound-calculator": {
    icon: ChartNoAxesCombined,
    name: "Compound Calculator",
    line: "Project account growth over time",
  },
  "/tools/drawdown-calculator": {
    icon: TrendingDown,
    name: "Drawdown Calculator",
    line: "Understand loss recovery requirements",
  },
  "/tools/trading-budget-planner": {
    icon: CalendarRange,
    name: "Budget Planner",
    line: "Plan responsible trading capital allocation",
  },
  "/tools/market-hours": {
    icon: Clock,
    name: "Market Hours",
    line: "See which sessions are open right now",
  },
  "/trade-journal": {
    icon: BookOpenText,
    name: "Trade Journal",
    line: "Log trades, track P&L, identify patterns",
  },
} satisfies Record<string, CatalogueEntry>;

export type ToolPath = keyof typeof catalogue;
