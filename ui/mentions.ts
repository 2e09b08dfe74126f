/** Whether one of the texts has in it what was typed into a search, in large letters or small. Blanks count as typed. */
export const mentions = (typed: string, ...texts: (string | null | undefined)[]): boolean => {
  const wanted = typed.toLowerCase();
  return texts.some((text) => text?.toLowerCase().includes(wanted));
};
