/** The database's word for a text that doesn't fit its column. */
export const tooLong = "22001";

/** Whether its sender alone can help it: by waiting after far too many tries, or by writing less. Only the error says which. */
export const isAlwaysTold = (error: object): boolean =>
  "code" in error && ["over_request_rate_limit", tooLong].includes(String(error.code));
