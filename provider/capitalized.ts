/** With an initial capital in every word. */
export const capitalized = (text: string): string => text.replace(/\b\w/g, (letter) => letter.toUpperCase());
