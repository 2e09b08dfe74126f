import type { KeyboardEvent } from "react";

/** What some browsers report for every key that an input method takes. */
const takenByInputMethod = 229;

/** Enter as it sends: with Shift it begins a line, and the one that ends a word of an input method belongs to that. */
export const isPlainEnter = ({ key, shiftKey, nativeEvent }: KeyboardEvent): boolean =>
  key === "Enter" && !shiftKey && !nativeEvent.isComposing && nativeEvent.keyCode !== takenByInputMethod;
