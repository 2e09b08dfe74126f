/*
 * Lays out a provider's profile: a bar for going back, sharing and reporting, the identity, and
 * three tabs. The provider arrives already loaded and is passed down, while the panels read their
 * own data by its id. The open tab is local state that merely starts from the address. An inactive
 * provider keeps the bar and the identity but gets a notice in place of the tabs.
 */
import { ArrowLeft, ChartNoAxesColumn, Flag, MessageSquareText, Radio, Share2, UserX } from "lucide-react";
import { useState } from "react";
import { useSearchParams } from "react-router";
import { PageBar } from "~/core/chrome/page-bar";
import { late, useLate } from "~/core/late";
import { useWayBack } from "~/core/locale/use-way-back";
import { useAuth } from "~/core/session/use-auth";
import { ProviderChannelPanel } from "~/discovery/channel/provider-channel-panel";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { ProviderRecord } from "../provider-record";
import { ProfileIdentity } from "./profile-identity";
import { ProfileOverview } from "./profile-overview";
import { ProfileSignals } from "./profile-signals";
import { shareProviderProfile } from "./share-provider-profile";

/**
 * Imported dynamically, so the dialog's code stays out of the chunk for the profile. The `then`
 * picks the named export, as the module itself isn't a component.
 */
const reportDialog = late(() => import("./report-provider-dialog").then((file) => file.ReportProviderDialog));

/** The ids stay the same though some tabs have got other names: they stand in addresses that people have shared. */
const profileTabs = [
  { id: "overview", label: "Overview", icon: ChartNoAxesColumn },
  { id: "channel", label: "Signals", icon: Radio },
  { id: "discussion", label: "Channel", icon: MessageSquareText },
];

/**
 * The panels are mounted only for an active provider, so for an inactive one neither the signal
 * list nor the channel is asked for.
 */
export function ProviderProfile({ provider }: { provider: ProviderRecord }) {
  const { user } = useAuth();
  const asked = useSearchParams()[0].get("tab");
  // Only a known id is accepted: `?tab=channel` opens "Signals", while `?tab=other` or no tab at
  // all opens the overview. The address is read when the component mounts; a later change of `tab`
  // there doesn't switch the tab, and choosing a tab doesn't change the address.
  const [tab, setTab] = useState(profileTabs.some(({ id }) => id === asked) && asked ? asked : "overview");
  return (
    <>
      <ProfileBar provider={provider} />
      <div className="mx-auto flex w-full max-w-5xl flex-col gap-4 p-3 sm:p-4 lg:p-6">
        <ProfileIdentity provider={provider} />
        {provider.is_active ? (
          <Tabs value={tab} onValueChange={setTab}>
            <TabsList aria-label="Profile">
              {profileTabs.map(({ id, label, icon: Icon }) => (
                <TabsTrigger key={id} value={id} className="sm:px-4">
                  <Icon aria-hidden className="size-3.5" />
                  {label}
                </TabsTrigger>
              ))}
            </TabsList>
            <TabsContent value="overview" className="mt-3">
              <ProfileOverview provider={provider} />
            </TabsContent>
            <TabsContent value="channel" className="mt-3">
              <ProfileSignals providerId={provider.id} />
            </TabsContent>
            <TabsContent value="discussion" className="mt-3">
              <ProviderChannelPanel providerId={provider.id} isOwner={user?.id === provider.user_id} />
            </TabsContent>
          </Tabs>
        ) : (
          <EmptyState
            icon={UserX}
            title="This provider isn't active"
            text="Their signals and channel are closed to new readers. Trades that you track stay in your portfolio and journal."
          />
        )}
      </div>
    </>
  );
}

/**
 * Sharing and reporting are offered whether or not the provider is active.
 */
function ProfileBar({ provider }: { provider: ProviderRecord }) {
  const goBack = useWayBack("/marketplace");
  // Kept apart from the loading of the dialog. If the flag is pressed before the code has arrived,
  // this is already true and the dialog opens as soon as it can be rendered.
  const [isReporting, setReporting] = useState(false);
  // Undefined until the import is done, hence the check before the dialog is rendered.
  const { data: ReportDialog } = useLate(reportDialog);
  return (
    <PageBar>
      {/* Hidden on narrow screens, where the frame's header has the same button. */}
      <Button variant="ghost" size="icon" aria-label="Go back" onClick={goBack} className="max-md:hidden">
        <ArrowLeft aria-hidden />
      </Button>
      <p className="truncate text-sm font-semibold text-foreground">Provider Profile</p>
      <Button variant="ghost" className="ml-auto" onClick={() => shareProviderProfile(provider)}>
        <Share2 aria-hidden />
        Share
      </Button>
      <Button variant="ghost" size="icon" aria-label="Report provider" onClick={() => setReporting(true)}>
        <Flag aria-hidden />
      </Button>
      {ReportDialog && <ReportDialog provider={provider} open={isReporting} onOpenChange={setReporting} />}
    </PageBar>
  );
}
