/** Where a journey finds its own system. `useBrowser` starts it and fills these in. */
export const testAddresses = {
  site: "",
  /** The same pages on a server that resolves no directory, like the phone shell's. */
  shellSite: "",
  backend: "",
  /** Passes the row rules. */
  serviceKey: "",
};
