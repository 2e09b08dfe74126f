/** Where a link leads that writes to us: the contact page has a form, should there be no address. */
export const mailTo = (address: string, subject?: string): string => {
  if (!address) return "/contact";
  return `mailto:${address}${subject ? `?subject=${encodeURIComponent(subject)}` : ""}`;
};
