/*
 * Lays out the account settings: cards for security, referrals and the app version, then link
 * tiles, a card for admins and the danger zone. The signed-in user comes in as a prop, and the
 * cards that read data of their own get the user or the id from it. The tiles are the same for
 * everybody, whereas the admin card waits for the user's role and stays away without it.
 */
import type { User } from "@supabase/supabase-js";
import { queryOptions, useQuery } from "@tanstack/react-query";
import { Bell, ChevronRight, CreditCard, Download, type LucideIcon, Scale } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { SettingsSection } from "~/ui/settings-section";
import { AppVersionCard } from "./app-version-card";
import { DangerZone } from "./danger-zone";
import { ReferralCard } from "./referral-card";
import { SecurityCard } from "./security-card";

/**
 * In the right column the first card grows to fill the height that is left. That matters most when
 * `AppVersionCard` draws nothing, as in a browser: the referral card then takes up the column
 * alone and still ends level with the security card on wide screens.
 */
export const AccountTab = ({ user }: { user: User }) => (
  <div className="flex flex-col gap-4">
    <div className="grid gap-4 lg:grid-cols-2">
      <SecurityCard user={user} />
      <div className="flex min-w-0 flex-col gap-4 *:first:grow">
        <ReferralCard userId={user.id} />
        <AppVersionCard userId={user.id} />
      </div>
    </div>
    <LinkTiles />
    <AdminCard userId={user.id} />
    <DangerZone />
  </div>
);

function LinkTiles() {
  const t = useSafeTranslations("settings");
  // Typed as tuples, so that the address, the icon and the two texts keep their own types when the
  // map below takes them apart. The address is also the React key, so two tiles can't lead to the
  // same page.
  const tiles: [to: Address, icon: LucideIcon, title: string, text: string][] = [
    ["/notifications", Bell, t("notifications"), t("manageAlerts")],
    ["/subscription", CreditCard, t("subscription"), t("managePlan")],
    ["/appeals", Scale, t("appeals"), t("contentAppeals")],
    ["/download", Download, "Install App", "Download PWA"],
  ];
  return (
    <ul className="grid grid-cols-1 gap-3 sm:grid-cols-2 lg:grid-cols-4">
      {tiles.map(([to, Icon, title, text]) => (
        <li key={to}>
          <LocaleLink
            to={to}
            className="flex items-center gap-3 rounded-lg border bg-card p-3 outline-hidden transition-colors hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
          >
            <Icon aria-hidden className="size-4 shrink-0 text-muted-foreground" />
            <span className="min-w-0 flex-1">
              <span className="block text-xs font-semibold text-foreground">{title}</span>
              <span className="block text-xs text-muted-foreground">{text}</span>
            </span>
            <ChevronRight aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          </LocaleLink>
        </li>
      ))}
    </ul>
  );
}

/** Asks for the role "admin" alone, while the console also lets other staff in. */
const isProfileAdmin = (userId: string) =>
  queryOptions({
    queryKey: ["settings-is-admin", userId],
    meta: { shows: ["profiles"] },
    // Answers with a plain boolean: TanStack Query treats undefined as a failed read, so a missing
    // profile has to become false.
    queryFn: async () => {
      const profiles = getBackendClient().from("profiles");
      // `maybeSingle` is used because a user may have no profile row, which `single` would report
      // as an error.
      const profile = await oneOrNone(profiles.select("role").eq("user_id", userId).maybeSingle());
      return profile?.role === "admin";
    },
  });

/**
 * Draws nothing until the role is known to be "admin". While the first read is running, and also
 * after it has failed, `isAdmin` is undefined, so the card appears late for an admin but doesn't
 * flash up for others.
 */
function AdminCard({ userId }: { userId: string }) {
  const t = useSafeTranslations("settings");
  // Both hooks stand before the early return, since React needs them called in the same order at
  // each render.
  const { data: isAdmin } = useQuery(isProfileAdmin(userId));
  if (!isAdmin) return null;
  return (
    <Card>
      <SettingsSection title={t("adminPanel")} text={t("adminPanelDescription")}>
        <LocaleLink
          to="/admin/payments"
          className={buttonVariants({ variant: "outline", size: "lg", className: "mt-4 w-full" })}
        >
          {t("manageCryptoPayments")}
        </LocaleLink>
      </SettingsSection>
    </Card>
  );
}
