/*
 * Shows the signed-in user's profile and switches between account details and an edit form. The
 * texts on screen come from what was typed, if that still counts, or else from the stored profile.
 * Saving sends the difference from `begun`, puts the returned row into the query cache and closes
 * the form.
 */
import type { User } from "@supabase/supabase-js";
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useId, useState } from "react";
import { changedFields } from "~/core/changed-fields";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { ErrorPanel } from "~/ui/error-panel";
import { AccountDetailsCard } from "./account-details-card";
import { OwnPicture } from "./own-picture";
import { ownProfile, type Profile, saveOwnProfile } from "./own-profile";
import { ProfileCard } from "./profile-card";
import { type EditedTexts, joinDate, storedTexts } from "./profile-texts";
import { unreadProfile } from "./unread-profile";

/**
 * The form's code is loaded when it is first needed, not with the page.
 */
const editCard = late(() => import("./profile-edit-card").then((file) => file.ProfileEditCard));

/** The user's own card, their follow counts and the account's details. */
export function ProfilePage() {
  const { user } = useAuth();
  // The key gives another user a fresh component, so that typed texts don't pass from one account
  // to the next.
  return user && <OwnProfile key={user.id} user={user} />;
}

function OwnProfile({ user }: { user: User }) {
  const queries = useQueryClient();
  const editor = useId();
  // Undefined means not read yet, null that the user has no profile row. The edit button depends
  // on this difference.
  const { data: profile, error, refetch } = useQuery(ownProfile(user.id));
  const [editing, setEditing] = useState(false);
  // `over` is the profile that was stored at the time of typing, compared by identity; `begun` is
  // what changes are measured against.
  const [typed, setTyped] = useState<{ texts: EditedTexts; over: Profile | null | undefined; begun: EditedTexts }>();

  // When the stored profile has changed, it replaces what was typed, but not while the user is editing.
  const kept = typed && (editing || typed.over === profile) ? typed : undefined;
  const texts = kept?.texts ?? storedTexts(profile, user);
  // What was stored when the editing began, to tell what was changed. A name from the sign-up is shown, but isn't
  // stored yet.
  const begun = kept?.begun ?? storedTexts(profile, { user_metadata: {} });
  // Built from the form's texts, so the card's heading follows the typing.
  const name = displayName({ email: user.email, user_metadata: { full_name: texts.full_name } });
  const joined = joinDate(user.created_at);

  const save = useMutation({
    // If `begun` has the bio "Hi" and the form "Hello", the bio is sent. An untouched website
    // equals its begun value and is left out, so a newer one stored meanwhile isn't overwritten.
    mutationFn: (edited: EditedTexts) => saveOwnProfile(user.id, changedFields(begun, edited)),
    onSuccess: (saved) => {
      // The saved row takes the place of `typed.over`, so the typed texts are dropped once editing
      // ends. Without it they would stay until the next read.
      queries.setQueryData(ownProfile(user.id).queryKey, saved);
      setEditing(false);
    },
    meta: {
      changes: ["profiles"],
      done: "Profile updated",
      failed: "Failed to update profile",
      reason: "unsaid",
    },
  });

  return (
    <div className="mx-auto flex w-full max-w-2xl flex-col gap-4 p-3 sm:py-6">
      <ProfileCard
        userId={user.id}
        name={name}
        email={user.email}
        phone={user.phone}
        joined={joined}
        bio={editing ? null : profile?.bio}
        picture={
          <OwnPicture userId={user.id} name={name} picture={profile?.avatar_url ?? user.user_metadata.avatar_url} />
        }
        action={
          <Button
            variant="outline"
            aria-label={editing ? "Cancel editing profile" : "Edit profile"}
            aria-expanded={editing}
            aria-controls={editing ? editor : undefined}
            // Until the stored texts are known, saving the form would wipe them.
            disabled={profile === undefined}
            onClick={() => {
              // Fixes the texts and their starting point before the first key is pressed, so a
              // refetch during editing can't move them. On Cancel it keeps what was typed for the
              // next opening, as long as the stored profile stays the same.
              setTyped({ texts, over: profile, begun });
              setEditing(!editing);
            }}
          >
            {editing ? "Cancel" : "Edit"}
          </Button>
        }
      />
      {error && profile === undefined && <ErrorPanel {...unreadProfile} error={error} onRetry={refetch} />}
      {editing ? (
        <LateForm script={editCard}>
          {(ProfileEditCard) => (
            <ProfileEditCard
              id={editor}
              start={texts}
              isSaving={save.isPending}
              onType={(next) => setTyped({ texts: next, over: profile, begun })}
              onSave={save.mutate}
            />
          )}
        </LateForm>
      ) : (
        <AccountDetailsCard
          email={user.email}
          phone={user.phone}
          userId={user.id}
          joined={joined}
          referralCode={profile?.referral_code}
        />
      )}
    </div>
  );
}
