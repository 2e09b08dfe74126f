import { queryOptions, skipToken, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { AtSign, LoaderCircle } from "lucide-react";
import { type FormEvent, useId, useState } from "react";
import { toast } from "sonner";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { useAuth } from "./use-auth";
import { useUsernameStatus } from "./use-username-status";
import { isUsernameConflict, normalisedUsername, usernameHint } from "./username";

async function readUsername(userId: string): Promise<string> {
  const profiles = getBackendClient().from("profiles");
  const profile = await oneOrNone(profiles.select("username").eq("user_id", userId).maybeSingle());
  return profile?.username ?? "";
}

/** The user's handle, "" without one. Nobody is asked to pick one before this is known, so a failed read goes on trying. */
export const ownUsername = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["own-username", userId],
    queryFn: userId ? () => readUsername(userId) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnReconnect: false,
    retry: true,
  });

async function saveUsername(userId: string, username: string): Promise<void> {
  const profiles = getBackendClient().from("profiles");
  await savedRow(
    profiles.update({ username }).eq("user_id", userId).select("username").maybeSingle(),
    "Couldn't save username",
  );
}

/** Holds a signed-in user without a handle until one is saved. */
export function PickUsernameGate() {
  const { user } = useAuth();
  const { data: username } = useQuery(ownUsername(user?.id));
  return (
    <Dialog open={username === ""}>
      {/* Nothing but a saved handle closes it, so the panel's own close button goes. */}
      <DialogContent className="max-w-sm [&>button:last-child]:hidden">
        <DialogHeader>
          <DialogTitle className="flex items-center justify-center gap-2 sm:justify-start">
            <AtSign aria-hidden className="size-4 text-primary" />
            Pick your username
          </DialogTitle>
          <DialogDescription>
            This is your handle across the Vornacle community — used for DMs, @-mentions, and your public profile URL.
            You can change it later (once every 30 days).
          </DialogDescription>
        </DialogHeader>
        {user && <UsernameForm userId={user.id} />}
      </DialogContent>
    </Dialog>
  );
}

function UsernameForm({ userId }: { userId: string }) {
  const queries = useQueryClient();
  const field = useId();
  const [text, setText] = useState("");
  const { status, markTaken } = useUsernameStatus(text);
  const isRefused = status === "taken" || status === "reserved" || status === "invalid";

  const save = useMutation({
    mutationFn: (username: string) => saveUsername(userId, username),
    onSuccess: (_, username) => {
      toast.success(`You're @${username}`);
      queries.setQueryData(ownUsername(userId).queryKey, username);
    },
    onError: (error) => {
      if (isUsernameConflict(error)) {
        markTaken();
        toast.error("Someone just took that handle — pick another.");
      } else {
        toast.error(error.message || "Couldn't save username");
      }
    },
  });
  const canSave = status === "available" && !save.isPending;

  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (canSave) save.mutate(normalisedUsername(text));
  };

  return (
    <form onSubmit={submit} className="flex flex-col gap-3">
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={field}>Username</Label>
        <div className="relative">
          <span aria-hidden className="absolute inset-y-0 left-3 flex items-center text-xs text-muted-foreground">
            @
          </span>
          <Input
            id={field}
            className="pl-7"
            value={text}
            onChange={(event) => setText(event.target.value.toLowerCase())}
            placeholder="yourhandle"
            maxLength={20}
            autoComplete="username"
            autoCapitalize="none"
            spellCheck={false}
            aria-invalid={isRefused}
            aria-describedby={`${field}-hint`}
          />
        </div>
        <p
          id={`${field}-hint`}
          aria-live="polite"
          className={cn("text-11 text-muted-foreground", {
            "text-buy": status === "available",
            "text-sell": isRefused,
          })}
        >
          {usernameHint(status, text)}
        </p>
      </div>
      <Button type="submit" size="lg" className="w-full" disabled={!canSave}>
        {save.isPending && <LoaderCircle aria-hidden className="animate-spin" />}
        Save handle
      </Button>
    </form>
  );
}
