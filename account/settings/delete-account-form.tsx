/*
 * Asks for a typed confirmation and then has a backend function delete the account. That call is
 * paired with a check of whether the user still exists, made with the token held at the start.
 * Once the deletion counts as done, the stored session and the return path are forgotten before
 * the user is led to the start page. After a failure none of this happens, and the form stays open
 * for another try.
 */
import { useMutation } from "@tanstack/react-query";
import { useId, useState } from "react";
import { flushSync } from "react-dom";
import { callFunction } from "~/core/backend/call-function";
import { forgetSession, storedSession } from "~/core/backend/session-store";
import { unlessDone } from "~/core/backend/stored-once";
import { useLocaleRouter } from "~/core/locale/navigation";
import { forgetReturnPath } from "~/core/session/return-path";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { FoldedFormButtons } from "./folded-form-buttons";

/**
 * Gives true only when the sign-in service says that the user doesn't exist. An account that is
 * still there and a request that failed for another reason both give null, so doubt isn't taken
 * for a deletion.
 */
async function accountIsGone(token?: string): Promise<true | null> {
  const { signInClient } = await import("~/core/backend/sign-in-client");
  const { error } = await signInClient().getUser(token);
  return error?.code === "user_not_found" || null;
}

/**
 * Remembers the token before it asks: until the answer arrives, the page may have noticed that its session has ended,
 * and forgotten it.
 */
function endAccount() {
  const token = storedSession()?.access_token;
  // The deletion starts at once, whereas the check is passed as a function and costs nothing
  // unless it is called.
  return unlessDone(callFunction("delete-user-account"), () => accountIsGone(token));
}

/** Ends the account for good, once its owner has typed the word. */
export function DeleteAccountForm({ onClose }: { onClose: () => void }) {
  const field = useId();
  // Compared exactly, without trimming or changing case: "delete" or "DELETE" with a space after
  // it leaves the button disabled.
  const [typed, setTyped] = useState("");
  const { push } = useLocaleRouter();

  const leave = () => {
    flushSync(forgetSession); // at once, so that the frame leads to the sign-in page before `push` leads on
    forgetReturnPath();
    push("/");
  };
  // `leave` hangs on success alone, so a rejected deletion keeps the user signed in.
  const remove = useMutation({
    mutationFn: endAccount,
    onSuccess: leave,
    meta: { changes: [], done: "Your account has been permanently deleted.", failed: "Failed to delete account" },
  });
  return (
    <form
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page, cutting off
        // the request.
        event.preventDefault();
        remove.mutate();
      }}
      className="flex flex-col gap-3 rounded-sm border border-destructive/40 bg-destructive/5 p-4"
    >
      <div role="alert" className="text-xs">
        <p className="font-semibold text-destructive">This cannot be undone</p>
        <p className="mt-1 text-muted-foreground">
          All your data will be permanently deleted: profile, trade history, journal entries, and subscriptions.
        </p>
      </div>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={field}>Type DELETE to confirm</Label>
        <Input
          id={field}
          placeholder="DELETE"
          autoComplete="off"
          spellCheck={false}
          className={formFieldStyle}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
      </div>
      <FoldedFormButtons
        variant="destructive"
        onCancel={onClose}
        isBusy={remove.isPending}
        busyLabel="Deleting..."
        disabled={typed !== "DELETE"}
      >
        Delete Account
      </FoldedFormButtons>
    </form>
  );
}
