/** A word that was stored small, at the beginning of a line: "Elite". */
export const capitalized = (word: string): string => word.charAt(0).toUpperCase() + word.slice(1);
