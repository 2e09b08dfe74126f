/** A word that was stored small, at the beginning of a line: "Elite". */
export const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1);

/** Stored words as they are written within a sentence: "screen_recording" is screen recording. */
export const asWords = (stored: string): string => stored.replaceAll("_", " ");

/** The same as a title: Screen Recording. */
export const titleCase = (stored: string): string => asWords(stored).replace(/\b\w/g, (letter) => letter.toUpperCase());
