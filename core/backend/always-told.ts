/** The database's word for a text that doesn't fit its column. */
export const tooLong = "22001";

/** Its word for a name that somebody may not take. */
export const refusedName = "23NAM";

/**
 * Whether its sender alone can help it: by waiting after far too many tries, by writing less, or by another name. Only the error
 * says which.
 */
export const isAlwaysTold = (error: object): boolean =>
  "code" in error && ["over_request_rate_limit", "too_large", tooLong, refusedName].includes(String(error.code));
