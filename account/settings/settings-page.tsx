/*
 * Shows the settings of the signed-in user under a bar of tabs. The address can name the tab to
 * start with; from then on local state decides, and choosing a tab leaves the address alone. Most
 * tabs stay mounted and are only hidden, while the one for API keys exists just while it is open.
 */
import type { User } from "@supabase/supabase-js";
import { Settings } from "lucide-react";
import { Activity, useState } from "react";
import { useSearchParams } from "react-router";
import { ApiKeysTab } from "~/account/api-keys/api-keys-tab";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { ChoiceBar } from "~/ui/choice-bar";
import { Page } from "~/ui/page";
import { AccountTab } from "./account-tab";
import { DataExportCard } from "./data-export-card";
import { PrivacyTab } from "./privacy-tab";
import { SettingsWelcomeCard } from "./settings-welcome-card";
import { ThemeCard } from "./theme-card";

/**
 * The Tab type and the check of the address both come from this list, but the bar and the contents
 * below must be extended by hand.
 */
const tabs = ["account", "privacy", "appearance", "api_keys"] as const;
type Tab = (typeof tabs)[number];

const isTab = (name: string | null): name is Tab => tabs.some((tab) => tab === name);

/** Account security, privacy, looks and keys of the signed-in user. */
export function SettingsPage() {
  const { user } = useAuth();
  // Draws nothing without a user. The key makes React build everything anew for another user, so
  // that no entry or open tab passes from one account to the next.
  return user && <UserSettings key={user.id} user={user} />;
}

function UserSettings({ user }: { user: User }) {
  const t = useSafeTranslations("settings");
  const [wanted] = useSearchParams();
  // Runs on the first render only. With ?tab=privacy the privacy tab opens; an unknown name or
  // none at all opens the account tab.
  const [open, setOpen] = useState<Tab>(() => {
    const named = wanted.get("tab");
    return isTab(named) ? named : "account";
  });
  // React keeps the state of a hidden Activity but cleans up its effects, and runs them again once
  // it is visible.
  const mode = (tab: Tab) => (tab === open ? "visible" : "hidden");
  return (
    <Page title="Settings" description="Account, security, and preferences" icon={Settings} className="max-w-5xl">
      <SettingsWelcomeCard user={user} />
      <ChoiceBar
        name="Settings"
        value={open}
        onChange={setOpen}
        options={[
          ["account", t("tabs.account")],
          ["privacy", t("tabs.privacy")],
          ["appearance", t("tabs.appearance")],
          ["api_keys", t("tabs.apiKeys", { defaultValue: "API Keys" })],
        ]}
      />
      {/* Hidden tabs stay mounted, so that what was entered in them is still there. */}
      <Activity mode={mode("account")}>
        <AccountTab user={user} />
      </Activity>
      <Activity mode={mode("privacy")}>
        <PrivacyTab userId={user.id} />
      </Activity>
      <Activity mode={mode("appearance")}>
        <div className="grid items-start gap-4 lg:grid-cols-2">
          <ThemeCard />
          <DataExportCard userId={user.id} />
        </div>
      </Activity>
      {/* This tab isn't kept: a new key is shown only once, and must be gone when the tab is left. */}
      {open === "api_keys" && <ApiKeysTab userId={user.id} />}
    </Page>
  );
}
