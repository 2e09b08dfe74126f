/*
 * Puts the settings page together from a section menu, the cards and a bar that saves or drops
 * what was typed. One form, made from the stored settings, is handed to the cards that edit
 * through it, so the bar acts on them together. The promotion gets no form, as it loads and saves
 * its own setting. A revert in the change history is passed on to whichever of the two holds that
 * setting's typed value.
 */
import { useQuery } from "@tanstack/react-query";
import { ChevronLeft, Save, Settings } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { IntegrationsCard } from "~/admin/governance/integrations/integrations-card";
import { useIsAdmin } from "~/admin/use-is-admin";
import { usePlatformSettings } from "~/core/entitlements/platform-settings";
import { useWayBack } from "~/core/locale/use-way-back";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { useLostFocus } from "~/ui/use-lost-focus";
import { ChangeHistoryCard } from "./change-history-card";
import { GeneralCard } from "./general-card";
import { pendingTestimonials } from "./pending-testimonials";
import { promoKey } from "./pricing-promo";
import { PricingPromoCard } from "./pricing-promo-card";
import { RegionCards } from "./region-cards";
import { SectionList } from "./section-list";
import { SettingCard } from "./setting-parts";
import { type SettingsForm, useSettingsForm } from "./use-settings-form";
import { UserManagementCard } from "./user-management-card";

export function PlatformSettingsPage() {
  const settings = usePlatformSettings();
  // Hooks can't wait for data, so the form starts from an empty list and follows the rows once
  // they arrive. It is made here and not in `Sections`, because the save bar needs it too.
  const form = useSettingsForm(settings.data ?? []);
  const back = useWayBack("/admin");
  // The menu and the save bar stand outside `QueryView`, so they are there while the settings
  // load. The cards appear only once there are settings to edit.
  return (
    <AdminPage
      title="Platform Settings"
      subtitle="Manage global platform settings and configurations"
      note='Only the least payout ("Min Payout Threshold") has an effect, and it has no field here. What you set is kept, and changes nothing yet.'
      icon={Settings}
      back={
        <Button variant="ghost" size="icon" aria-label="Go back" onClick={back}>
          <ChevronLeft aria-hidden />
        </Button>
      }
      actions={<RelatedPages />}
    >
      <div className="flex flex-1 flex-col gap-4 lg:flex-row lg:gap-6">
        <SectionList />
        <div className="flex min-w-0 flex-1 flex-col gap-4">
          <QueryView query={settings} loading={<PageSpinner />}>
            {() => <Sections form={form} />}
          </QueryView>
        </div>
      </div>
      <SaveBar form={form} />
    </AdminPage>
  );
}

function Sections({ form }: { form: SettingsForm }) {
  // Serves as the promotion card's key. The first revert takes it from 0 to 1, and React builds
  // the card anew. `form.forget` wouldn't do for this, since the card keeps its typed values in a
  // state of its own.
  const [promoReverts, setPromoReverts] = useState(0);
  // The cards follow the order of the entries in `SectionList`. A card added here needs an entry
  // there to be reached from the menu.
  return (
    <>
      <GeneralCard form={form} />
      <RegionCards form={form} />
      {/* The new key discards what was typed when the promotion is given its former value. */}
      <PricingPromoCard key={promoReverts} />
      <SettingCard id="notifications" title="Notification Settings" text="Configure platform notification preferences">
        <p className="mt-4 text-xs text-muted-foreground">Notification settings will be configured here.</p>
      </SettingCard>
      <UserManagementCard form={form} />
      <IntegrationsCard />
      <ChangeHistoryCard
        onRevert={(key) => (key === promoKey ? setPromoReverts((count) => count + 1) : form.forget(key))}
      />
    </>
  );
}

/**
 * Both buttons are disabled during any write through the form, even that of a new logo's address,
 * because `isBusy` covers `update` as well as `save`. The busy look follows `isSaving` alone, so a
 * logo doesn't set it off. Saving the promotion uses another mutation and leaves the bar as it is.
 */
const SaveBar = ({ form }: { form: SettingsForm }) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a border and a width of its own
  <div
    role="group"
    aria-label="Changed settings"
    // Takes over the focus once everything is saved, when both buttons are disabled.
    ref={useLostFocus<HTMLDivElement>(form.hasChanges)}
    tabIndex={-1}
    className="outline-hidden sticky bottom-0 z-10 -mx-3 mt-auto -mb-3 flex justify-end gap-2 border-t bg-card/95 px-3 py-2.5 backdrop-blur-sm sm:-mx-4 sm:-mb-4 sm:px-4 lg:-mx-6 lg:-mb-6 lg:px-6"
  >
    <Button variant="outline" size="lg" disabled={!form.hasChanges || form.isBusy} onClick={form.drop}>
      Revert
    </Button>
    <SubmitButton
      type="button"
      icon={Save}
      size="lg"
      disabled={!form.hasChanges || form.isBusy}
      isBusy={form.isSaving}
      onClick={form.save}
    >
      Save Changes
    </SubmitButton>
  </div>
);

/**
 * Pairs of address and label. The address is also the React key, and the one for testimonials is
 * compared below to place the count, so both spots have to change together.
 */
const pages = [
  ["/admin/payments", "Payments"],
  ["/admin/payouts", "Payouts"],
  ["/admin/testimonials", "Testimonials"],
  ["/admin/announcements", "Announcements"],
] as const;

function RelatedPages() {
  const { isAdmin } = useIsAdmin();
  // The count is fetched for admins only. Without data, be it not asked for, still loading or
  // failed, it is 0 and no badge is drawn. With 3 waiting, the badge reads 3.
  const { data: pending = 0 } = useQuery({ ...pendingTestimonials, enabled: isAdmin });
  return (
    // The padding leaves room for the buttons' pressable areas, which a scrolling element would cut off.
    <nav aria-label="Related pages" className="-my-2 flex gap-1.5 overflow-x-auto py-2 max-sm:-mx-3 max-sm:px-3">
      {pages.map(([href, label]) => (
        <Button key={href} asChild variant="outline" size="sm">
          <Link to={href}>
            {label}
            {href === "/admin/testimonials" && pending > 0 && <Badge variant="destructive">{pending}</Badge>}
          </Link>
        </Button>
      ))}
    </nav>
  );
}
