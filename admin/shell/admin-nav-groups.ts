/*
 * Holds the table of console pages from which both the menu and the access check are derived.
 * `useModuleAccess` filters it by the member's grants, and `moduleKeyForPath` looks up in it which
 * module an address needs. One row therefore adds a link and also decides who may open the page.
 * Order counts: the menu follows it, and a member who may not see "/admin" is sent to the first
 * row that is left.
 */
import {
  Activity,
  Banknote,
  BarChart3,
  Bell,
  ClipboardList,
  Copy,
  CreditCard,
  DollarSign,
  FileSpreadsheet,
  FileText,
  Flag,
  FlaskConical,
  Gavel,
  Headset,
  HeartPulse,
  IdCard,
  KeyRound,
  Layers,
  LayoutDashboard,
  LineChart,
  type LucideIcon,
  Megaphone,
  MessagesSquare,
  Newspaper,
  Percent,
  Plug,
  Quote,
  Radio,
  RefreshCcw,
  Repeat,
  RotateCcw,
  Scale,
  ScanSearch,
  ScrollText,
  Settings,
  ShieldAlert,
  ShieldCheck,
  Siren,
  SlidersHorizontal,
  Target,
  TrendingUp,
  UserCog,
  Users,
  Video,
  Wallet,
} from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import type { StaffModuleKey } from "./staff-modules";

interface AdminNavItem {
  /**
   * Needn't be unique: "Settings" stands under Finance and under System.
   */
  label: string;
  /**
   * Must be unique, as it is the link's React key. Apart from "/admin", no address may lie below
   * another, or two links would light up at once. "/admin/content" and "/admin/content-protection"
   * don't clash, because whole segments are compared.
   */
  href: Address;
  /**
   * Follows neither the label nor the group: "/admin/staff" needs `roles`. Pages can share a
   * module, so a grant of `payments` alone shows nine of Finance's eleven rows, without Payouts
   * and Monitoring.
   */
  module: StaffModuleKey;
  icon: LucideIcon;
}

/**
 * `useModuleAccess` builds copies of this shape with fewer items and leaves the table itself as it
 * is.
 */
export interface AdminNavGroupItems {
  /**
   * The group's React key in the menu, so no two groups may share it.
   */
  label: string;
  icon: LucideIcon;
  items: AdminNavItem[];
}

/**
 * A short form that keeps the table at one line a page. The columns are told apart by position
 * only, so their order has to match the destructuring in `group`.
 */
type Row = [label: string, href: Address, module: StaffModuleKey, icon: LucideIcon];

/**
 * Turns rows into items. The row's label and icon get other names on the way, so that they don't
 * hide the group's own. `["Roles", "/admin/roles", "roles", UserCog]` becomes an item with the
 * label "Roles" and the module `roles`.
 */
const group = (label: string, icon: LucideIcon, rows: Row[]): AdminNavGroupItems => ({
  label,
  icon,
  items: rows.map(([text, href, module, itemIcon]) => ({ label: text, href, module, icon: itemIcon })),
});

/** The console's pages as its menu shows them, each with the module that a limited member needs for it. */
export const adminNavGroups: AdminNavGroupItems[] = [
  group("Overview", LayoutDashboard, [
    ["Dashboard", "/admin", "dashboard", LayoutDashboard],
    ["Analytics", "/admin/analytics", "analytics", BarChart3],
    ["Growth", "/admin/growth", "analytics", TrendingUp],
    ["Platform Health", "/admin/health", "settings", HeartPulse],
    ["Signal Engine", "/admin/engine-health", "settings", Activity],
  ]),
  group("Users", Users, [
    ["Users", "/admin/users", "users", Users],
    ["Roles", "/admin/roles", "roles", UserCog],
    ["Permissions", "/admin/permissions", "roles", KeyRound],
    ["KYC Verification", "/admin/kyc", "kyc", IdCard],
  ]),
  group("Providers", Radio, [
    ["Providers", "/admin/providers", "applications", Radio],
    ["Applications", "/admin/provider-applications", "applications", ClipboardList],
    ["Performance", "/admin/provider-performance", "applications", LineChart],
    ["Tier Management", "/admin/tiers", "applications", Layers],
    ["Revenue Share", "/admin/revenue-share", "applications", Percent],
  ]),
  group("Content", FileText, [
    ["Management", "/admin/content", "content", FileText],
    ["Moderation", "/admin/moderation", "moderation", ShieldAlert],
    ["Content Appeals", "/admin/content-appeals", "moderation", Scale],
    ["Protection", "/admin/content-protection", "moderation", Copy],
    ["Blog Engine", "/admin/blog-engine", "content", Newspaper],
    ["Reports", "/admin/reports", "reports", Flag],
  ]),
  group("Enforcement", Gavel, [
    ["Enforcement", "/admin/enforcement", "moderation", Gavel],
    ["Appeals", "/admin/appeals", "appeals", Scale],
    ["Fraud Detection", "/admin/fraud", "moderation", ScanSearch],
    ["Abuse Detection", "/admin/abuse-detection", "moderation", Siren],
  ]),
  group("Finance", Wallet, [
    ["Payments", "/admin/payments", "payments", Wallet],
    ["Payments Hub", "/admin/payments-hub", "payments", CreditCard],
    ["Settings", "/admin/payment-settings", "payments", SlidersHorizontal],
    ["Gateways", "/admin/payment-gateways", "payments", Plug],
    ["Recovery", "/admin/payment-recovery", "payments", RefreshCcw],
    ["Payouts", "/admin/payouts", "payouts", Banknote],
    ["Refunds & Disputes", "/admin/refunds", "payments", RotateCcw],
    ["Monitoring", "/admin/transaction-monitoring", "transactions", Activity],
    ["Revenue", "/admin/revenue", "payments", DollarSign],
    ["Financial Reports", "/admin/financial-reports", "payments", FileSpreadsheet],
    ["Subscriptions", "/admin/subscriptions", "payments", Repeat],
  ]),
  group("System", Settings, [
    ["Settings", "/admin/settings", "settings", Settings],
    ["System Alerts", "/admin/system-alerts", "reports", Bell],
    ["Audit Log", "/admin/audit-log", "audit", ScrollText],
    ["Experiments", "/admin/experiments", "campaigns", FlaskConical],
    ["API Sources", "/admin/api-sources", "settings", Plug],
    ["Staff Management", "/admin/staff", "roles", ShieldCheck],
  ]),
  group("Community", MessagesSquare, [
    ["Forum", "/admin/forum", "content", MessagesSquare],
    ["Live Chat", "/admin/live-chat", "live_chat", Headset],
    ["Live Streams", "/admin/live-streams", "live_chat", Video],
    ["Announcements", "/admin/announcements", "announcements", Megaphone],
    ["Testimonials", "/admin/testimonials", "content", Quote],
    ["Campaigns", "/admin/campaigns", "campaigns", Target],
  ]),
];
