/** Whether a stored address may be opened: whoever wrote it could have put a script in its place. */
export const isWebAddress = (address: string | null): address is string =>
  address !== null && URL.canParse(address) && ["http:", "https:"].includes(new URL(address).protocol);
