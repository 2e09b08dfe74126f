/*
 * Holds the tab lists of the bottom bar and the path rules that go with them. Visitors and
 * signed-in users get separate lists, which share the marketplace and leaderboard entries.
 * `hasBottomNav` decides whether a path has the bar, and `isTabOf` which tab a path belongs to.
 */
import { BookOpen, Download, House, LayoutDashboard, LogIn, type LucideIcon, Store, Trophy, User } from "lucide-react";
import type { Address } from "~/core/locale/addresses";
import { isWithin } from "~/core/locale/routing";

export interface Tab {
  label: string;
  path: Address;
  icon: LucideIcon;
}

const marketplace: Tab = { label: "Marketplace", path: "/marketplace", icon: Store };
const leaderboard: Tab = { label: "Leaderboard", path: "/leaderboard", icon: Trophy };

export const visitorTabs: Tab[] = [
  { label: "Home", path: "/", icon: House },
  marketplace,
  leaderboard,
  { label: "Download", path: "/download", icon: Download },
  { label: "Sign in", path: "/auth", icon: LogIn },
];

export const userTabs: Tab[] = [
  { label: "Dashboard", path: "/dashboard", icon: LayoutDashboard },
  marketplace,
  leaderboard,
  { label: "Journal", path: "/journal", icon: BookOpen },
  { label: "Profile", path: "/settings", icon: User },
];

const sectionsWithoutBar = ["/auth", "/admin", "/onboarding", "/become-a-provider"];

/**
 * Sections count with their subpages, so "/auth/verify" has no bar, while "/authors" keeps it
 * although it begins with the same letters.
 */
export const hasBottomNav = (path: string): boolean => !sectionsWithoutBar.some((section) => isWithin(path, section));

/** The tab "/" stands for the landing page alone, every other one for its whole section. */
export const isTabOf = (tab: Tab, path: string): boolean =>
  tab.path === "/" ? path === "/" : isWithin(path, tab.path);
