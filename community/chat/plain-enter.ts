import type { KeyboardEvent } from "react";

/** What some browsers report for every key that an input method takes. */
const takenByInputMethod = 229;

/**
 * Whether Enter was pressed to send something. With Shift it begins a new line, and with an input method it can end a
 * word.
 */
export const isPlainEnter = ({ key, shiftKey, nativeEvent }: KeyboardEvent): boolean =>
  key === "Enter" && !shiftKey && !nativeEvent.isComposing && nativeEvent.keyCode !== takenByInputMethod;
