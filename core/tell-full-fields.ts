import { say } from "./say";

/** The browser cuts what goes beyond the end of a field without a word. */
function tellOfCut({ target: field, data }: InputEvent): void {
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) || field.maxLength < 0) return;
  const { value, maxLength, selectionStart, selectionEnd } = field;
  const kept = value.length - ((selectionEnd ?? 0) - (selectionStart ?? 0));
  if (kept + (data?.length ?? 0) > maxLength) {
    say("info", `Only ${maxLength} characters fit here. The rest was left out.`, { id: "full-field" });
  }
}

/** Tells people when they type or paste more than a field takes. Gives back what ends it. */
export function tellFullFields(): () => void {
  document.addEventListener("beforeinput", tellOfCut);
  return () => document.removeEventListener("beforeinput", tellOfCut);
}
