import { say } from "./say";

/** Tells people when the browser cuts off what they type or paste at a field's limit, which it does silently. */
function tellOfCut({ target: field, data }: InputEvent): void {
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) || field.maxLength < 0) return;
  const { value, maxLength, selectionStart, selectionEnd } = field;
  const kept = value.length - ((selectionEnd ?? 0) - (selectionStart ?? 0));
  if (kept + (data?.length ?? 0) > maxLength) {
    say("info", `Only ${maxLength} characters fit here. The rest was left out.`, { id: "full-field" });
  }
}

/** Watches all fields of the page for that. Gives back a function that ends it. */
export function tellFullFields(): () => void {
  document.addEventListener("beforeinput", tellOfCut);
  return () => document.removeEventListener("beforeinput", tellOfCut);
}
