/*
 * Builds the sidebar's sections for a role, with their labels already translated. `menuOf` chooses
 * one of two builders, which write their rows as short tuples; `section` turns these into items,
 * and `closingRows` gives both menus the same end. Each call builds new arrays, and nothing is
 * kept between calls. A role of `null` gets the trader's menu.
 */
import {
  Activity,
  BarChart3,
  Bell,
  BookOpen,
  CircleHelp,
  CreditCard,
  DollarSign,
  LayoutDashboard,
  LineChart,
  type LucideIcon,
  MessageCircle,
  MonitorSmartphone,
  Radio,
  Rss,
  Settings,
  Shield,
  Signal,
  TrendingUp,
  Users,
  Video,
} from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import type { UserRole } from "~/core/session/roles";
import type { Translator } from "~/core/translation";

/**
 * `matchingItems` ranks an item by its label and its path, so a change to either also changes what
 * a search finds.
 */
interface MenuItem {
  label: string;
  icon: LucideIcon;
  path: Address;
}

interface MenuSection {
  label: string;
  /**
   * The order counts: `matchingItems` keeps it among items of equal rank.
   */
  items: MenuItem[];
  /** Whether the section is drawn smaller and dimmer, since it is needed less often. */
  dimmed: boolean;
}

/**
 * `section` takes a row apart by position, so the order of the three has to stay.
 */
type Row = [label: string, icon: LucideIcon, path: Address];

/**
 * The type of `rows` also makes tuples of the arrays that the builders write in place; without it,
 * TypeScript would infer arrays of mixed values.
 */
const section = (label: string, dimmed: boolean, rows: Row[]): MenuSection => ({
  label,
  dimmed,
  items: rows.map(([text, icon, path]) => ({ label: text, icon, path })),
});

/**
 * Some rows, like `t("journal")`, pass no default text, so their label rests on the translator
 * alone. The feed row goes through `closingRows` to land in its place: Subscription, Following, EA
 * Setup, settings, Help. That constant is declared further down, which works because the builders
 * run only when called; calling one while this module is still loading would throw.
 */
function traderMenu(t: Translator): MenuSection[] {
  return [
    section(t("main", { defaultValue: "Main" }), false, [
      [t("dashboard", { defaultValue: "Dashboard" }), LayoutDashboard, "/dashboard"],
      [t("browseSignals", { defaultValue: "Browse Signals" }), Signal, "/signals-explorer"],
      [t("providers", { defaultValue: "Providers" }), Users, "/marketplace"],
      [t("journal"), BookOpen, "/journal"],
      [t("portfolio", { defaultValue: "Portfolio" }), LineChart, "/portfolio"],
      [t("community"), MessageCircle, "/community"],
    ]),
    section(t("more", { defaultValue: "More" }), true, [
      [t("myProviders"), TrendingUp, "/my-providers"],
      [t("alerts", { defaultValue: "Alerts" }), Bell, "/alert-settings"],
      [t("riskTools", { defaultValue: "Risk Tools" }), Shield, "/risk-management"],
      [t("charts", { defaultValue: "Charts" }), BarChart3, "/charts"],
      [t("liveStreams"), Radio, "/live"],
      ...closingRows(t, [t("following", { defaultValue: "Following" }), Rss, "/my-feed"]),
    ]),
  ];
}

/**
 * Some rows have the same label or key as the trader's but another address: the journal here leads
 * to "/provider/journal". Without a feed row, Subscription is followed directly by EA Setup.
 */
function providerMenu(t: Translator): MenuSection[] {
  return [
    section(t("main", { defaultValue: "Main" }), false, [
      [t("dashboard", { defaultValue: "Dashboard" }), LayoutDashboard, "/dashboard"],
      [t("mySignals", { defaultValue: "My Signals" }), Signal, "/provider/signals"],
      [t("providers", { defaultValue: "Providers" }), Users, "/marketplace"],
      [t("community"), MessageCircle, "/community"],
    ]),
    section(t("more", { defaultValue: "More" }), true, [
      [t("performance"), Activity, "/provider/performance"],
      [t("subscribers"), Users, "/provider/followers"],
      [t("earnings"), DollarSign, "/provider/earnings"],
      [t("providerJournal", { defaultValue: "Journal" }), BookOpen, "/provider/journal"],
      [t("charts", { defaultValue: "Charts" }), BarChart3, "/charts"],
      [t("tutorials"), Video, "/provider/tutorials"],
      [t("goLive"), Radio, "/provider/live-stream"],
      ...closingRows(t),
    ]),
  ];
}

/** The rows at the end of both menus. `feed` is the followers' row for the feed, which providers don't have. */
const closingRows = (t: Translator, ...feed: Row[]): Row[] => [
  [t("subscription", { defaultValue: "Subscription" }), CreditCard, "/subscription"],
  ...feed,
  ["EA Setup", MonitorSmartphone, "/ea-setup"],
  [t("settings"), Settings, "/settings"],
  [t("help", { defaultValue: "Help" }), CircleHelp, "/help"],
];

/** The sidebar's sections for somebody who works in a role. */
export const menuOf = (role: UserRole | null, t: Translator): MenuSection[] =>
  role === "provider" ? providerMenu(t) : traderMenu(t);
