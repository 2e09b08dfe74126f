import { forget, readStored, store } from "~/core/storage";
import type { TradeDirection } from "../signal";
import type { SignalFormInput } from "./signal-form-schema";

const key = "signal-draft";

interface SignalDraft {
  /** The user who wrote it: the next one to sign in on this tab starts with a blank form. */
  owner: string;
  form: Partial<SignalFormInput>;
  direction: TradeDirection;
  assetInput: string;
}

/** What the user left unfinished on this tab. */
export function readDraft(owner: string): Partial<SignalFormInput> {
  try {
    const draft = JSON.parse(readStored(key, "session") ?? "{}") as Partial<SignalDraft>;
    return draft.owner === owner ? { ...draft.form } : {};
  } catch {
    return {};
  }
}

export function saveDraft(owner: string, form: SignalFormInput): void {
  const draft: SignalDraft = { owner, form, direction: form.direction, assetInput: form.asset };
  store(key, JSON.stringify(draft), "session");
}

export const dropDraft = (): void => forget(key, "session");
