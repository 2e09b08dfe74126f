/** A word that was stored small, at the beginning of a line: "Elite". */
export const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1);

/** Stored words as a title: "screen_recording" is Screen Recording. */
export const titleCase = (words: string): string =>
  words.replaceAll("_", " ").replace(/\b\w/g, (letter) => letter.toUpperCase());
