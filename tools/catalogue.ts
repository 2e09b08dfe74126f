/*
 * Holds the name and line for each page that can be linked to, keyed by path, and derives the type
 * of permitted paths from those keys. Icons are not kept here but looked up by path in the tools
 * list, so both places must spell a path alike.
 */
import type { LucideIcon } from "lucide-react";
import { tools } from "~/core/chrome/tools-list";

/**
 * Only checks the entries. `satisfies` reports a missing field but keeps the literal keys, on
 * which `ToolPath` rests; a `Record<string, CatalogueEntry>` annotation would widen them to plain
 * strings.
 */
interface CatalogueEntry {
  name: string;
  line: string;
}

/** The texts with which a page links to another tool. */
export const catalogue = {
  "/tools/pip-calculator": {
    name: "Pip Calculator",
    line: "Calculate pip value for any pair and lot size",
  },
  "/tools/position-size-calculator": {
    name: "Position Size Calculator",
    line: "Determine exact lot size based on risk %",
  },
  "/tools/profit-calculator": {
    name: "P&L Calculator",
    line: "Calculate profit or loss for any trade",
  },
  "/tools/margin-calculator": {
    name: "Margin Calculator",
    line: "Calculate required margin and leverage",
  },
  "/tools/risk-reward-calculator": {
    name: "Risk-Reward Calculator",
    line: "Visualize R:R and breakeven win rate",
  },
  "/tools/prop-firm-calculator": {
    name: "Prop Firm Planner",
    line: "Plan your funded account challenge",
  },
  "/tools/compound-calculator": {
    name: "Compound Calculator",
    line: "Project account growth over time",
  },
  "/tools/drawdown-calculator": {
    name: "Drawdown Calculator",
    line: "Understand loss recovery requirements",
  },
  "/tools/trading-budget-planner": {
    name: "Budget Planner",
    line: "Plan responsible trading capital allocation",
  },
  "/tools/market-hours": {
    name: "Market Hours",
    line: "See which sessions are open right now",
  },
  "/trade-journal": {
    name: "Trade Journal",
    line: "Log trades, track P&L, identify patterns",
  },
} satisfies Record<string, CatalogueEntry>;

/**
 * Follows the catalogue: removing an entry turns typed uses of its path into compile errors. A
 * path that the tools list lacks has no icon, so `iconOf` can return undefined.
 */
export type ToolPath = keyof typeof catalogue;

/** The tool's icon in the menu. */
export const iconOf = (path: ToolPath): LucideIcon | undefined => tools.find((tool) => tool.path === path)?.icon;
