/** Where the journeys find the system. The pages know their backend's address from the build. */
export const testAddresses = {
  site: "http://localhost:4410",
  /** The same pages on a server that resolves no directory, like the phone shell's. */
  shellSite: "http://localhost:4412",
  backend: "http://localhost:4411",
};

/** Folder of the site that is built for the journeys. */
export const testSite = ".cache/test-site";
