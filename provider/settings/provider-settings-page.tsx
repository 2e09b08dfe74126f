/*
 * Reads the signed-in user's provider row and hands it to the settings form once ProviderPageGate
 * lets the page through. The form's script is loaded late, and its key is the row's id, so another
 * provider's row starts a new form while a fresh copy of the same row keeps the typed text.
 */
import { useQuery } from "@tanstack/react-query";
import { Settings } from "lucide-react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { useAuth } from "~/core/session/use-auth";
import { Page } from "~/ui/page";
import { ProviderPageGate } from "../provider-page-gate";
import { providerSettings } from "./provider-settings";

const settingsForm = late(() => import("./settings-form").then((file) => file.SettingsForm));

/** Where a provider edits the public profile and the prices, and proves who they are. */
export function ProviderSettingsPage() {
  const { user } = useAuth();
  // Hooks can't be skipped, so without a user the query is built with an empty id but stays
  // disabled.
  const provider = useQuery({ ...providerSettings(user?.id ?? ""), enabled: Boolean(user) });
  return (
    <ProviderPageGate
      query={provider}
      waiting="Loading provider settings"
      reason="You need to be a registered signal provider to access settings."
    >
      {(row) => (
        <Page
          title="Profile Settings"
          description="Customize your public provider profile"
          icon={Settings}
          className="max-w-3xl"
        >
          <LateForm script={settingsForm}>{(SettingsForm) => <SettingsForm key={row.id} provider={row} />}</LateForm>
        </Page>
      )}
    </ProviderPageGate>
  );
}
