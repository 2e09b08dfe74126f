/**
 * For a field that corrects what is typed, in its `onChange`: changes the text where it stands and gives it back. React
 * would set it anew, and the cursor would jump to the end after each letter in the middle.
 */
export function retype(input: HTMLInputElement, correct: (text: string) => string): string {
  const text = correct(input.value);
  if (text !== input.value) {
    const cursor = correct(input.value.slice(0, input.selectionStart ?? undefined)).length;
    input.value = text;
    input.setSelectionRange(cursor, cursor);
  }
  return text;
}
