import { useQuery } from "@tanstack/react-query";
import { LoaderCircle } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { profileSetup } from "./profile-setup";
import { ProfileSetupForm } from "./profile-setup-form";
import { unreadProfile } from "./unread-profile";

/** Handle, bio, links and picture, for a first setup and for later changes. */
export function ProfileSetupPage() {
  const { user } = useAuth();
  return user && <OwnProfileSetup key={user.id} userId={user.id} />;
}

/** Without the stored profile there is no form: saving an empty one would wipe it. */
function OwnProfileSetup({ userId }: { userId: string }) {
  const profile = useQuery(profileSetup(userId));
  return (
    <div className="mx-auto w-full max-w-xl p-3 sm:py-8">
      {!profile.data && <h1 className="sr-only">Profile</h1>}
      <QueryView query={profile} failed={unreadProfile} loading={<LoadingProfile />}>
        {(stored) => <ProfileSetupForm userId={userId} stored={stored} />}
      </QueryView>
    </div>
  );
}

function LoadingProfile() {
  return (
    <Card role="status" aria-label="Loading profile" className="flex min-h-120 items-center justify-center">
      <LoaderCircle aria-hidden className="size-6 animate-spin text-primary" />
    </Card>
  );
}
