/*
 * Lets a user fill in or change their handle, bio, links and picture. Bio and links live in the
 * form from the start, whereas the handle stays null there until it is typed and is worked out
 * from other sources meanwhile. On submit the changed texts and a picked picture go to
 * `saveProfileSetup`, and success leads to the dashboard.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { changedFields } from "~/core/changed-fields";
import { useLocaleRouter } from "~/core/locale/navigation";
import { ownUsername } from "~/core/session/pick-username-gate";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { HandleField } from "./handle-field";
import { isTooShort } from "./handle-field-rules";
import { PicturePicker } from "./picture-picker";
import { type ProfileChanges, type ProfileSetup, saveProfileSetup } from "./profile-setup";
import { Form, LongTextField, SubmitButton, useForm } from "./setup-fields";
import { SocialLinks } from "./social-links";
import { useHandleStatus } from "./use-handle-status";

const setupWords = {
  step: "Step 3 of 5",
  title: "Set up your Vornacle Profile",
  subtitle: "Welcome to Vornacle! Let's get you set up.",
  picture: "Add a Profile Picture",
  leave: "Skip for now",
  save: "Continue",
};
/**
 * Typed after `setupWords`, so a text added there must be given here too.
 */
const editWords: typeof setupWords = {
  step: "Edit Profile",
  title: "Update your Profile",
  subtitle: "Your current profile info is shown below. Edit what you need.",
  picture: "Profile Picture",
  leave: "Cancel",
  save: "Save Changes",
};

/** The form starts with the stored profile. Later changes of that don't touch what somebody is typing. */
export function ProfileSetupForm({ userId, stored }: { userId: string; stored: ProfileSetup }) {
  const { push } = useLocaleRouter();
  // Picture and handle are taken out because they are tracked apart from the form's other texts;
  // `others` is left with the bio and the three links.
  const { avatar_url: storedPicture, username: storedHandle, ...others } = stored;
  // State keeps the first value, so changes are measured against what the form started with, even
  // if `stored` is read again.
  const [begun] = useState(others);
  const form = useForm({ ...begun, username: null });
  const [typedHandle, bio] = form.watch(["username", "bio"]);
  // The dialog that asks a new user for a handle lies over this form, which was filled before they answer.
  const { data: askedHandle = "" } = useQuery(ownUsername(userId));
  // What was known when the form was mounted. It tells a handle chosen in the dialog afterwards
  // from an earlier one.
  const [knownBefore] = useState(askedHandle);
  // The stored handle wins. With none stored and none known at the start, choosing "nadia" in the
  // dialog makes "nadia" the own handle here.
  const ownHandle = storedHandle || (knownBefore ? "" : askedHandle);
  // `??` and not `||`: a field that was emptied by typing holds "" and must stay empty instead of
  // springing back to the own handle.
  const handle = typedHandle ?? ownHandle;
  // The file is for the upload, the preview for the screen. They are set together so that they
  // can't differ.
  const [picked, setPicked] = useState<{ file: File; preview: string }>();
  const status = useHandleStatus(typedHandle, ownHandle, userId);

  // Frees the preview's memory when another picture is picked and when the form is left. The
  // cleanup sees the `picked` of its own render, so it releases the old address and not the new
  // one.
  useEffect(() => () => URL.revokeObjectURL(picked?.preview ?? ""), [picked]);

  const save = useMutation({
    mutationFn: (changes: ProfileChanges) => saveProfileSetup(userId, changes),
    onError: (error) => console.error("Error setting up profile:", error),
    meta: {
      changes: ["profiles"],
      done: "Profile updated successfully!",
      failed: "Failed to set up profile",
    },
  });

  const picture = picked?.preview ?? storedPicture;
  const words = handle || bio || picture ? editWords : setupWords;

  return (
    <Card className="p-4 sm:p-6">
      <header className="mb-6">
        <p className="text-xs font-semibold text-primary">{words.step}</p>
        <h1 className="mt-1 text-xl font-bold tracking-tight text-foreground">{words.title}</h1>
        <p className="mt-1 text-sm text-muted-foreground">{words.subtitle}</p>
      </header>
      <Form
        form={form}
        onSubmit={({ username, ...others }) => {
          // A handle that is still null was never typed, so it is left out and the stored one
          // stays.
          const texts = { ...changedFields(begun, others), ...(username !== null && { username }) };
          // Moves on only after a successful save; a failed one leaves the user at the form with
          // their entries.
          save.mutate({ texts, picture: picked?.file }, { onSuccess: () => push("/dashboard") });
        }}
        isBusy={save.isPending}
        className="gap-5"
      >
        <div className="flex items-center gap-4">
          <PicturePicker
            picture={picture}
            name={handle}
            onPick={(file) => setPicked({ file, preview: URL.createObjectURL(file) })}
          />
          <div>
            <p className="text-sm font-medium text-foreground">{words.picture}</p>
            <p className="mt-0.5 text-xs text-muted-foreground">An image of up to 2 MB</p>
          </div>
        </div>
        <HandleField handle={handle} status={status} onType={(typed) => form.setValue("username", typed)} />
        <LongTextField name="bio" label="Bio" placeholder="Tell us a bit about yourself" maxLength={200} />
        <SocialLinks />
        <div className="flex flex-col-reverse gap-2 border-t pt-5 sm:flex-row sm:justify-end">
          <Button
            type="button"
            variant="outline"
            size="xl"
            disabled={save.isPending}
            onClick={() => push("/dashboard")}
          >
            {words.leave}
          </Button>
          <SubmitButton
            busyLabel="Saving..."
            size="xl"
            className="min-w-36"
            disabled={status === "taken" || status === "checking" || isTooShort(handle)}
          >
            {words.save}
          </SubmitButton>
        </div>
      </Form>
    </Card>
  );
}
