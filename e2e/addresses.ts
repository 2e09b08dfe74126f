/** The addresses of a journey's own system. `useBrowser` starts it and fills them in. */
export const testAddresses = {
  site: "",
  /** A second server with the same pages that doesn't look for an "index.html" in folders, like the phone shell's. */
  shellSite: "",
  backend: "",
  /** A key to which the row rules don't apply. */
  serviceKey: "",
};
