/*
 * Prepares what the setup form needs: a signed-in user, their stored profile and the form's own
 * code. The profile read and the code load run side by side, and the form is drawn when both are
 * there. Providers also get a link to their settings above it.
 */
import { useQuery } from "@tanstack/react-query";
import { LoaderCircle } from "lucide-react";
import { useEffect } from "react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { profileSetup } from "./profile-setup";
import { ProviderSettingsLink } from "./provider-settings-link";
import { unreadProfile } from "./unread-profile";

const setupForm = late(() => import("./profile-setup-form").then((file) => file.ProfileSetupForm));

/** Handle, bio, links and picture, for a first setup and for later changes. */
export function ProfileSetupPage() {
  const { user } = useAuth();
  // Keyed by user, so a change of account starts with a new form.
  return user && <OwnProfileSetup key={user.id} userId={user.id} />;
}

/** Without the stored profile there is no form: saving an empty one would wipe it. */
function OwnProfileSetup({ userId }: { userId: string }) {
  const profile = useQuery(profileSetup(userId));
  const { isProvider } = useRole();
  // Starts loading the form at once. Otherwise that would begin only after the profile has
  // arrived, and the two waits would add up.
  useEffect(setupForm.fetch, []);
  return (
    <div className="mx-auto w-full max-w-xl p-3 sm:py-8">
      {!profile.data && <h1 className="sr-only">Profile</h1>}
      {isProvider && <ProviderSettingsLink />}
      <QueryView query={profile} failed={unreadProfile} loading={<LoadingProfile />}>
        {(stored) => (
          <LateForm script={setupForm} loading={<LoadingProfile />}>
            {(ProfileSetupForm) => <ProfileSetupForm userId={userId} stored={stored} />}
          </LateForm>
        )}
      </QueryView>
    </div>
  );
}

/**
 * Serves both waits, for the profile and for the code, so the page looks the same throughout.
 */
function LoadingProfile() {
  return (
    <Card role="status" aria-label="Loading profile" className="flex min-h-120 items-center justify-center">
      <LoaderCircle aria-hidden className="size-6 animate-spin text-primary" />
    </Card>
  );
}
