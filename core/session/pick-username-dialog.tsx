/*
 * Asks a user for a handle in a dialog and writes it to their row in `profiles`. The typed text
 * goes through `useUsernameStatus`, and the form can be submitted only while that status is
 * "available". A successful save hands the handle to `onSaved`; a handle lost to somebody else
 * comes back as the "taken" status. The dialog keeps no open state of its own, so whoever renders
 * it has to close it through `open`.
 */
import { useMutation } from "@tanstack/react-query";
import { AtSign, LoaderCircle } from "lucide-react";
import { type FormEvent, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { savedRow } from "~/core/backend/rows";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { useUsernameStatus } from "./use-username-status";
import { isUsernameConflict, normalisedUsername } from "./username";
import { UsernameField } from "./username-field";

/**
 * A type of its own lets `onError` tell a handle that was lost to somebody else from every other
 * failure.
 */
class HandleTaken extends Error {
  override message = "Someone just took that handle — pick another.";
}

/**
 * The availability check and this update are separate requests, so somebody else can take the
 * handle in between. That conflict is rethrown as `HandleTaken`, any other error as it came.
 */
async function saveUsername(userId: string, username: string): Promise<void> {
  const profiles = getBackendClient().from("profiles");
  await savedRow(profiles.update({ username }).eq("user_id", userId).select("username").maybeSingle(), "").catch(
    (error) => {
      throw isUsernameConflict(error) ? new HandleTaken() : error;
    },
  );
}

interface UsernameFormProps {
  userId: string;
  onSaved: (username: string) => void;
}

export function PickUsernameDialog({ open, ...form }: UsernameFormProps & { open: boolean }) {
  return (
    <Dialog open={open}>
      {/* Nothing but a saved handle closes it, so the panel's own close button goes. */}
      <DialogContent className="max-w-sm [&>button:last-child]:hidden">
        <DialogHeader>
          <DialogTitle>
            <AtSign aria-hidden className="text-primary" />
            Pick your username
          </DialogTitle>
          <DialogDescription>
            This is your handle across the Vornacle community — used for DMs, @-mentions, and your public profile URL.
            You can change it later (once every 30 days).
          </DialogDescription>
        </DialogHeader>
        <UsernameForm {...form} />
      </DialogContent>
    </Dialog>
  );
}

function UsernameForm({ userId, onSaved }: UsernameFormProps) {
  const [text, setText] = useState("");
  const { status, markTaken } = useUsernameStatus(text);

  const save = useMutation({
    mutationFn: (username: string) => saveUsername(userId, username),
    // Passes on the handle that was sent, not `text`, which may have been edited while the save
    // ran.
    onSuccess: (_, username) => onSaved(username),
    onError: (error) => {
      // The status turns to "taken", which disables the button until the text changes.
      if (error instanceof HandleTaken) markTaken();
    },
    meta: { changes: ["profiles"], done: `You're @${normalisedUsername(text)}`, failed: "Couldn't save username" },
  });
  const canSave = status === "available" && !save.isPending;

  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    if (canSave) save.mutate(normalisedUsername(text));
  };

  return (
    <form onSubmit={submit} className="flex flex-col gap-3">
      <UsernameField label="Username" value={text} onValueChange={setText} status={status} placeholder="yourhandle" />
      <Button type="submit" size="lg" className="w-full" disabled={!canSave}>
        {save.isPending && <LoaderCircle aria-hidden className="animate-spin" />}
        Save handle
      </Button>
    </form>
  );
}
