/** The client for reads of public pages: they open without it, since it is heavier than everything else on them. */
export const lateClient = async () => (await import("./client")).getBackendClient();
