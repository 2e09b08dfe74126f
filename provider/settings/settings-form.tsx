/*
 * Holds the settings tabs and saves the profile and the prices. One form spans the first two tabs,
 * while the identity check stays outside it, since HTML forms can't be nested. A submit compares
 * the typed settings with the stored copy and sends only the differences, plus a newly picked
 * photo. The returned row then renews the stored copy, the form and the query cache, so the next
 * comparison and the next "Cancel" start from what was really saved.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { CreditCard, ShieldCheck } from "lucide-react";
import { useEffect, useState } from "react";
import { flushSync } from "react-dom";
import { useSearchParams } from "react-router";
import { isRefusedName } from "~/core/backend/rows";
import { changedFields } from "~/core/changed-fields";
import { Card } from "~/ui/card";
import { SettingsSection } from "~/ui/settings-section";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { KycSection } from "./kyc-section";
import { MonetizationTab } from "./monetization-tab";
import { ProfileTab } from "./profile-tab";
import { providerSettings, saveProviderSettings } from "./provider-settings";
import { Form, useForm } from "./settings-fields";
import { fieldsOn, type ProviderRow, type ProviderSettings, storedSettings } from "./settings-schema";

/**
 * Starts with the stored settings. Later changes of those don't touch fields that somebody has typed into. Both tabs
 * are always saved together.
 */
export function SettingsForm({ provider }: { provider: ProviderRow }) {
  const queries = useQueryClient();
  const [query] = useSearchParams();
  const [tab, setTab] = useState(query.get("tab") === "kyc" ? "kyc" : "profile"); // mails lead there
  // Turns true at the first visit to the tab and stays so. Until then KycSection isn't mounted and
  // its query doesn't run.
  const [hasOpenedKyc, setOpenedKyc] = useState(tab === "kyc");
  // Filled at the first render only. A newer provider row doesn't move this base; a successful
  // save does.
  const [stored, setStored] = useState(() => storedSettings(provider));
  const form = useForm(stored);
  // The file is there while the photo is unsaved. After the save only the preview remains, so the
  // next save doesn't upload the photo again.
  const [photo, setPhoto] = useState<{ file?: File; preview: string }>();
  const preview = photo?.preview;
  // An object URL keeps its file in memory until it is revoked. The effect depends on the
  // preview's text rather than on the photo object, so dropping the file after a save doesn't
  // revoke a picture still on show.
  useEffect(() => () => URL.revokeObjectURL(preview ?? ""), [preview]);

  const save = useMutation({
    // The file travels with the call, so that onSuccess can tell it from a photo picked while the
    // save was running. If A is being saved and B is picked, B keeps its file and waits for the
    // next save.
    mutationFn: ({ settings, file }: { settings: ProviderSettings; file: File | undefined }) =>
      saveProviderSettings(provider, changedFields(stored, settings), file),
    onSuccess: (saved, { file }) => {
      // Shows what was changed in another window, except in fields that somebody has typed into.
      setStored(storedSettings(saved));
      form.reset(storedSettings(saved), { keepDirtyValues: true });
      // Gives the page the saved row under the key it reads. The row's id is unchanged, so this
      // form stays mounted.
      queries.setQueryData(providerSettings(provider.user_id).queryKey, saved);
      // The chosen picture is shown until the stored one has loaded, unless another was chosen since.
      setPhoto((chosen) => (chosen?.file === file ? chosen && { preview: chosen.preview } : chosen));
    },
    onError: (error) => {
      // Only a refused name belongs to a field. Other errors change nothing in the form.
      if (!isRefusedName(error)) return;
      // Renders the profile tab at once. With another tab open, the name field might not be in the
      // page yet when setError tries to focus it.
      flushSync(() => setTab("profile"));
      form.setError("name", error, { shouldFocus: true });
    },
    meta: {
      changes: ["providers", "profiles"],
      done: "Profile updated successfully!",
      failed: "Failed to update profile",
      reason: "after",
    },
  });

  const open = (next: string) => {
    setTab(next);
    if (next === "kyc") setOpenedKyc(true);
  };
  // Puts the given fields back to the stored copy and leaves the other tab's alone. With 10 stored
  // and 29.5 typed, the price is 10 again. The errors are cleared too, since they were about the
  // discarded text.
  const restore = (names: (keyof ProviderSettings)[]) => {
    for (const name of names) form.setValue(name, stored[name]);
    form.clearErrors(names);
  };

  return (
    <Tabs value={tab} onValueChange={open}>
      <TabsList aria-label="Settings" className="w-full *:flex-1">
        <TabsTrigger value="profile">Profile</TabsTrigger>
        <TabsTrigger value="monetization">
          <CreditCard aria-hidden className="size-3.5" />
          Monetization
        </TabsTrigger>
        <TabsTrigger value="kyc">
          <ShieldCheck aria-hidden className="size-3.5" />
          KYC
        </TabsTrigger>
      </TabsList>
      <Form
        form={form}
        onSubmit={(settings) => save.mutate({ settings, file: photo?.file })}
        // The wrong field may be on the other tab.
        onRefused={() =>
          setTab(fieldsOn("profile").some((name) => form.getFieldState(name).invalid) ? "profile" : "monetization")
        }
        isBusy={save.isPending}
      >
        <TabsContent value="profile">
          <ProfileTab
            picture={preview ?? provider.avatar_url}
            onPick={(file) => setPhoto({ file, preview: URL.createObjectURL(file) })}
            onCancel={() => {
              restore(fieldsOn("profile"));
              // The photo is outside the form, so restore doesn't reach it. Without it, the
              // picture falls back to the provider's stored address.
              setPhoto(undefined);
            }}
          />
        </TabsContent>
        <TabsContent value="monetization">
          <MonetizationTab onCancel={() => restore(fieldsOn("monetization"))} />
        </TabsContent>
      </Form>
      {/* Kept in the page once it was opened, with whatever was typed and chosen in it. */}
      <TabsContent value="kyc" forceMount={hasOpenedKyc || undefined} className="data-[state=inactive]:hidden">
        <Card>
          <SettingsSection
            title="KYC Verification"
            text={`Complete identity verification to unlock the "Verified Identity" badge on your public profile and increase subscriber trust.`}
          >
            <div className="mt-4">
              <KycSection />
            </div>
          </SettingsSection>
        </Card>
      </TabsContent>
    </Tabs>
  );
}
